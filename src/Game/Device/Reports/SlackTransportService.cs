using System.Text;

namespace Tovlin.Device.Reports;

public interface ILogFileTransport : IService
{
    void SendFile(string filePath, LogChannelType channelType);
}

public interface ILogTextTransport : IService
{
    void SendTextContent(string content, LogChannelType channelType);

    void SendSimpleText(string message, LogChannelType channelType);
}

/// <summary>Sends files and texts to the team's chat. If none is set up, it writes them into the folder "outbox".</summary>
public class SlackTransportService(ISlackSetting slackSetting) : ILogFileTransport, ILogTextTransport
{
    private const string Outbox = "outbox";

    private bool CanUpload => slackSetting.ApiUrl.Length > 0 && slackSetting.GetToken().Length > 0;

    /// <summary>Sends a file, always to the channel for reports. Returns at once.</summary>
    public virtual void SendFile(string filePath, LogChannelType channelType)
    {
        if (CanUpload)
            ClientFor(channelType)
                .UploadFileAsync(slackSetting.GetToken(), filePath, slackSetting.GetChannelId(LogChannelType.Report))
                .Forget("uploading a report");
        else if (File.Exists(filePath))
            World.Current.Files.WriteBytes($"{Outbox}/{Path.GetFileName(filePath)}", File.ReadAllBytes(filePath));
    }

    /// <summary>Sends a text as a file. Returns at once.</summary>
    public virtual void SendTextContent(string content, LogChannelType channelType)
    {
        if (!CanUpload)
        {
            KeepInOutbox(content);
            return;
        }

        var (client, token, channel) = (ClientFor(channelType), slackSetting.GetToken(), slackSetting.GetChannelId(channelType));
        Flow.OnWorker(() => client.PostFileMessage(token, content, channel)).Forget("uploading a text");
    }

    /// <summary>Sends a message. Blocks the caller until the chat has answered.</summary>
    public virtual void SendSimpleText(string message, LogChannelType channelType)
    {
        if (slackSetting.GetChannelUrl(channelType).Length > 0)
            ClientFor(channelType).PostMessage(message);
        else
            KeepInOutbox(message);
    }

    private static void KeepInOutbox(string text)
    {
        var files = World.Current.Files;
        files.WriteBytes($"{Outbox}/message-{files.List(Outbox).Count + 1}.txt", Encoding.UTF8.GetBytes(text));
    }

    private SlackClient ClientFor(LogChannelType channelType) => new(slackSetting.GetChannelUrl(channelType), slackSetting.ApiUrl);
}
