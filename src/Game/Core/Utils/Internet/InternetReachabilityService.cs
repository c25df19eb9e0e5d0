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
        _isReachable = World.Current.Device.IsOnline;
        if (!_isReachable)
        {
            Log.Info("Internet : Not Connected.");
            return;
        }

        if (_current is not { IsCompleted: false })
            (_current = DoPing()).Forget("confirming the connection");
    }

    private async Task DoPing()
    {
        _isReachable = await (_address.Length > 0 ? Fetch(_address) : AskSystem());
        MessageBus.Publish(new InternetReachabilityMessage(_isReachable));
        if (!_isReachable)
            Log.Info("Please check your network connections or network permissions");
    }

    private static async Task<bool> AskSystem()
    {
        await Flow.NextFrame();
        return World.Current.Device.IsOnline;
    }

    private static async Task<bool> Fetch(string address)
    {
        World.Current.Web.IsEnabled = true;
        using var request = World.Current.Web.Get(address);
        request.TimeOut = TimeOut;
        await request.Send();
        return request.Result == Engine.Services.WebResult.Success;
    }
}

/// <summary>The answer of a page that was asked.</summary>
public sealed record InternetReachabilityMessage(bool Reachable);
