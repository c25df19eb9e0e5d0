namespace Tovlin.Unopened.Widgets;

/// <summary>Shows how long a boost still lasts.</summary>
public sealed class ModifierView : Component
{
    [Wired]
    private Label _timer = null!;

    /// <param name="time">The time in seconds, or <see cref="ModifierHub.Eternal"/>.</param>
    public void UpdateTimerCountdown(int time) => _timer.Text = time == ModifierHub.Eternal ? "∞" : Countdown(TimeSpan.FromSeconds(time));

    private static string Countdown(TimeSpan left) => left.ToString(left switch
    {
        { TotalDays: >= 1 } => @"dd\:hh\:mm",
        { TotalHours: >= 1 } => @"hh\:mm\:ss",
        _ => @"mm\:ss",
    });
}
