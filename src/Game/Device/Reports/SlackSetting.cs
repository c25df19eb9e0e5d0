namespace Tovlin.Device.Reports;

/// <summary>A channel of the team's chat.</summary>
public sealed class LogChannelType
{
    public static readonly LogChannelType Develop = new();
    public static readonly LogChannelType Report = new();

    private LogChannelType()
    {
    }
}

public interface ISlackSetting
{
    /// <summary>The address of the chat's own interface, such as "https://chat.example.org".</summary>
    string ApiUrl { get; }

    string GetChannelId(LogChannelType channelType);

    string GetChannelUrl(LogChannelType channelType);

    string GetToken();
}

/// <summary>
/// The access to the team's chat. The token and the addresses of the channels are secrets, so the game is delivered without them.
/// </summary>
public sealed class SlackSetting : ISlackSetting
{
    public string DevChannelUrl = "";
    public string ReportsChannelUrl = "";
    public string DevChannelId = "";
    public string ReportsChannelId = "";
    public string Token = "";

    public string ApiUrl { get; set; } = "";

    /// <summary>Reads the configuration file "TeamChat".</summary>
    public static SlackSetting Load() => World.Current.Resources.Config<SlackSetting>("TeamChat") ?? new();

    public string GetChannelId(LogChannelType channelType) => channelType == LogChannelType.Develop ? DevChannelId : ReportsChannelId;

    public string GetChannelUrl(LogChannelType channelType) => channelType == LogChannelType.Develop ? DevChannelUrl : ReportsChannelUrl;

    public string GetToken() => Token;
}
