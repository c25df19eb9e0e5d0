namespace Tovlin.Screens.Main.Widgets;

/// <summary>The kinds of boosts that have an icon while they are active.</summary>
public enum TimedModifierType
{
    TimeControl = 0,
    NoAds = 1,
    Invulnerable = 2,
    Manager = 3,
    Salary = 4,
    Goose = 5,
    Autotap = 6,
}

/// <summary>What the icon of an active boost shows.</summary>
public sealed class TimedModifierViewData
{
    public required TimedModifierType Type;
    public required string Icon;

    /// <summary>The key of the text that explains the boost after a tap.</summary>
    public required string WarningText;

    /// <summary>The remaining time.</summary>
    public TimeSpan Span;

    /// <summary>Shown instead of a countdown.</summary>
    public string CustomSpan = "";

    /// <summary>Activated when the player has tapped the icon once. Until then, the icon pulses.</summary>
    public required GameTriggerType Trigger;

    public string SpanText => CustomSpan.Length > 0 ? CustomSpan : Span.ToTimerWithoutSymbol();
}
