/*
 * Turns the shop table into a list of entities and shows them in a scroller. Open remembers the
 * section and shows the window; DoFill then creates the entities, leaving out rows whose feature
 * is locked, loads the scroller and jumps to the section. GetCell gives an entity its actions when
 * its cell is built, and ReleaseCell clears them. The scroller data doubles as the sign that the
 * shop is filled: it is set in DoFill and null again after DoRelease.
 */
namespace Tovlin.Monetization.Shops;

/// <summary>The shop, which shows its whole table as one list. It opens at a certain section and highlights it.</summary>
public sealed partial class NewIapShopScreenService : BaseScreenService2<NewIapShopWindowView>
{
    private const int HiglightDelayMs = 200;
    private const int LotsInRow = 3;
    private const string CrossPromoTitle = "shop.section.crosspromo.title";

    /// <summary>
    /// Has the same order as the scroller's rows, so an index found here can be used for a jump.
    /// </summary>
    private readonly List<Entity> _dataList = [];
    private ScrollerData<Entity>? _scrollerData;
    private IapShopLotType _section;

    public NewIapShopScreenService(Context context, GameApi api, UiService ui)
        : base(context, api, ui) => CanvasFadeInTime = 0.02f;

    public override ViewType ViewType => TovlinViewType.NewIapShopView;

    /// <summary>Whether the shop is opened during the first minutes of the game, when there is no top bar yet.</summary>
    public bool FtueEnabled { get; set; }

    protected override bool RewardsFlyOver => true;

    private UiToolsHub Tools => _api.UiTools;

    private bool HasCrossPromo => _api.Services.Trigger.IsActivated(GameTriggers.CrossPromoUnlocked);

    private bool HasDailyReward => _api.Services.Trigger.IsActivated(GameTriggers.DailyRewardUnlocked);

    /// <summary>Opens the shop at this section. If it is open already, scrolls there.</summary>
    public void Show(IapShopLotType lotType) => Open(lotType).Forget("showing the shop");

    /// <summary>Opens the shop, and ends when it has closed.</summary>
    public Task ShowAsync(IapShopLotType lotType)
    {
        Show(lotType);
        return WaitFor(ShowProcessType.Hidden);
    }

    /// <summary>
    /// Takes the first row of the section. Nothing happens if that row has no cell at the moment or
    /// is a separator, which sets no highlight action.
    /// </summary>
    public void Higlight(IapShopLotType lotType) => _dataList.Find(entity => entity.Prototype.LotType == lotType)?.Higlight?.Invoke();

    /// <summary>
    /// Does nothing once the shop is released, so a purchase may finish after closing.
    /// </summary>
    public void ReFill() => _scrollerData?.ReFresh();

    protected override Task DoFill(NewIapShopWindowView view)
    {
        view.TopBar.Construct(_api, _context);
        view.TopBar.Fill(TopBarData.AlwaysOpen);
        view.TopBar.Object.SetActive(!FtueEnabled);
        // Must exist before the scroller loads, because building a block takes lots from it.
        _smallLotPool = new(view.SmallLotTemplate, view.PoolContainer.Object);

        _dataList.AddRange(_context.StaticData.IapShop.Items.Select(CreateEntity).OfType<Entity>());
        _scrollerData = new(view.Scroller, _dataList, GetCell, entity => entity.Height, entity => entity?.ReleaseCell());
        _scrollerData.Load();
        // On a first opening, Open has no list to scroll yet, so the jump is made here.
        ScrollToSection();
        WhenLanguageChanges(_scrollerData.ReLoad);
        return Task.CompletedTask;
    }

    protected override void DoRelease()
    {
        // Comes before the pool is dropped, so that the lots can still be returned to it.
        _dataList.ForEach(entity => entity.ReleaseCell());
        _dataList.Clear();
        (_scrollerData, _smallLotPool) = (null, null);
    }

    private async Task Open(IapShopLotType lotType)
    {
        // Stored before the window is shown, since DoFill reads it to scroll.
        _section = lotType;
        if (_scrollerData is not null)
            ScrollToSection();
        else if (!await ShowAsyncInner())
            return;
        // Gives the scroller time to build the target's cell, without which there is nothing to
        // highlight. The field is read after the delay, so a newer request replaces the section.
        await Flow.Delay(HiglightDelayMs);
        Higlight(_section);
    }

    /// <summary>Scrolls to the requested section, or to the top if the shop doesn't have it.</summary>
    private void ScrollToSection()
    {
        // Both a missing section (-1) and the first row (0) lead to the top.
        if (_dataList.FindIndex(entity => entity.Prototype.LotType == _section) is var index and > 0)
            _view.Scroller.JumpTo(index);
        else
            _view.Scroller.NormalizedPosition = 0;
    }

    /// <summary>
    /// A null drops the row from the list. The cross-promotion heading is recognised by its title
    /// key and goes together with its cards.
    /// </summary>
    private Entity? CreateEntity(IapShopItemPrototype row) => row.Type switch
    {
        IapShopItemType.Offer => new OfferEntity(row, _view.OfferTemplate.Height),
        IapShopItemType.Separator when HasCrossPromo || row.Title != CrossPromoTitle => new SeparatorEntity(row, _view.Separator.Height),
        IapShopItemType.SmallLots => new SmallLotsEntity(row, BlockHeight(row.Elements.Count)),
        IapShopItemType.DailyBonus when HasDailyReward => new DailyBonusEntity(row, _view.DailyBonusTemplate.Height),
        IapShopItemType.CrossPromoTv or IapShopItemType.CrossPromoHd when HasCrossPromo => new CrossPromoEntity(row, PromoOf(row).Height),
        _ => null,
    };

    private int BlockHeight(int lots)
    {
        var block = _view.SmallLotsContainer;
        // Rounds up: 3 lots need (3 + 2) / 3 = 1 row, 4 need 2, and none need 0.
        var rows = (lots + LotsInRow - 1) / LotsInRow;
        // With offsets of 10 and 10, an element offset of 5 and lots 100 high, two rows give 20 +
        // 2 * 104 = 228.
        return block.TopOffset + block.BottomOffset + rows * (block.ElementOffset + (int)_view.SmallLotTemplate.Placement.Height - 1);
    }

    private NewIapShopCrossPromoView PromoOf(IapShopItemPrototype row) =>
        row.Type == IapShopItemType.CrossPromoTv ? _view.CrossPromoTemplateTv : _view.CrossPromoTemplateHd;

    /// <summary>A row of the list. Its actions are set while it has a cell.</summary>
    private abstract class Entity(IapShopItemPrototype prototype, int height) : ScrollerDataEntity
    {
        public IapShopItemPrototype Prototype => prototype;

        public int Height => height;

        public Action? Release { get; set; }

        public Action? Higlight { get; set; }

        /// <summary>
        /// Clearing the actions makes a second call harmless, so lots aren't returned to the pool
        /// twice.
        /// </summary>
        public void ReleaseCell()
        {
            Release?.Invoke();
            (Release, Higlight) = (null, null);
        }
    }

    private sealed class OfferEntity(IapShopItemPrototype prototype, int height) : Entity(prototype, height);

    private sealed class SeparatorEntity(IapShopItemPrototype prototype, int height) : Entity(prototype, height);

    private sealed class SmallLotsEntity(IapShopItemPrototype prototype, int height) : Entity(prototype, height);

    private sealed class DailyBonusEntity(IapShopItemPrototype prototype, int height) : Entity(prototype, height);

    private sealed class CrossPromoEntity(IapShopItemPrototype prototype, int height) : Entity(prototype, height);
}
