namespace Tovlin.Monetization.Shops;

/// <summary>The shop. It lies over everything, so it brings a top bar of its own.</summary>
public sealed class NewIapShopWindowView : BaseScreenWindowView
{
    public UIButton CloseButton = null!;
    public RecyclingList Scroller = null!;

    /// <summary>What the player has in his pocket; hidden where real money is taken.</summary>
    public Placement Container = null!;

    /// <summary>Small lots wait here until they are needed again.</summary>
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

    /// <summary>The block whose offsets give the height of all blocks.</summary>
    public IapShopBlockView SmallLotsContainer = null!;

    public NewIapShopWindowView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.NewIapShopView;
}

/// <summary>Small lots, three in a row.</summary>
public sealed class IapShopBlockView : RefreshingCell
{
    public Placement Content = null!;

    public int TopOffset { get; set; }

    public int BottomOffset { get; set; }

    public int ElementOffset { get; set; }
}

/// <summary>A picture, an amount and a price.</summary>
public sealed class IapShopSmallLotView : Behaviour
{
    public Image Icon = null!;
    public UIButton Button = null!;
    public Label Text = null!;
}

/// <summary>Leads to another game of ours.</summary>
public sealed class NewIapShopCrossPromoView : ListCell
{
    public UIButton Button = null!;

    public int Height { get; set; }
}
