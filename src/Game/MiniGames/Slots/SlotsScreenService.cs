/*
 * Runs the slot machine's window from the payment of a bet to the claim of its win. Spin takes the
 * money, draws the outcome, registers its settlement and only then starts the reels, so the
 * animation merely shows a result that is already fixed. When the reels stop, OnFinishSpin
 * celebrates a win and ApplyResult settles the spin. Closing the window takes the same path
 * without the waits. The _isSpinning flag ties these steps together, and State holds the figures
 * that the window displays.
 */
using R3;

namespace Tovlin.MiniGames.Slots;

/// <summary>
/// The window of the slot machine. Each paid spin is settled exactly once, even if the window or the game closes during the spin.
/// </summary>
public sealed class SlotsScreenService(Context context, GameApi api, UiService ui) : BaseScreenService2<SlotsWindow>(context, api, ui)
{
    private const int SpinsForAd = 10;
    private const int ClaimDelayMs = 1200;

    /// <summary>
    /// True from the payment until ApplyResult, so it also covers the celebration and the popup,
    /// not just the moving reels.
    /// </summary>
    private bool _isSpinning;
    private Tween? _winTween;
    /// <summary>
    /// Settles the latest spin. It stays set afterwards, so it may be invoked only while
    /// _isSpinning is true.
    /// </summary>
    private Action? _settle;

    /// <summary>
    /// The win of the present spin. It is kept here, because a save may settle the spin and reset the jackpot before the reels stop.
    /// </summary>
    private double _reward;

    public override ViewType ViewType => TovlinViewType.SlotsWindowView;

    private SlotsService Service => _context.Services.Slots;

    private SlotsContainer.Dynamic State => _dynamic.Slots;

    private AnalyticService Analytic => _context.Services.Analytic;

    /// <summary>Ends when the window has closed.</summary>
    public async Task Show()
    {
        if (IsViewActive)
            return;
        var start = GameClock.Now;
        Analytic.OnSlotsEnter();
        await ShowAndWait();
        Analytic.OnSlotsExit((long)State.Profit, (long)State.Jackpot, State.SpentSpincoins, GameClock.Now - start);
    }

    public void Spin()
    {
        // During a spin, a further call hurries the reels and takes no second bet.
        if (_isSpinning)
        {
            _view.SlotsController.FastFinish();
            return;
        }

        Service.SetCurrentBet();
        if (!_api.SpentMoney(State.Bet, AccountingType.slots, notify: true))
        {
            _ui.ShowWarningText(Text("not_enouth_money"), 1.5f);
            _api.Audio.PlaySoundFail();
            return;
        }

        (_isSpinning, State.SpinState) = (true, SpinState.Spins);
        _api.PlayHaptic(HapticType.Light);
        _api.Audio.PlaySlotsStart();
        SetButtons(areOn: false);
        Service.MakePredictionRoll();
        _reward = Service.ResultProfit();
        _settle = _api.Deliveries.Expect(() => Service.FinishSpin(isPredicted: true));
        Analytic.OnSlotsSpin(State.CurrentBet, State.PredictedRoll.IsWin, State.PredictedRoll.ID);
        State.SpentSpincoins += State.CurrentBet;
        _view.SlotsController.Spin(State.PredictedRollResult, State.PredictedRoll.IsWin);
        UpdateMultiplier();
        UpdateAdInfo();
    }

    /// <summary>
    /// The spin is finished before the window hides, so its win is already in Profit when Show
    /// reports the visit. Without animation, OnFinishSpin has nothing to wait for.
    /// </summary>
    public async Task DoHide()
    {
        _view.SlotsController.Closing();
        if (_isSpinning)
            await OnFinishSpin(animate: false);
        await HideAsync();
    }

