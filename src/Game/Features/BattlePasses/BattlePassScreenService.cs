using R3;

namespace Tovlin.Features.BattlePasses;

/// <summary>The battle pass: a list of rewards on a free and a premium track, and the window that shows it.</summary>
public sealed partial class BattlePassScreenService : BaseScreenService
{
    /// <summary>How much of the list stays visible above a row that the window scrolls to.</summary>
    private const float RoomAboveRow = 400;
    private const float FadedAlpha = 0.5f;

    private List<BattlePassItemEntity> _items = [];
    private BattlePassWindowView? _view;
    private BattlePassBalloonView? _activeBalloon;
    private bool _closed;
    private bool _toGoals;

    public BattlePassScreenService(Context context, GameApi api, UiService ui)
        : base(context, api, ui)
    {
        var events = context.Events;
        events.SaveLoad.BeforeDataSave += OnSave;
        events.SaveLoad.AfterDataLoaded += OnLoad;
        events.SaveLoad.LoadAfterDeath += OnAfterDeath;
        events.Currency.OnCurrencyUpdated.Where(change => change.Type == CurrencyType.Star).Subscribe(_ => RedrawAlerts());
    }

    public override ViewType ViewType => TovlinViewType.BattlePassWindowView;

    public void Show() => Api.Executor.AddToQueueOnce(ShowUntilClosed);

    /// <summary>Offers the premium pass, and unlocks its track if the player buys it.</summary>
    public void Buy() => BuyAndUnlock().Forget("offering the premium pass");

    /// <summary>For developers: locks the premium track and plays its unlocking again.</summary>
    public async Task TEST_UNLOCK()
    {
        try
        {
            (_premium, _premCollectedIndex) = (false, BattlePassContainer.NothingCollected);
            ReCalcAll();
            await Flow.Delay(1000);
            await Unlock();
        }
        catch (Exception e)
        {
            Log.Exception(e, "opening the premium track once more");
            throw;
        }
    }

    protected override async Task OnBeforeAppear(TypedView view, ViewData viewData)
    {
        var window = _view = (BattlePassWindowView)view;
        window.CloseButton.ReBind(() => _closed = true);
        window.QuestsButton.ReBind(GoToGoals);
        window.QuestsButton.Object.SetActive(Context.DynamicData.Goal.Goal is not null);
        window.BuyButton.ReBind(Buy);
        window.BuyButton.Object.SetActive(!_premium);
        window.StarsCount.Text = $"{StarBalance}";

        FillRows();

        await Flow.NextFrame();
        if (_items.Find(item => !item.FreeCollected || (_premium && !item.PremCollected)) is { } first)
            window.ScrollY = TargetY(first);
    }

    /// <summary>Names a reward. Packs and money get a general name, because their own is an id or missing.</summary>
    private static string NameText(IReward? reward) => reward switch
    {
        StickerPackRewardBase => Text("reward.pack"),
        IMoneyReward => Text("reward.extra_money"),
        _ => reward?.NameOf() ?? "",
    };

    private static string ValueText(IReward? reward) => reward?.Info switch
    {
        RewardInfoWithDescription described => described.ValueText,
        { } info => CurrencyUtils.Display(info.Value),
        null => "",
    };

    /// <summary>Whether a collected reward still has the value that it had. Money doesn't: its sum grows with the salary.</summary>
    private static bool HasLastingValue(IReward? reward) => reward is not IMoneyReward;

    private async Task ShowUntilClosed()
    {
        (_closed, _toGoals) = (false, false);
        await ShowAsyncInner(new());
        using var language = Api.Services.Localization.CurrentLanguage.Skip(1).Subscribe(_ => FillRows());
        await Flow.Until(() => _closed || _toGoals || !_view.Exists());
        await HideAsync();
        _view = null;
        _items = [];
    }

    /// <summary>Closes the window; the goals are on the main screen behind it.</summary>
    private void GoToGoals() => _toGoals = true;

    private void FillRows()
    {
        if (!_view.Exists())
            return;
        _activeBalloon = null;
        _items = CreateItems();
        _view.Container.Bind(_items, (BattlePassItemEntity item, BattlePassItemView row) => BindItem(item, row));
    }

