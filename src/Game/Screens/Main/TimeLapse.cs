namespace Tovlin.Screens.Main;

/// <summary>Shows that time runs fast: light and shadow pass through the room, and its people move faster.</summary>
public sealed class TimeLapse : GameBehaviour
{
    /// <summary>Seconds for one day of light and shadow. Less would flicker.</summary>
    private const float SweepTime = 1.8f;
    private const float FadeTime = 0.4f;
    private const float FastTimeScale = 1.7f;

    /// <summary>Sunlight and dusk, twice side by side, so that the movement can repeat without a jump.</summary>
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
            person.TimeScale = isFast ? FastTimeScale : 1;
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

        // The calm frame rate is enough, because the edges are soft. This may go on for hours.
        Sky.MoveX(Sky.Width / 2, SweepTime, Ease.Linear).Loop().Calmly();
        SkyGroup.FadeTo(1, FadeTime);
    }
}
