using System.Diagnostics.CodeAnalysis;
using R3;

namespace Tovlin.DigEvents.Board;

/// <summary>The window of the digging event. This part has its buttons, counters and timer, and the first hint.</summary>
public sealed partial class DigEventWindowService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<DigEventWindowView>(context, api, ui)
{
    private const int FingerDelayMs = 3500;
    private const float FirstFingerX = -280;

    private readonly DigEventContainer.Dynamic _digEventDynamic = context.DynamicData.DigEvent;
    private List<DigEventDepthData>? _depthRewards;
    private DigEventDepthProgressManager? _depthProgressManager;
    private SceneObject? _finger;

    public override ViewType ViewType => TovlinViewType.DigEventWindowView;

    /// <summary>Whether the window shows a board.</summary>
    public bool HasBoard { get; private set; }

    private DigEventHub Hub => _api.DigEvent;

    /// <summary>Whether a board can be built: the level needs at least one row, and chest contents if it has chests.</summary>
    public static bool CanBuild([NotNullWhen(true)] List<List<int>>? config, List<List<int>>? chestRewards) =>
        config is [_, ..]
            && (chestRewards is [_, ..] || !config.SelectMany(row => row).Any(code => ParseCode(code).Type == DigCodes.Chest));

    /// <summary>Ends when the window has closed.</summary>
    public async Task Show(List<List<int>> config, List<List<int>>? chestRewards, List<DigEventDepthData>? depthRewards)
    {
        (_config, _chestRewards, _depthRewards) = (config, chestRewards ?? [], depthRewards);
        await ShowAsyncInner();
        using var ticks = _context.Events.Lifecycle.OnSecondTick.Subscribe(OnSecond);
        await WaitFor(ShowProcessType.Hidden);
    }

    /// <summary>
    /// Returns an action that runs the given one only once. It runs by itself before a save or when the window closes, if it hasn't run
    /// by then.
    /// </summary>
    public Action Promise(Action action)
    {
        var keep = _api.Deliveries.Expect(action);
        _collector.Add(Disposable.Create(keep));
        return keep;
    }

    public string TimLeftStr() => DigEventService.Countdown(Hub.TimeLeft());

    public void UpdateCounters()
    {
        if (HasBoard)
            _view.ResourceViews.ForEach(counter => counter.View.Show(() => Hub.GetResource(counter.Type)));
    }

    public void UpdateCounter(int type, bool animated) => CounterOf(type)?.Show(() => Hub.GetResource(type), animated);

    /// <summary>After some seconds, points at the cell that the player can dig first, unless he has started already.</summary>
    public async Task AddFtueFinger(int emptyCellOnSecondRow)
    {
        await Flow.Delay(FingerDelayMs);
        if (_digEventDynamic.WasFirstClick || !HasBoard)
            return;
        var container = _view.FingerContainer;
        _finger = _view.World.Views.Copy(_view.FingerTemplate, container.Object);
        _finger.SetActive(true);
        container.LocalPosition = new(emptyCellOnSecondRow * Pitch + FirstFingerX, container.LocalPosition.Y, 0);
    }

    protected override Task DoFill(DigEventWindowView view)
    {
        DoFillImpl();
        return Task.CompletedTask;
    }

    protected override void DoRelease()
    {
        Hub.MoveDownAtOnce();
        (HasBoard, _isPressing) = (false, false);
        ClearHighlight();
        _depthLabels.ForEach(label => label.Object.Destroy());
        _depthLabels.Clear();
        _depthProgressManager?.ClearExistingRewards();
        _depthProgressManager = null;
    }

    private void DoFillImpl()
    {
        _nextRowConfigIndex = Math.Max(-EMPTY_ROWS_COUNT, _digEventDynamic.LastRowIndex - Rows - HiddenBufferRows);
        _view.Surface.AnchoredPosition = new(0, (EMPTY_ROWS_COUNT + _nextRowConfigIndex) * Pitch);
        _chestRewardIndex = _digEventDynamic.StartChestRewardIndex;
        _activeParticles.Clear();
        BindTools();
        BuildInitialField();
        _view.IntroText.Object.SetActive(!_digEventDynamic.WasFirstClick);
        HasBoard = true;
        UpdateTasksAlert();
        UpdateCounters();
        SetDepthText();
        UpdateTimer();
        _diverInitialY = _view.Diver?.AnchoredPosition.Y ?? 0;
        _view.ShopButton.ReBind(ShowFishShop);
        _view.AddFishButton.ReBind(ShowFishShop);
        _view.AddPearlsButton.ReBind(ShowPearlShop);
        _view.TasksButton.ReBind(ShowTasks);
        InitializeDepthProgressManager();
        _collector.Add(_context.Events.DigEvent.OnTaskUpdated.Subscribe(_ => UpdateTasksAlert()));
        _collector.Add(_context.Events.DigEvent.OnReset.Subscribe(_ => RemoveOldBoard()));
    }

    /// <summary>
    /// Removes the board when its period is over, even if it is still appearing. It doesn't move any more, or that would count in the next.
    /// </summary>
    private void RemoveOldBoard()
    {
        HasBoard = false;
        _ui.Hide(ViewType);
    }

    private void InitializeDepthProgressManager()
    {
        if (_depthRewards is not [_, ..])
            return;
        _depthProgressManager = new(_view, _api, this, _digEventDynamic);
        _depthProgressManager.Initialize(_depthRewards);
        _depthProgressManager.UpdateProgress(Depth);
    }

    private DigEventResourceView? CounterOf(int type) => _view.ResourceViews.Find(counter => counter.Type == type)?.View;

    private void OnSecond(DateTime time) => UpdateTimer();

    private void UpdateTimer()
    {
        if (_digEventDynamic.IsActive)
            _view.TimerText.Text = TimLeftStr();
    }

    private void UpdateTasksAlert() => _view.TasksAlert.SetActive(_digEventDynamic.Tasks?.Exists(task => task.Ready) == true);

    private void SetDepthText()
    {
        _view.DepthText.Text = _view.DepthText2.Text = "{0}m".Format(Depth);
        _view.Water.Color = _view.WaterAt(Depth);
    }

    private void ShowFishShop() => RefreshAfter(_api.Services.DigEventShopWindow.Show("Fish")).Forget("shopping for fish");

    private void ShowPearlShop() => RefreshAfter(_api.Services.DigEventShopWindow.Show("Pearl")).Forget("shopping for pearls");

    private void ShowTasks() => RefreshAfter(_api.Services.DigEventTasksWindow.Show()).Forget("showing the diver's tasks");

    private async Task RefreshAfter(Task window)
    {
        await window;
        UpdateCounters();
        UpdateTasksAlert();
    }

    private void OnFirstClick()
    {
        if (_digEventDynamic.WasFirstClick)
            return;
        _digEventDynamic.WasFirstClick = true;
        var hint = _view.IntroText;
        hint.FadeTo(0, 0.3f).After(0.2).OnComplete(() => hint.Object.SetActive(false));
        _finger?.Destroy();
        _finger = null;
    }
}
