namespace Tovlin.Screens.Main.Widgets;

/// <summary>The door to a market, with a mark when the next job asks for something from it.</summary>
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
        _alertView.SetState(Type == PropertyType.Work ? _services.Work.ReadyForNext() : IsAskedFor());

    protected override void FillInternal(TaskWaiter waiter) => _services.Sprites.SetCategorySprite(CategoryIcon, Type);

    /// <summary>The next job wants more of this than there is. Without a next job nothing is missing.</summary>
    private bool IsAskedFor() =>
        _services.Work.GetNextWork() is { } next && !_services.Requirements.Check(next.GroupedRequirement, Type);
}
