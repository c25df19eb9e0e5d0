namespace Tovlin.Ui.Widgets;

/// <summary>
/// Counts a number on the screen up or down to its new value. It starts from the number that is visible, so it never jumps.
/// </summary>
public sealed class RunningNumber(IMortal owner, float seconds, Action<double> write)
{
    private Tween? _tween;
    private double _goal;

    public double Shown { get; private set; }

    /// <param name="value">The new value. If the number is already counting towards it, it goes on.</param>
    /// <param name="runs">Whether the number counts to the value. If not, it changes at once.</param>
    public void Show(double value, bool runs)
    {
        if (runs && value == _goal && _tween is { IsActive: true })
            return;
        _tween?.Kill();
        _goal = value;
        if (runs)
            _tween = Tween.Value(Shown, value, seconds, Write).BoundTo(owner).Calmly();
        else
            Write(value);
    }

    private void Write(double value)
    {
        Shown = value;
        write(value);
    }
}
