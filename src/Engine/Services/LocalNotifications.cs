using Newtonsoft.Json;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Storage;

namespace Tovlin.Engine.Services;

/// <summary>
/// Keeps the planned notifications in a file of the player's folder while the game is in the background, since a desktop shows none for a
/// closed game. The game can be started as if the player had tapped one of them.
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

    /// <summary>Makes the game start as if it had been opened by a notification in the file. To be called before the start.</summary>
    /// <param name="number">The place of the notification in the file; the first is 1.</param>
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
