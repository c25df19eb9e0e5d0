namespace Tovlin.Monetization.Shops;

/// <summary>The window of the shop. It covers the top bar of the main screen, so it has its own.</summary>
public sealed class NewIapShopWindowView : BaseScreenWindowView
{
    public UIButton CloseButton = null!;
    public RecyclingList Scroller = null!;

    /// <summary>The sheet of the page, which holds the list.</summary>
    public Placement Container = null!;

    /// <summary>Holds unused small lots until they are needed again.</summary>
    public Placement PoolContainer = null!;
    public TopBarView TopBar = null!;
    public GridView Tabs = null!;
    public ScrollView TabsScrollRect = null!;
    public IapShopOfferView OfferTemplate = null!;
    public IapShopBlockView BlockTemplate = null!;
    public IapShopSmallLotView SmallLotTemplate = null!;
    public IapShopDailyBonuvView DailyBonusTemplate = null!;
    public NewIapShopCrossPromoView CrossPromoTemplateTv = null!;
    public NewIapShopCrossPromoView CrossPromoTemplateHd = null!;
    public ListSeparatorView Separator = null!;

    /// <summary>An example block. Its offsets are used to calculate the height of all blocks.</summary>
    public IapShopBlockView SmallLotsContainer = null!;

    public NewIapShopWindowView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.NewIapShopView;
}

/// <summary>A block of small lots, with three in a row.</summary>
public sealed class IapShopBlockView : RefreshingCell
{
    public Placement Content = null!;

    public int TopOffset { get; set; }

    public int BottomOffset { get; set; }

    public int ElementOffset { get; set; }
}

/// <summary>A small lot, with a picture, an amount and a price.</summary>
public sealed class IapShopSmallLotView : Behaviour
{
    public Image Icon = null!;
    public UIButton Button = null!;
    public Label Text = null!;
}

/// <summary>A card for another game of ours.</summary>
public sealed class NewIapShopCrossPromoView : ListCell
{
    public UIButton Button = null!;

    public int Height { get; set; }
}
