namespace Tovlin.Ui.Widgets;

/// <summary>
/// A number on the screen that runs to its new value. It always sets out from what is shown, so one that changes on the way
/// doesn't jump.
/// </summary>
public sealed class RunningNumber(IMortal owner, float seconds, Action<double> write)
{
    private Tween? _run;
    private double _goal;

    public double Shown { get; private set; }

    /// <param name="value">Told the same again on the way there, it runs on.</param>
    /// <param name="runs">Otherwise it is there at once.</param>
    public void Show(double value, bool runs)
    {
        if (runs && value == _goal && _run is { IsActive: true })
            return;
        _run?.Kill();
        _goal = value;
        if (runs)
            _run = Tween.Value(Shown, value, seconds, Write).BoundTo(owner).Calmly();
        else
            Write(value);
    }

    private void Write(double value)
    {
        Shown = value;
        write(value);
    }
}
