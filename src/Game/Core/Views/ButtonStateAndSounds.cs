namespace Tovlin.Core.Views;

/// <summary>Stands beside a button: knows whether it is held, and gives its taps a sound.</summary>
public class ButtonStateAndSounds : GameBehaviour, IPointerDown, IPointerUp, IPointerExit
{
    [Wired]
    protected string _soundName = "Click";

    [Wired]
    protected string _disableSound = "";

    /// <summary>For derived buttons; this one plays its sounds as loud as they are.</summary>
    [Wired]
    protected float _soundVolume = 1;

    protected ISoundService? _soundService;

    private bool _isDown;
    private double _downTime;

    /// <summary>The one on the same object.</summary>
    public Button Button => field ??= Object.GetOrAdd<Button>();

    /// <summary>There, switched on and ready for a tap.</summary>
    public bool ButtonClickable => Button.Exists() && Button is { Interactable: true, Enabled: true, Object.IsActive: true };

    /// <summary>The player holds the button.</summary>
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

    /// <summary>Acts at each click until the caller ends it.</summary>
    /// <param name="action">What a click does.</param>
    /// <param name="sound">From now on the sound of this button; empty leaves the old one.</param>
    public virtual IDisposable BindClick(Action action, string sound = "")
    {
        if (sound.Length > 0)
            _soundName = sound;
        return ReactiveUtils.BindClick(Button, action);
    }

    /// <summary>For buttons that repeat while they are held: true once for each gap of that many seconds.</summary>
    public bool TryUseHoldTime(float gap)
    {
        // The gap is added, not taken from now, so that slow frames cost no repeats.
        if (!_isDown || HoldTime < gap)
            return false;
        Play(_soundName);
        _downTime += gap;
        return true;
    }

    /// <summary>Removes every listener of the button that was added while the game runs.</summary>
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

    /// <summary>Every such button gets the game by itself; those of the start scene are there before it.</summary>
    protected override void OnWake()
    {
        if (ApplicationRoot.Context is { Services: not null } context)
            Construct(context.Api, context);
    }

    protected override void OnDisabled() => _isDown = false;

    private void Play(string sound)
    {
        // What woke before the game began looks for the sounds when it first needs them.
        if (sound.Length > 0)
            (_soundService ??= ApplicationRoot.Context?.Services?.Sound)?.Play(sound);
    }
}
