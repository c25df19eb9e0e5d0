/*
 * Runs the digging window from opening to exit. Show waits until the window closes, while DoFill
 * fills the view, binds the events and lets SetupCurrentLevel draw the level that the hub has
 * prepared. From then on a click on a cell reaches Dig, which takes a shovel, opens the cell both
 * on the board and in the round's state, and starts collecting a find if there is one. The end of
 * the round closes the window through OnEventFinished.
 */
using System.Numerics;
using R3;

namespace Tovlin.MiniGames.Digging;

/// <summary>The window of the digging game: opens cells, collects the finds and pays the levels.</summary>
public sealed partial class DigGameScreenService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<DigGameWindowView>(context, api, ui)
{
    private const int CrumbsPerDig = 20;

    /// <summary>
    /// While this is true, Dig ignores clicks. It holds during an unfinished tutorial and while the
    /// dialog about missing shovels is open.
    /// </summary>
    private bool _blockOpenCell;

    public override ViewType ViewType => TovlinViewType.DigGameWindowView;

    private DigGameHub Hub => _api.DigGame;

    private DigGameContainer.Dynamic State => _dynamic.DigMiniGame;

    private DigGameContainer.Events GameEvents => _context.Events.DigMiniGame;

    private string LevelId => State.CurrentEvent?.CurrentLevel.Id ?? "";

    /// <summary>
    /// Matched by the level's Key, not its Id. Null when the view is gone or no panel matches.
    /// </summary>
    private DigGoalPanel? GoalPanel => _view.OrNull()?.GoalPanels.FindLast(panel => panel.Id == State.CurrentLevelData?.Key);

    /// <summary>Ends when the window has closed.</summary>
    public async Task Show()
    {
        if (IsViewActive)
            return;
        await ShowAndWait();
        // After the end of the round CurrentEvent is null, so the level id is empty and the second
        // argument is true.
        _context.Services.Analytic.OnDigGameExit(
            LevelId, State.CurrentEvent is null, DigGameService.Now - State.EnterTime, State.EnergyCount);
    }

    public void SetupViews() => SetupCurrentLevel();

    public void HideToMainScreen()
    {
        _context.Services.MiniGamesScreen.Hide();
        Hide();
    }

    protected override Task DoFill(DigGameWindowView view)
    {
        view.EnergyText.Text = $"{State.EnergyCount}";
        _blockOpenCell = !State.IsTutorialFinished;
        UpdateTime();
        Binds();
        SetupCurrentLevel();
        UpdateAlert();
        if (!State.IsTutorialFinished)
        {
            // RunTutorial raises this only after its last hint. If the window is destroyed
            // earlier, the flag stays false and the tutorial runs again at the next opening.
            view.SmallTutorialView.OnTutorialFinished += () => (_blockOpenCell, State.IsTutorialFinished) = (false, true);
            view.SmallTutorialView.RunTutorial(0.5f).Forget("explaining the harbour");
        }

        // Show subtracts this from the closing time to report the length of the visit.
        State.EnterTime = DigGameService.Now;
        _context.Services.Analytic.OnDigGameEnter(LevelId, ++State.TotalEntersCount, State.EnergyCount);
        return Task.CompletedTask;
    }

    private void Binds()
    {
        _view.CloseButton.ReBind(HideToMainScreen);
        _view.InfoButton.ReBind(() => _ui.ShowConfirm("dig_game.info.title", "dig_game.info.description").Forget("explaining digging"));
        _view.EnergyButton.ReBind(OfferEnergy);
        _collector.Add(GameEvents.OnEnergyChanged.Subscribe(count => _view.EnergyText.Text = $"{count}"));
        _collector.Add(_view.BoardView.OnCellClicked.Subscribe(Dig));
        _collector.Add(_context.Events.Lifecycle.OnSecondTick.Subscribe(_ => UpdateTime()));
        _collector.Add(GameEvents.OnEventFinished.Subscribe(_ => HideToMainScreen()));
    }

