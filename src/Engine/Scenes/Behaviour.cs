namespace Tovlin.Engine.Scenes;

/// <summary>
/// A component that takes part in the frames. Its calls come in this order: wake (once, when first active), enabled, start (once, before
/// its first frame), every frame, late in every frame, disabled, destroyed. An exception in one of them is logged and stops nothing else.
/// </summary>
public abstract class Behaviour : Component
{
    private bool enabled = true;

    internal bool IsAwake { get; private set; }

    internal bool IsRunning { get; private set; }

    internal bool IsStarted { get; private set; }

    /// <summary>Whether this behaviour is switched on. A disabled one gets no frames.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            UpdateRunning();
        }
    }

    /// <summary>Whether this behaviour is enabled and awake, and its object and all objects above are active.</summary>
    public bool IsActiveAndEnabled => IsRunning;

    protected virtual void OnWake()
    {
    }

    protected virtual void OnEnabled()
    {
    }

    protected virtual void OnStart()
    {
    }

    protected internal virtual void OnFrame()
    {
    }

    protected internal virtual void OnLateFrame()
    {
    }

    protected internal virtual void OnFixedStep()
    {
    }

    /// <summary>
    /// Draws the controls of <see cref="World.Gui"/>. Called once a frame, after the late calls, and again for each input.
    /// </summary>
    protected internal virtual void OnGui()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    protected virtual void OnDestroyed()
    {
    }

    /// <summary>
    /// The very last call, for releasing what the behaviour was given. Unlike the others, it also comes if the behaviour never woke.
    /// </summary>
    protected virtual void OnEnded()
    {
    }

    protected internal override void OnActiveChanged(bool active) => UpdateRunning();

    internal void UpdateRunning()
    {
        var shouldRun = enabled && !IsDestroyed && Object.IsActive;
        if (Object.IsActive && !IsAwake && !IsDestroyed)
        {
            IsAwake = true;
            Guard(OnWake, "waking");
            // OnWake may have switched the object or this component off again.
            shouldRun = enabled && !IsDestroyed && Object.IsActive;
        }

        if (shouldRun == IsRunning)
            return;
        IsRunning = shouldRun;
        if (shouldRun)
        {
            World.Behaviours.Add(this);
            Guard(OnEnabled, "enabling");
        }
        else
        {
            World.Behaviours.Remove(this);
            Guard(OnDisabled, "disabling");
        }
    }

    internal void StartOnce()
    {
        if (IsStarted || !IsRunning || IsDestroyed)
            return;
        IsStarted = true;
        Guard(OnStart, "starting");
    }

    /// <summary>Makes the last calls, at the end of the frame in which the object was destroyed.</summary>
    internal void End()
    {
        if (IsRunning)
        {
            IsRunning = false;
            World.Behaviours.Remove(this);
            Guard(OnDisabled, "disabling");
        }

        if (IsAwake)
            Guard(OnDestroyed, "destroying");
        Guard(OnEnded, "ending");
    }

    private void Guard(Action call, string doing)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Diagnostics.Log.Exception(e, $"{doing} {this}", Object);
        }
    }
}
