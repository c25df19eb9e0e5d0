using R3;

namespace Tovlin.Ui.Windows;

/// <summary>
/// Keeps flying rewards on the right layer: above the top bar but below an open dialog, unless the reward is won in that dialog. Windows
/// close in any order, so the layer is worked out anew from those still open; the latest one decides.
/// </summary>
public sealed class FlightLayer
{
    private readonly List<(SceneObject Layer, bool IsBelow)> _windows = [];

    /// <summary>The usual layer index, remembered while windows are open. Null while none are.</summary>
    private int? _usualIndex;

    /// <param name="flights">The parent of flying rewards. It lies beside the layers of the windows.</param>
    /// <param name="layer">The layer of the window that opens.</param>
    /// <param name="isBelow">Whether the window lies below the flying rewards.</param>
    /// <returns>Dispose of it when the window closes.</returns>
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
        flights.SiblingIndex = _usualIndex ??= flights.SiblingIndex;
        foreach (var (layer, isBelow) in _windows)
        {
            if (layer.SiblingIndex < flights.SiblingIndex != isBelow)
                flights.SiblingIndex = layer.SiblingIndex;
        }

        if (_windows.Count == 0)
            _usualIndex = null;
    }
}
