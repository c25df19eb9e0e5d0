using R3;

namespace Tovlin.Core.Utils.Internet;

/// <summary>Tells whether the internet can be reached. First the system is asked, then a page is fetched to confirm its answer.</summary>
public sealed class InternetReachabilityService
{
    private const double TimeOut = 5;

    private IDisposable? _autoCheck;
    private Task? _current;
    private bool _isReachable;
    private string _address = "";

    /// <summary>The last known answer; false before the first check.</summary>
    public static bool IsReachable => Running._isReachable;

    /// <summary>The page that is fetched to confirm the connection. Without one the system's answer is enough.</summary>
    public static string Address
    {
        get => Running._address;
        set => Running._address = value;
    }

    private static InternetReachabilityService Running => World.Current.Slot<InternetReachabilityService>();

    public static void CheckConnection() => Running.Check();

    /// <summary>Begins to check at regular intervals, or stops it.</summary>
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

/// <summary>The result of a check of the connection.</summary>
public sealed record InternetReachabilityMessage(bool Reachable);