    private void BindItem(BattlePassItemEntity item, BattlePassItemView row)
    {
        item.View = row;
        row.Object.Name = item.Prototype.ID;
        Api.Services.Sprites.SetSprite(row.FreeRewardIcon, item.Prototype.FreeIcon).Forget("showing a free reward");
        Api.Services.Sprites.SetSprite(row.PremRewardIcon, item.Prototype.PremIcon).Forget("showing a premium reward");
        FillItem(item);
        row.FreeButton.ReBind(() => FreeCollect(item));
        row.FreeSmallButton.ReBind(() => FreeCollect(item));
        row.PremButton.ReBind(() => PremCollect(item));
        row.PremSmallButton.ReBind(() => PremCollect(item));
        row.StarsButton.ReBind(GoToGoals);
        BindBalloon(row.FreeInfoButton, row.FreeInfoBalloon, item.Prototype.FreeDescription);
        BindBalloon(row.PremInfoButton, row.PremInfoBalloon, item.Prototype.PremDescription);
    }

    private void BindBalloon(UIButton button, BattlePassBalloonView balloon, string description)
    {
        balloon.Object.SetActive(false);
        button.Object.SetActive(description.IsValid());
        button.ReBind(() =>
        {
            _activeBalloon?.Object.SetActive(false);
            _activeBalloon = _activeBalloon == balloon ? null : balloon;
            _activeBalloon?.Show(Text(description));
        });
    }

    private void FillItem(BattlePassItemEntity item)
    {
        if (item.View is not { } row)
            return;
        row.Stars.Text = $"{item.Prototype.Stars}";
        row.Progress.SetActive(!item.Locked);
        row.UnlockedBg.SetActive(!item.Locked);

        row.FreeCheck.SetActive(item.FreeCollected);
        row.FreeCanvasGroup.Alpha = item.FreeCollected ? FadedAlpha : 1;
        row.FreeLock.SetActive(item.Locked);
        row.FreeSmallButton.Object.SetActive(item.FreeWaitCollection);
        row.FreeRewardName.Text = NameText(item.FreeReward);
        row.FreeRewardCount.Text = ValueText(item.FreeReward);
        row.FreeRewardCount.Object.SetActive(!item.FreeCollected || HasLastingValue(item.FreeReward));

        row.PremCheck.SetActive(item.PremCollected);
        row.PremCanvasGroup.Alpha = item.PremCollected || !_premium ? FadedAlpha : 1;
        row.ShowPremLock(item.Locked || !_premium);
        row.PremSmallButton.Object.SetActive(item.PremWaitCollection);
        row.PremGreenBg.SetActive(item.PremWaitCollection);
        row.PremRewardName.Text = NameText(item.PremReward);
        row.PremRewardCount.Text = ValueText(item.PremReward);
        row.PremRewardCount.Object.SetActive(!item.PremCollected || HasLastingValue(item.PremReward));
    }

    /// <summary>The scroll position that shows the row, limited to the length of the list.</summary>
    private float TargetY(BattlePassItemEntity item) => _view!.ClampScroll(_view.DepthOf(item.View!) - RoomAboveRow);

    private void WarnOfOrder() =>
        UI.ShowConfirm("battle_pass.warning.titile", "battle_pass.warning.desc", "ui.button.yes").Forget("explaining the order of rewards");

    private async Task BuyAndUnlock()
    {
        // The button stays until the locks open, and must not sell the pass twice.
        if (!_premium && await Api.BattlePass.ShowOffer())
            Unlock().Forget("opening the premium track");
    }

    /// <summary>Opens the locks of the premium track one after another, down to the first row that needs more stars.</summary>
    private async Task Unlock()
    {
        var view = _view;
        await Flow.Delay(1800);
        _premium = true;
        if (!view.Exists())
            return;
        await view.ScrollTo(0, 0.3f).Ended;
        var items = _items;
        var last = items.FindIndex(item => item.Locked) is >= 0 and var locked ? locked : items.Count - 1;
        view.BuyButton.Object.SetActive(false);
        for (var i = 0; i <= last && view.Exists(); i++)
        {
            items[i].View!.BreakPremLock();
            Api.PlaySound("CardFlip", 0.6f);
            if (i >= 2)
                view.ScrollTo(TargetY(items[i]), 0.25f, Ease.Linear);
            await Flow.Delay(250);
        }

        await Flow.Delay(1000);
        if (!view.Exists())
            return;
        await view.ScrollTo(0, Math.Max(0, last - 2) * 0.12f, Ease.InOutFlash).Ended;
        ReCalcAll();
    }
}
