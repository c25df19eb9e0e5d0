/*
 * Checks how a typed view takes taps, closes itself and opens its parent. The constructor puts a
 * ViewRecorder in the place of the view service and only then hands the api to the view, so the
 * view's requests end up as text in Calls. The recorder also lets a test pretend that the view is
 * covered by another one.
 */
using R3;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Core.Views;

public sealed class TypedViewTests : IDisposable
{
    private static readonly ViewType Parent = new("ParentView", false);

    private readonly FrameOfGame game = new();
    private readonly ViewRecorder views = new();
    private readonly DoorView view;

    public TypedViewTests()
    {
        game.Api.Ui.ViewService = views;
        view = new SceneObject("Door").Add<DoorView>();
        view.Construct(game.Api, game.Context);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_view_takes_taps_when_it_is_set_up_and_not_covered()
    {
        bool Answers() => view.Get<Group>()!.Interactable;

        view.OnSetupPrepare();
        Assert.False(Answers());
        view.OnSetupDone();
        Assert.True(Answers());

        // Covered only changes what IsOverlayed answers. The view asks again when
        // WindowStackVersion changes, so both have to be set, in this order.
        views.Covered = view.Type;
        views.WindowStackVersion.Value++;
        game.World.Run(0.5);
        Assert.False(Answers());
        views.Covered = null;
        views.WindowStackVersion.Value++;
        game.World.Run(0.5);
        Assert.True(Answers());
    }

    [Fact]
    public void Closing_a_view_opens_its_parent_if_type_and_data_of_the_parent_are_set()
    {
        var data = new ViewData();
        // The first pair lacks a parent type and the second lacks the parent's data, so only the
        // third may lead to a Show call.
        foreach (var (parent, parentData) in new[] { (TovlinViewType.None, data), (Parent, null), (Parent, data) })
        {
            // Setup is a routine whose body runs only when something steps through it, so it is
            // started here instead of just being called.
            game.World.Routines.Start(view.Setup(new() { ParentView = parent, ParentViewData = parentData }));
            view.OnViewRemove();
        }

        Assert.Equal(["show ParentView"], views.Calls);
    }

    [Theory]
    [InlineData(null, "remove DoorView")]
    [InlineData(false, "remove DoorView")]
    [InlineData(true, "")]
    public void A_view_can_refuse_to_close(bool? staysOpen, string calls)
    {
        // The three cases are no callback at all, a callback that lets the view close and one that
        // keeps it open.
        game.World.Routines.Start(view.Setup(new() { OnViewClose = staysOpen is { } stays ? () => stays : null }));
        view.CloseView();
        Assert.Equal(calls, string.Join(',', views.Calls));
    }

    [Theory]
    [InlineData(true, false, 1)]
    [InlineData(true, true, 0)]
    [InlineData(false, false, 0)]
    public void The_back_key_closes_the_top_view_except_during_a_tutorial(bool isOnTop, bool isTutorial, int closed)
    {
        game.Context.DynamicData.UI.CurrentOpenViewCell.Value = isOnTop ? view.Type : Parent;
        game.Context.DynamicData.Tutorial.IsTutorialRun = isTutorial;
        game.World.Strike(Key.Escape);
        Assert.Equal(closed, views.Calls.Count);
    }

    private sealed class DoorView : TypedViewWithCloseButton
    {
        public override ViewType Type { get; } = new("DoorView", false);

        protected override void OnWake()
        {
            // The button is made before the base class wakes, so that _closeButton is already set
            // by then.
            _closeButton = new SceneObject("CloseButton", Object).Add<Button>();
            base.OnWake();
        }
    }
}

/// <summary>Records the calls that it gets.</summary>
internal sealed class ViewRecorder : IViewService
{
    public List<string> Calls { get; } = [];

    public ViewType? Covered { get; set; }

    public ReactiveProperty<int> WindowStackVersion { get; } = new(0);

    public ShowRequset Show(ViewType viewType, ViewData? data)
    {
        Calls.Add($"show {viewType}");
        return new(viewType, data ?? new());
    }

    public bool ReadyToShow => true;

    public T? FindView<T>(ViewType viewType)
        where T : TypedView => null;

    public Task RemoveAllLoadedViews() => Task.CompletedTask;

    public bool Exists(ViewType viewType) => false;

    /// <summary>
    /// The call is only noted and reported as successful. Nothing is removed and onRemoved is not
    /// called.
    /// </summary>
    public bool Remove(ViewType viewType, Action<bool>? onRemoved = null)
    {
        Calls.Add($"remove {viewType}");
        return true;
    }

    public void ClearCanvases() => Calls.Add("clear");

    public DelayToken AddDelayToken(DelayToken token) => token;

    /// <summary>
    /// While Covered is null, no view counts as covered.
    /// </summary>
    public bool IsOverlayed(ViewType viewType) => viewType == Covered;
}
