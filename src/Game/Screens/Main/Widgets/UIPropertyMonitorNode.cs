namespace Tovlin.Screens.Main.Widgets;

/// <summary>The door to a market, with a mark when the next job asks for something from it.</summary>
public sealed class UIPropertyMonitorNode : TovlinInnerView
{
    public Image CategoryIcon = null!;

    [Wired]
    private AlertView _alertView = null!;

    private Services _services = null!;
    private GameApi _api = null!;
    private WorkContainer.Dynamic _work = null!;

    public Button Button = null!;

    public PropertyType Type { get; set; }

    private bool IsAdvised =>
        Type == PropertyType.Education ? _services.Warnings.IsSchoolAdvised : Type == _services.Warnings.CheaperThing?.Type;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _alertView.Construct(api, context);
        (_api, _services, _work) = (api, context.Services, context.DynamicData.Work);
    }

    public void UpdateAlert()
    {
        if (Type == PropertyType.Work)
        {
            _alertView.SetState(_services.Work.HasNextWork() && _services.Work.ReadyForNext(), isInReach: CanGoOn());
            return;
        }

        var isAskedFor = IsAskedFor();
        var isWaiting = Type == PropertyType.Food && _services.Environment.IsFoodWaiting();
        _alertView.SetState(isAskedFor || IsAdvised || isWaiting, isWaiting || (isAskedFor && _services.Requirements.IsInReach(Type)));
    }

    protected override void FillInternal(TaskWaiter waiter) => _services.Sprites.SetCategorySprite(CategoryIcon, Type);

    /// <summary>He has learned his job, and can pay for the car that a new chapter waits for.</summary>
    private bool CanGoOn() => !_work.IsExperienceShort && _services.Work.GetNextWork() is { } next
        && _api.IsEnoughMoney(_services.Requirements.PriceOfWayTo(next));

    /// <summary>The next job wants more of this than there is. Without a next job nothing is missing.</summary>
    private bool IsAskedFor() =>
        _services.Work.GetNextWork() is { } next && !_services.Requirements.Check(next.GroupedRequirement, Type);
}
