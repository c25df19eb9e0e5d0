using R3;

namespace Tovlin.Core.Utils.Internet;

/// <summary>Whether the internet can be reached: first by the system's word, then confirmed by fetching a page.</summary>
public sealed class InternetReachabilityService
{
    private const double TimeOut = 5;

    private IDisposable? _autoCheck;
    private Task? _current;
    private bool _isReachable;
    private string _address = "";

    /// <summary>The last known answer; no before the first check.</summary>
    public static bool IsReachable => Running._isReachable;

    /// <summary>The page that confirms it. Without one the system's word is enough.</summary>
    public static string Address
    {
        get => Running._address;
        set => Running._address = value;
    }

    private static InternetReachabilityService Running => World.Current.Slot<InternetReachabilityService>();

    public static void CheckConnection() => Running.Check();

    /// <summary>Checks again and again from now on, or no longer.</summary>
    public static void SetAutoCheckConnection(bool isOn, float interval)
    {
        var running = Running;
        running._autoCheck?.Dispose();
        running._autoCheck = isOn ? Observable.Interval(TimeSpan.FromSeconds(interval)).Subscribe(_ => running.Check()) : null;
    }

    private void Check()
    {
        var wasReachable = _isReachable;
        _isReachable = World.Current.Device.IsOnline;
        if (!_isReachable && wasReachable)
            Log.Info("Internet : Not Connected.");
        if (!_isReachable || _address.Length == 0 || _current is { IsCompleted: false })
            return;
        _current = DoPing();
        _current.Forget("confirming the connection");
    }

    private async Task DoPing()
    {
        using var request = World.Current.Web.Get(_address);
        request.TimeOut = TimeOut;
        await request.Send();
        _isReachable = request.Result == Engine.Services.WebResult.Success;
        if (!_isReachable)
            Log.Info("Please check your network connections or network permissions");
        MessageBus.Publish(new InternetReachabilityMessage(_isReachable));
    }
}

/// <summary>The answer of a page that was asked.</summary>
public sealed record InternetReachabilityMessage(bool Reachable);