    protected override Task DoFill(SlotsWindow view)
    {
        view.SlotsController.Prepare(_api);
        Binds();
        UpdateMultiplier();
        UpdateAdInfo();
        BindButtons();
        (State.Profit, State.SpentSpincoins) = (0, 0);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Settles a spin that is still open when the view is released; after a settled one it only
    /// clears the effects.
    /// </summary>
    protected override void DoRelease() => ApplyResult();

    private void Binds()
    {
        _collector.Add(_context.Events.Slots.UpdateMultiplier.Subscribe(_ => UpdateMultiplier()));
        _collector.Add(_context.Events.Slots.UpdateJackpot.Subscribe(_ => UpdateJackpot(animated: true)));
        _collector.Add(_view.SlotsController.OnFinishSpin.Subscribe(_ => OnFinishSpin(animate: true).Forget("ending a spin")));
    }

    private void BindButtons()
    {
        _api.UiTools.ButtonAds(_view.AdButton, _api.UiTools.AdText("slots.button.ad"));
        _view.AdButton.ReBind(() => _api.Ad.ShowAd(AdRewardPlacement.slots, OnAdWatched));
        _view.SpinButton.ReBind(Spin);
        _view.CloseButton.ReBind(() => DoHide().Forget("leaving the slot machine"));
        _view.PlusBet.ReBind(Service.NextMultiplier);
        _view.MinusBet.ReBind(Service.PreviousMultiplier);
    }

    private void OnAdWatched()
    {
        // The spins are credited before the check of the window, so they count even if it closed
        // during the advert.
        Service.AddAdRolls(SpinsForAd);
        if (!_view.Exists())
            return;
        UpdateAdInfo();
        FillChances();
    }

    private async Task OnFinishSpin(bool animate)
    {
        // If DoHide has already settled the spin, a later signal from the reels ends here.
        if (!_isSpinning)
            return;
        // Kept in a local so that the check after the wait concerns the window in which this
        // celebration began.
        var view = _view;
        if (!State.PredictedRoll.IsWin)
            _api.Audio.PlaySoundFail();
        else
            await Celebrate(State.PredictedRoll, animate);
        if (!view.Exists())
            return;

        // The popup may have closed without its button being pressed.
        ApplyResult();
        SetButtons(areOn: true);
    }

    private async Task Celebrate(SlotsRollChance roll, bool animate)
    {
        var view = _view;
        SetWinLevel(animate ? roll.WinEffect : -1);
        _winTween?.Kill();
        // Killing the tween restores white, so a new win doesn't start from a half-blended colour.
        _winTween = view.WinBg.ColorTo(view.WinColor, 0.125f).ThereAndBack(8).OnKill(() => view.WinBg.Color = Color.White);
        if (roll.IsJackpot)
        {
            // The short celebration is added to the sound of coins that every win has.
            _api.Audio.PlaySlotsJackpot();
            _api.Audio.PlaySoundShortCelebration();
            view.JackpotTransform.ScaleTo(1.2f, 0.3f).ThereAndBack(4);
        }
        else
        {
            _api.Audio.PlaySlotsWin();
        }

        _api.PlayHaptic(HapticType.Medium);
        // DoHide may run this method a second time while the first run still waits. The state is
        // then WaitClaim, and the win isn't added to Profit again.
        if (State.SpinState != SpinState.WaitClaim)
            State.Profit += _reward;
        State.SpinState = SpinState.WaitClaim;
        if (!animate)
            return;
        _api.Input.DisableTouch();
        await Flow.Delay(ClaimDelayMs);
        // Comes before the check of the window, so touch returns even if the window closed during
        // the delay.
        _api.Input.EnableTouch();
        if (view.Exists())
            await _ui.ShowRewardMoneyPopup(_reward, ApplyResult);
    }

    /// <summary>
    /// May be called repeatedly for one spin: by the popup, after it, and on release. Only the
    /// first call passes the check of _isSpinning.
    /// </summary>
    private void ApplyResult()
    {
        SetWinLevel(-1);
        if (!_isSpinning)
            return;
        // Cleared before settling, so that a nested call can't settle again and UpdateRollButton
        // below sees the spin as over.
        _isSpinning = false;
        _settle?.Invoke();
        State.SpinState = SpinState.None;
        UpdateRollButton();
        UpdateAdInfo();
        FillChances();
    }

    private void SetButtons(bool areOn)
    {
        _view.CloseButton.Object.SetActive(areOn);
        _view.SpinButton.Interactable = areOn;
        _view.PlusBet.Interactable = areOn;
        _view.MinusBet.Interactable = areOn;
    }

    /// <summary>
    /// Effects up to and including the level are switched on: level 1 shows effects 0 and 1, and -1
    /// shows none.
    /// </summary>
    private void SetWinLevel(int level)
    {
        foreach (var (index, effect) in _view.WinEffects.Index())
        {
            effect.Stop(clear: true);
            effect.Object.SetActive(index <= level);
        }
    }

    private void UpdateMultiplier()
    {
        _view.BetText.Text = ((double)State.Bet).ToReadableString();
        ShowTurn(_view.MinusBet, State.CurrentMultiplierIndex > 0);
        // With seven multipliers, plus is shown as disabled at index 6, and minus at index 0.
        ShowTurn(_view.PlusBet, State.CurrentMultiplierIndex < _context.StaticData.Slots.Config!.Multipliers.Length - 1);
        FillChances();
        UpdateJackpot(animated: false);
        UpdateRollButton();
    }

    private void ShowTurn(UIButton button, bool goesOn)
    {
        if (goesOn)
            _api.UiTools.ButtonBuy(button);
        else
            _api.UiTools.ButtonDisabled(button);
    }

    private void UpdateJackpot(bool animated)
    {
        _view.JackpotText.Text = _api.UiTools.MoneyText(State.Jackpot);
        if (!animated)
            return;
        // Ends a punch that is still running, so quick updates don't start from a partly scaled
        // text.
        _view.JackpotTransform.CompleteAnimations();
        _view.JackpotTransform.PunchScale(0.1f, 0.4f, 1, 0.1f);
    }

    private void UpdateRollButton() => _view.SpinButton.Interactable = _api.IsEnoughMoney(1) && !_isSpinning && State.Bet != 0;

    private void UpdateAdInfo()
    {
        // The button and the counter exclude each other: at 0 ad spins the advert is offered, and
        // from 1 the counter replaces it.
        _view.AdButton.Object.SetActive(State.AdSpins < 1);
        _view.AdSpinsCount.Object.SetActive(State.AdSpins > 0);
        _view.AdSpinsCount.Text = Text("slots.ad_spins_count", State.AdSpins);
    }

    private void FillChances()
    {
        if (!_view.Exists())
            return;
        _view.SpinCoinsItem.Object.SetActive(false);
        // The key -1 puts the jackpot below every outcome with a multiplier of 0 or more: 2,
        // jackpot and 10 are listed as 10, 2, jackpot.
        var shown = State.RollChances.Where(roll => roll.ShowInInfo).OrderByDescending(roll => roll.IsJackpot ? -1 : roll.Multiplier);
        var config = _context.StaticData.Slots.Config!;
        _view.BidsGrid.Bind<SlotsRollChance, BidInfoItemView>(shown, (roll, row) => row.Fill(config, roll, State.Bet));
    }
}
