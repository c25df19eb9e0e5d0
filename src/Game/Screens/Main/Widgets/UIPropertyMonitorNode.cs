namespace Tovlin.Screens.Main.Widgets;

/// <summary>The door to a market. It has a mark if the next job needs something from there.</summary>
public sealed class UIPropertyMonitorNode : TovlinInnerView
{
    public Image CategoryIcon = null!;

    [Wired]
    private AlertView _alertView = null!;

    private Services _services = null!;

    public Button Button = null!;

    public PropertyType Type { get; set; }

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _alertView.Construct(api, context);
        _services = context.Services;
    }

    public void UpdateAlert() =>
        _alertView.SetState(Type == PropertyType.Work ? _services.Work.ReadyForNext() : IsNeededForNextJob());

    protected override void FillInternal(TaskWaiter waiter) => _services.Sprites.SetCategorySprite(CategoryIcon, Type);

    /// <summary>Whether the next job needs more of this kind than the hero has. False if there is no next job.</summary>
    private bool IsNeededForNextJob() =>
        _services.Work.GetNextWork() is { } next && !_services.Requirements.Check(next.GroupedRequirement, Type);
}
