namespace Tovlin.Core.Lifecycle;

/// <summary>Turns the engine's frames, focus and end into the game's streams.</summary>
public sealed class LifeCycleBehaviour : Behaviour
{
    private float _halfMinuteSum;
    private float _secondSum;
    private float _twentySecondsSum;

    [NotWired]
    public LifecycleEventContainer Events = null!;

    [NotWired]
    public LifeCycleService Service = null!;

    protected override void OnStart()
    {
        World.Life.FocusChanged += OnFocus;
        World.Life.Quitting += OnQuit;
    }

    protected override void OnFrame()
    {
        var deltaTime = (float)Time.Delta;
        _secondSum += deltaTime;
        _halfMinuteSum += deltaTime;
        _twentySecondsSum += deltaTime;
        Service.Update(deltaTime);

        // At most one tick in each frame. If a frame takes several seconds, the other ticks follow in the next frames.
        if (_secondSum >= 1)
        {
            Service.UpdateSecond(1);
            _secondSum -= 1;
            Events.OnSecondTick.OnNext(Service.GameDateTime);
        }

        if (_halfMinuteSum >= 30)
        {
            _halfMinuteSum = 0;
            Events.OnHalfMinuteTick.OnNext(Service.GameDateTime);
        }

        if (_twentySecondsSum >= 20)
        {
            _twentySecondsSum = 0;
            Events.OnTwentySecondsTick.OnNext(Service.GameDateTime);
        }

        Events.OnUpdate.OnNext(deltaTime);
    }

    protected override void OnLateFrame() => Events.OnLateUpdate.OnNext((float)Time.Delta);

    protected override void OnGui() => Events.OnGUIUpdate.OnNext((float)Time.Delta);

    protected override void OnDestroyed()
    {
        World.Life.FocusChanged -= OnFocus;
        World.Life.Quitting -= OnQuit;
    }

    private void OnFocus(bool hasFocus)
    {
        // The life is saved as soon as the focus is lost, so the moment of leaving must be set before that.
        if (!hasFocus)
            Service.Pause();
        Events.ApplicationFocus.Value = hasFocus;
        Events.ApplicationPause.Value = !hasFocus;
    }

    private void OnQuit() => Events.OnApplicationQuit.OnNext(true);
}
