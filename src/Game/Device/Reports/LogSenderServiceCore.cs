using System.Text;
using Tovlin.Engine.Services;

namespace Tovlin.Device.Reports;

public enum IssueType
{
    LongLoadingTime = 0,
    UserProblem = 1,
    TestingLog = 2,
}

public interface ILogSenderService : IService;

/// <summary>A service that has something to add to a report.</summary>
public interface IServiceLogInfo
{
    string GetLogInfo();
}

/// <summary>
/// Writes a report about a problem and the machine on which it occurred, and sends it to the team's chat. Unused: no window asks for a
/// report.
/// </summary>
public sealed class LogSenderServiceCore : ILogSenderService
{
    private static readonly string Separator = $"{Environment.NewLine}{new string('_', 79)}{Environment.NewLine}";

    private readonly ILogSaver _logSaver = new LogSaver();
    private readonly ILogFileTransport _logTransport = new SlackTransportService(SlackSetting.Load());
    private string _logFilePath = "";

    public LogSenderServiceCore() => Log.Written += entry => OnLogReceived(entry.Text, entry.Exception?.StackTrace, entry.Level);

    public bool ReportSent { get; private set; }

    /// <summary>Always false, because a desktop doesn't report it.</summary>
    private static bool IsLowMemory => false;

    /// <summary>Facts about the machine. What a desktop doesn't have is given as 0, "None" or false.</summary>
    public static Dictionary<string, string> GetDeviceInfo()
    {
        var device = World.Current.Device;
        var (processor, battery, graphics) = (MachineFacts.Processor, MachineFacts.Battery, device.Graphics);
        return new()
        {
            ["deviceName"] = Environment.MachineName,
            ["deviceType"] = "Desktop",
            ["deviceModel"] = device.Model,
            ["operatingSystem"] = device.SystemName,
            ["operatingSystemFamily"] = device.Platform,
            ["processorType"] = processor.Name,
            ["processorCount"] = $"{Environment.ProcessorCount}",
            ["processorFrequency"] = $"{processor.Megahertz}",
            ["copyTextureSupport"] = "None",
            ["batteryStatus"] = $"{battery.Status}",
            ["batteryLevel"] = $"{battery.Level}",
            ["graphicsDeviceName"] = graphics.Name,
            ["graphicsDeviceType"] = graphics.Kind,
            ["graphicsDeviceVendor"] = graphics.Vendor,
            ["graphicsMemorySize"] = "0",
            ["graphicsMultiThreaded"] = bool.FalseString,
            ["graphicsShaderLevel"] = $"{graphics.ShaderLevel}",
            ["maxTextureSize"] = $"{graphics.MaxTextureSize}",
            ["renderingThreadingMode"] = "SingleThreaded",
            ["supports2DArrayTextures"] = $"{graphics.HasArrayTextures}",
            ["supportsAccelerometer"] = bool.FalseString,
            ["supportsAsyncCompute"] = bool.FalseString,
            ["supportsAsyncGPUReadback"] = bool.FalseString,
            ["supportsGyroscope"] = bool.FalseString,
            ["supportsVibration"] = bool.FalseString,
            ["systemMemorySize"] = $"{device.MemoryMegabytes}",
            ["device_internet_type"] = device.IsOnline ? "wifi" : "no internet",
        };
    }

    /// <summary>The text of a report. The log itself isn't sent, so its two headings are left empty.</summary>
    public static string GetAllLogs(IssueType issueType, string? comment)
    {
        var text = new StringBuilder().AppendLine(issueType.ToString()).AppendLine(comment).AppendLine(Separator).AppendLine(Separator);
        text.AppendLine("INFO").AppendLine();
        foreach (var (fact, value) in GetDeviceInfo())
            text.AppendLine($"{fact}: {value}");
        text.AppendLine($"isLowMemory: {IsLowMemory}").AppendLine(Separator);
        text.AppendLine("GAME LOGS").AppendLine().AppendLine(Separator).AppendLine(Separator);
        return text.AppendLine("SERVICES LOGS").AppendLine().ToString();
    }

    /// <summary>Does nothing, because the log of the start isn't sent either.</summary>
    public static void AppendLoadingLog(StringBuilder report) { }

    /// <summary>Does nothing, because the log isn't sent.</summary>
    public void OnLogReceived(string message, string? stackTrace, LogLevel type) { }

    public void SendReport(IssueType issueType, string? comment)
    {
        _logFilePath = _logSaver.SaveLogFile(issueType, GetAllLogs(issueType, comment));
        SendTextContent(LogChannelType.Report);
        ReportSent = true;
    }

    /// <summary>Sends the last report.</summary>
    public void SendTextContent(LogChannelType channelType) => _logTransport.SendFile(_logFilePath, channelType);
}
