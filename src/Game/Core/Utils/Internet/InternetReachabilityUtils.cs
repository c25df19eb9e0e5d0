using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Tovlin.Core.Utils.Internet;

/// <summary>Sends a probe to the host of the page that confirms the connection. Blocks the caller for up to ten seconds.</summary>
public static class InternetReachabilityUtils
{
    private const int TimeOutMs = 10000;
    private const int TimeToLive = 64;
    private const int DataLength = 32;

    /// <summary>Whether the last probe was answered.</summary>
    public static bool status => Last.Status;

    public static bool isDone => Last.IsDone;

    /// <summary>The address that was probed.</summary>
    public static string ipAdd => Last.Address;

    private static Probe Last => World.Current.Slot<Probe>();

    public static void DoPing()
    {
        Last.Address = GetIPAddress();
        Last.Status = PingThis();
        Last.IsDone = true;
    }

    /// <summary>Probes the address. If the answer takes too long, the result of the last probe stays.</summary>
    public static bool PingThis()
    {
        try
        {
            using var ping = new Ping();
            var reply = ping.Send(ipAdd, TimeOutMs, new byte[DataLength], new(TimeToLive, dontFragment: true));
            return reply.Status == IPStatus.TimedOut ? status : reply.Status == IPStatus.Success;
        }
        catch (Exception e)
        {
            Log.Info(e.Message);
            return false;
        }
    }

    /// <summary>The address of the host; empty if it has none, or if no page is set.</summary>
    public static string GetIPAddress()
    {
        try
        {
            var host = new Uri(InternetReachabilityService.Address).Host;
            return Dns.GetHostAddresses(host, AddressFamily.InterNetwork).FirstOrDefault()?.ToString() ?? "";
        }
        catch (Exception e) when (e is UriFormatException or SocketException or ArgumentException)
        {
            Log.Info(e.Message);
            return "";
        }
    }

    private sealed class Probe
    {
        public bool Status;
        public bool IsDone;
        public string Address = "";
    }
}
