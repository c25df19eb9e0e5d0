using R3;

namespace Tovlin.DigEvents;

/// <summary>Access to the digging event for its own windows and for the rest of the game.</summary>
public sealed partial class DigEventHub : IHub
{
    private const int IntroDelayMs = 600;
    private const int MoveDelayMs = 200;
    private const int MostSteps = 99;

    private static readonly string[] PausedWhileDigging = ["Joy", "Health"];

    private Context _context = null!;
    private Services _services = null!;
    private GameApi _api = null!;
    private DigEventContainer.Dynamic _digEventDynamic = null!;
    private DigEventWindowService _digEventWindowService = null!;
    private DigEventService _digEventService = null!;
    private bool _isMoving;

    public void Init(Context context)
    {
        (_context, _services, _api) = (context, context.Services, context.Api);
        _digEventDynamic = context.DynamicData.DigEvent;
        _digEventWindowService = _services.DigEventWindow;
        _digEventService = _services.DigEvent;
        context.Events.Lifecycle.OnGameReady
            .Where(isReady => isReady && _digEventDynamic.IsActive)
            .Subscribe(_ => LoadLevel().Forget("loading the ground of the digging event"));
    }

    public void EventOn() => LoadAndSwitchOn().Forget("switching the digging event on");

    public TimeSpan TimeLeft() => _digEventDynamic.EndTime - GameClock.Now is { Ticks: > 0 } left ? left : TimeSpan.Zero;

    public void Show() => LoadAndShow().Forget("opening the digging event");

    /// <summary>Opens the board. Ends when its window has closed. Until then, the hero's health and joy don't change.</summary>
    public async Task Show(List<List<int>>? config, List<List<int>>? chestRewards)
    {
        if (!DigEventWindowService.CanBuild(config, chestRewards))
        {
            Log.Error("The digging event has no ground, or chests with nothing to put into them");
            return;
        }

        if (!_digEventDynamic.WasIntro)
            ShowIntro(IntroDelayMs, config);
        _digEventDynamic.WasIntro = true;
        var pauses = _context.DynamicData.GamePause;
        Array.ForEach(PausedWhileDigging, pauses.PauseSystem);
        try
        {
            await _digEventWindowService.Show(config, chestRewards, _depthRewards);
        }
        finally
        {
            Array.ForEach(PausedWhileDigging, pauses.ResumeSystem);
        }
    }

    public void ShowIntro(int delayMs, List<List<int>> config) => Introduce(delayMs, config).Forget("introducing the digging event");

    public void OnTap(DigEventCellView cell, int cellRow, int cellCol, DigEventWindowService.ToolType toolType)
    {
        if (EnoughToolCount(toolType))
            Dig(cell, cellRow, cellCol).Forget("digging");
        else
            OnNotEnoghtTools(toolType);
    }

    public bool EnoughToolCount(DigEventWindowService.ToolType toolType) => GetResource(NameToId(toolType.ToString())) > 0;

    public void OnNotEnoghtTools(DigEventWindowService.ToolType toolType) => WarnAndOffer().Forget($"offering more of {toolType}");

    public void ShowToolsOffer() => _services.DigEventToolsOfferWindow.Show().Forget("offering tools");

    /// <summary>Lets the diver go deeper row by row, as long as the open cells reach the bottom of the board.</summary>
    public void DoCheckAndMove() => MoveDown().Forget("moving the board down");

    /// <summary>Brings a board that closes as deep as it is dug, so that the player doesn't miss a prize for depth.</summary>
    public void MoveDownAtOnce()
    {
        var board = _digEventWindowService;
        for (var steps = 0; steps < MostSteps && board.HasBoard && board.IsLastAndPrelastConnected(); steps++)
        {
            board.NextRow();
            board.UpdateClickability();
            board.Move();
            FinishStep(board);
        }
    }

    private async Task LoadAndSwitchOn()
    {
        var level = LoadLevel();

        // A job switches the event on only once, so a save must not miss that while the level loads.
        var switchOn = _api.Deliveries.Expect(() =>
        {
            if (!level.IsFaulted)
                _digEventService.EventOn();
        });
        await level;
        switchOn();
    }

    private async Task LoadAndShow()
    {
        // The level isn't loaded yet if the period has begun since the game was started.
        if (_data is null || _spriteMap is null)
            await LoadLevel();
        await Show(_data, _chestRewardData);
    }

    private async Task Introduce(int delayMs, List<List<int>> config)
    {
        await _services.DigEventIntroWindow.Show(delayMs);
        await _digEventWindowService.AddFtueFinger(Math.Max(0, config.ElementAtOrDefault(1)?.IndexOf(DigCodes.Empty) ?? 0));
    }

    private async Task Dig(DigEventCellView cell, int cellRow, int cellCol)
    {
        await _digEventWindowService.OnTap(cell, cellRow, cellCol);
        if (!_digEventWindowService.HasBoard)
            return;
        _digEventWindowService.UpdateClickability();
        DoCheckAndMove();
    }

    private async Task WarnAndOffer()
    {
        await _api.UiTools.DigEventNoToolsAlert();
        await _services.DigEventToolsOfferWindow.Show();
    }

    private async Task MoveDown()
    {
        await Flow.Delay(MoveDelayMs);

        // Only one movement at a time. The running loop checks the board after each row, so it takes account of this tap, too.
        if (_isMoving)
            return;
        var (board, steps) = (_digEventWindowService, 0);
        _isMoving = true;
        try
        {
            for (; steps < MostSteps && board.HasBoard && board.IsLastAndPrelastConnected(); steps++)
                await StepDown(board);
        }
        finally
        {
            _isMoving = false;
        }

        if (steps > 0)
            board.ReturnDiver();
    }

    private static async Task StepDown(DigEventWindowService board)
    {
        board.NextRow();
        board.UpdateClickability();

        // The changes of a row must be complete before a save.
        var finish = board.Promise(() => FinishStep(board));
        await board.DoMove();
        finish();
    }

    private static void FinishStep(DigEventWindowService board)
    {
        board.DoUpdateDepthText();
        board.UpdateDepthRewardsProgress();
        board.UpdateDepthRewardsStatus();
        board.ReleaseFirstRow();
    }
}
