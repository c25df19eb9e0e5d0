namespace Tovlin.Screens.Main.Widgets;

/// <summary>The door to a market, with a mark when the next job asks for something from it.</summary>
public sealed class UIPropertyMonitorNode : TovlinInnerView
{
    public Image CategoryIcon = null!;

    [Wired]
    private AlertView _alertView = null!;

    private Services _services = null!;

    public Button Button = null!;

    /// <summary>A calm dot, since tenants pay twice a minute. It gives way to the mark.</summary>
    public SceneObject? Rents;

    public PropertyType Type { get; set; }

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _alertView.Construct(api, context);
        _services = context.Services;
    }

    public void UpdateAlert()
    {
        if (Type == PropertyType.Work)
        {
            _alertView.SetState(_services.Work.HasNextWork() && _services.Work.ReadyForNext(), _services.Requirements.IsInReach(Type));
            return;
        }

        var isAskedFor = IsAskedFor();
        var isWaiting = Type == PropertyType.Food && _services.Environment.IsFoodWaiting();
        var isMarked = isAskedFor || isWaiting;
        _alertView.SetState(isMarked, isWaiting || (isAskedFor && _services.Requirements.IsInReach(Type)));
        Rents?.SetActive(!isMarked && Type == PropertyType.Home && _services.Environment.IsRentWaiting());
    }

    protected override void FillInternal(TaskWaiter waiter) => _services.Sprites.SetCategorySprite(CategoryIcon, Type);

    /// <summary>The next job wants more of this than there is. Without a next job nothing is missing.</summary>
    private bool IsAskedFor() =>
        _services.Work.GetNextWork() is { } next && !_services.Requirements.Check(next.GroupedRequirement, Type);
}
