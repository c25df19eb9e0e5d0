namespace Tovlin.Screens.Main.Widgets;

/// <summary>What can run for a while.</summary>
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

/// <summary>One thing that runs for a while, as its icon shows it.</summary>
public sealed class TimedModifierViewData
{
    public required TimedModifierType Type;
    public required string Icon;

    /// <summary>Key of what a tap tells about it.</summary>
    public required string WarningText;

    /// <summary>What is left.</summary>
    public TimeSpan Span;

    /// <summary>Shown instead of a countdown.</summary>
    public string CustomSpan = "";

    /// <summary>Says that the player has looked at it once; until then the icon calls for attention.</summary>
    public required GameTriggerType Trigger;

    public string SpanText => CustomSpan.Length > 0 ? CustomSpan : Span.ToTimerWithoutSymbol();
}
