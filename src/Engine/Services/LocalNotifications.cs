using Newtonsoft.Json;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Storage;

namespace Tovlin.Engine.Services;

/// <summary>
/// A desktop shows nothing for a game that is closed. So the plan lies in a file of the player's folder while he is away, and the
/// game can be started as if he had tapped one of its messages.
/// </summary>
public sealed class LocalNotifications : INotifications
{
    public const string FileName = "notifications.json";

    private readonly List<LocalNotification> scheduled = [];

    public bool IsReady { get; set; } = true;

    public bool IsShown { get; set; }

    public LocalNotification? Opened { get; set; }

    public Dictionary<string, NotificationChannel> Channels { get; } = [];

    private static DataFolder Files => World.Current.Files;

    public void AddChannel(NotificationChannel channel) => Channels[channel.Id] = channel;

    public void Schedule(LocalNotification notification) => scheduled.Add(notification);

    public void CancelAll() => scheduled.Clear();

    public void DismissAll()
    {
    }

    public void SetFocus(bool hasFocus)
    {
        try
        {
            if (hasFocus || scheduled.Count == 0)
                Files.Delete(FileName);
            else
                Files.WriteText(FileName, JsonConvert.SerializeObject(scheduled, Formatting.Indented));
        }
        catch (Exception e) when (DataFolder.IsDiskTrouble(e))
        {
            Log.Warn($"{FileName} could not be written: {e.Message}");
        }
    }

    /// <summary>Before the game starts: it is opened through this message of the file, counted from 1.</summary>
    public void OpenThrough(int number)
    {
        try
        {
            Opened = JsonConvert.DeserializeObject<List<LocalNotification>>(Files.ReadText(FileName) ?? "")?.ElementAtOrDefault(number - 1);
        }
        catch (Exception e) when (e is JsonException || DataFolder.IsDiskTrouble(e))
        {
            Log.Warn($"{FileName} can't be read: {e.Message}");
        }

        if (Opened is null)
            Log.Warn($"{FileName} holds no message {number}");
    }
}