    /// <summary>
    /// Works the rest out from EndDate on every tick, so a prolonged round shows its new time
    /// without a further event.
    /// </summary>
    private void UpdateTime() => _view.Timer.Text = State.CurrentEvent is { } run
        ? Text("dig_game.time_info").Format(TimeSpan.FromSeconds(run.EndDate - DigGameService.Now).ToTimer())
        : "";

    private void UpdateAlert()
    {
        _view.Alert.Construct(_api, _context);
        _view.Alert.Check(typeof(DigGameAlert));
    }

    private void SetupCurrentLevel()
    {
        // Has to come first: StartNewLevel sets CurrentLevelData to null, and the check below
        // would then skip the whole setup.
        Hub.PrepareLevel();
        if (State is not { CurrentEvent.CurrentLevel: { } level, CurrentLevelData: { } data })
            return;
        _view.GoalsCompletedImage.StopAnimations();
        _view.GoalsCompletedImage.Color = Color.White.WithAlpha(0);
        _view.GoalPanels.ForEach(panel => panel.Object.SetActive(panel.Id == data.Key));
        // With level.Index 1, mark 0 is completed, mark 1 active and mark 2 locked.
        foreach (var (index, mark) in _view.LevelItemViews.Index())
            mark.SetState(
                index == level.Index ? ELevelItemState.Active : index > level.Index ? ELevelItemState.Locked : ELevelItemState.Completed);
        _view.BoardView.Setup(data, level);
        if (GoalPanel is { } goals)
            level.CollectedKeys.ForEach(id => MakeKeyActiveAtStart(goals, id));
        // The window may have closed after the last find but before the level was left. The finish
        // is then started here, as no further find would start it.
        if (Hub.IsLevelFinishedLevel())
            AnimateFinishLevel().Forget("finishing a level of digging");
    }

    private void Dig(DigCell cell)
    {
        if (!World.Current.Input.Enabled || _blockOpenCell)
            return;
        // The shovel is taken before the cell opens. If that fails, the cell stays as it is.
        if (!Hub.SpentEnergy(1))
        {
            // Completes a shake that is still running, so that quick clicks don't start the next
            // one from a displaced position.
            _view.EnergyContent.CompleteAnimations();
            _view.EnergyContent.ShakePosition(new Vector2(20, 0), 0.6f, 5);
            OfferEnergy();
            return;
        }

        var (isOpened, crystal, position) = _view.BoardView.OpenCell(cell);
        // OpenCell has changed the view; this records the cell in the round that gets saved. The
        // round exists here because a shovel is spent only during one.
        State.CurrentEvent!.CurrentLevel.Open(cell);
        State.TotalDigCount++;
        GameEvents.OnDig.OnNext(default);
        UpdateAlert();
        if (isOpened)
            ThrowCrumbs(position);
        if (crystal is not null)
            Collect(crystal).Forget("collecting a find");
    }

    private void ThrowCrumbs(Vector3 corner)
    {
        _api.Audio.PlayTapSound();
        _api.PlayHaptic(HapticType.Light);
        _view.particleParent.Position = corner;
        Log.Warn($"CellPosition: {_view.particleParent.Position}");
        // Moves the burst from the cell's corner to its middle: a cell size of 100 shifts it by 50
        // on both axes.
        _view.particleParent.AnchoredPosition += new Vector2(_view.BoardView.CellSize / 2);
        _view.particleSystem.Stop(clear: true);
        _view.particleSystem.Emit(CrumbsPerDig);
    }

    /// <summary>
    /// Reached from the energy button as well as from a failed dig, and does nothing while a shovel
    /// is left.
    /// </summary>
    private void OfferEnergy()
    {
        if (State.EnergyCount < 1)
            ShowNoEnergyDialog().Forget("offering shovels");
    }

    private async Task ShowNoEnergyDialog()
    {
        _blockOpenCell = true;
        await _ui.ShowConfirm(new()
        {
            Info = Text("ui.dig_game.ad.desc"),
            OkText = Text("ui.button.got"),
            CloseButton = true,
            OnOkAction = Hub.ApplyEnergyAd,
        });
        State.DigsPosition = _view.EnergyIcon.Position;
        _blockOpenCell = false;
    }
}
