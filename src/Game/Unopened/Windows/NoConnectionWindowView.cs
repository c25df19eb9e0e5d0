using Tovlin.Core.Utils.Internet;

namespace Tovlin.Unopened.Windows;

/// <summary>Tells the player that there is no internet connection, and checks it again every second.</summary>
public sealed class NoConnectionWindowView : TypedView
{
    private const float _pingDelta = 1;

    private float _currentDelta;

    public override ViewType Type => TovlinViewType.NoConnectionWindowView;

    protected override void OnFrame()
    {
        _currentDelta += (float)Time.Delta;
        if (_currentDelta <= _pingDelta)
            return;
        InternetReachabilityService.CheckConnection();
        _currentDelta = 0;
    }
}
