namespace Tovlin.Core.Views;

/// <summary>Belongs to the button of the same object: knows whether it is held, and plays a sound for its taps.</summary>
public class ButtonStateAndSounds : GameBehaviour, IPointerDown, IPointerUp, IPointerExit
{
    [Wired]
    protected string _soundName = "Click";

    [Wired]
    protected string _disableSound = "";

    /// <summary>Used by derived buttons; this one plays its sounds at their own loudness.</summary>
    [Wired]
    protected float _soundVolume = 1;

    protected ISoundService? _soundService;

    private bool _isDown;
    private double _downTime;

    /// <summary>The button of the same object.</summary>
    public Button Button => field ??= Object.GetOrAdd<Button>();

    /// <summary>Whether the button exists, is switched on and can be tapped.</summary>
    public bool ButtonClickable => Button.Exists() && Button is { Interactable: true, Enabled: true, Object.IsActive: true };

    /// <summary>Whether the player holds the button.</summary>
    public bool Down
    {
        get => _isDown;
        set
        {
            if (value && !_isDown)
                _downTime = Time.UnscaledElapsed;
            _isDown = value;
        }
    }

    /// <summary>Seconds since the press, or since the last repeat.</summary>
    public float HoldTime => _isDown ? (float)(Time.UnscaledElapsed - _downTime) : 0;

    public override void Construct(GameApi api, Context context) => _soundService = context.Services.Sound;

    /// <summary>Calls the action at each click, until the caller disposes the result.</summary>
    /// <param name="action">What a click does.</param>
    /// <param name="sound">The new sound of this button; if empty, the old one stays.</param>
    public virtual IDisposable BindClick(Action action, string sound = "")
    {
        if (sound.Length > 0)
            _soundName = sound;
        return ReactiveUtils.BindClick(Button, action);
    }

    /// <summary>For buttons that repeat while they are held: returns true once for each <paramref name="gap"/> in seconds.</summary>
    public bool TryUseHoldTime(float gap)
    {
        // The gap is added to the old time, not taken from now, so that slow frames lose no repeats.
        if (!_isDown || HoldTime < gap)
            return false;
        Play(_soundName);
        _downTime += gap;
        return true;
    }

    /// <summary>Removes all listeners that code has added to the button.</summary>
    public void Clear() => Button.ClearClicked();

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (ButtonClickable)
            Down = true;
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (!ButtonClickable)
            Play(_disableSound);
        else if (_isDown && !e.IsDragging)
            Play(_soundName);
        _isDown = false;
    }

    public virtual void OnPointerExit(PointerEvent e) => _isDown = false;

    /// <summary>Gets the game by itself, unless this button belongs to the start scene, which exists before the game.</summary>
    protected override void OnWake()
    {
        if (ApplicationRoot.Context is { Services: not null } context)
            Construct(context.Api, context);
    }

    protected override void OnDisabled() => _isDown = false;

    private void Play(string sound)
    {
        // A button that existed before the game looks for the sounds when it first needs them.
        if (sound.Length > 0)
            (_soundService ??= ApplicationRoot.Context?.Services?.Sound)?.Play(sound);
    }
}
