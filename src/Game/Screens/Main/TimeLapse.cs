namespace Tovlin.Screens.Main;

/// <summary>The room while time runs fast: light and shade hurry through it, and whoever stands there can't keep still.</summary>
public sealed class TimeLapse : GameBehaviour
{
    /// <summary>Seconds from one morning light to the next. Quicker would flicker.</summary>
    private const float SweepTime = 1.8f;
    private const float FadeTime = 0.4f;
    private const float Haste = 1.7f;

    /// <summary>Sunlight and dusk, twice beside each other.</summary>
    public Placement Sky = null!;
    public Group SkyGroup = null!;

    private GameApi? _api;
    private DynamicData _data = null!;
    private bool _isFast;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_api, _data) = (api, context.DynamicData);
    }

    protected override void OnFrame()
    {
        if (_api is not { } api)
            return;
        var isFast = _data.TimeManagement.CurrentState == TimeState.SpeedUp && api.Ui.IsMainScreen && !api.IsCalendarStanding;
        if (isFast == _isFast)
            return;
        _isFast = isFast;
        foreach (var person in Object.Parent!.GetAllInChildren<Figure>(includeInactive: true))
            person.TimeScale = isFast ? Haste : 1;
        SkyGroup.StopAnimations();
        if (isFast)
            Begin();
        else
            SkyGroup.FadeTo(0, FadeTime).OnComplete(() => Sky.Object.SetActive(false));
    }

    private void Begin()
    {
        Sky.StopAnimations();
        Sky.Object.SetActive(true);
        Sky.AnchoredPosition = default;

        // Its edges are so soft that nobody sees the slower frames, and it may go on for hours.
        Sky.MoveX(Sky.Width / 2, SweepTime, Ease.Linear).Loop().Calmly();
        SkyGroup.FadeTo(1, FadeTime);
    }
}
