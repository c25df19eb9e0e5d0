using R3;

namespace Tovlin.Ui.Windows;

/// <summary>
/// Where rewards fly: over the top bar, but below the words of a dialog, and over a window in which they are won. Windows close in any
/// order, so the place is found anew from those that are still open; the latest decides.
/// </summary>
public sealed class FlightLayer
{
    private readonly List<(SceneObject Layer, bool IsBelow)> _windows = [];

    /// <summary>The place without any window; none while there is no other.</summary>
    private int? _home;

    /// <param name="flights">What lies among the layers of the windows.</param>
    /// <param name="layer">That of a window which opens.</param>
    /// <param name="isBelow">The window lies below what flies.</param>
    /// <returns>For when it closes.</returns>
    public IDisposable Pass(SceneObject flights, SceneObject layer, bool isBelow)
    {
        var window = (layer, isBelow);
        _windows.Add(window);
        Place(flights);
        return Disposable.Create(() =>
        {
            _windows.Remove(window);
            Place(flights);
        });
    }

    private void Place(SceneObject flights)
    {
        flights.SiblingIndex = _home ??= flights.SiblingIndex;
        foreach (var (layer, isBelow) in _windows)
        {
            if (layer.SiblingIndex < flights.SiblingIndex != isBelow)
                flights.SiblingIndex = layer.SiblingIndex;
        }

        if (_windows.Count == 0)
            _home = null;
    }
}
