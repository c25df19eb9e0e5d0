/*
 * Queues events and delivers them in batches, with at most one sending loop at a time. Initialize
 * loads the saved queue; after that each new event raises Added, which starts CheckEvents unless
 * it is running. The loop sends the head of the queue, and OnAccepted removes a batch once Send
 * has succeeded, so after an error the events stay for the next attempt. The queue is written when
 * the game loses focus, and after an accepted batch if the file still holds events.
 */
using Newtonsoft.Json;

namespace Tovlin.Analytics.Backends;

public delegate void AnalyticHandler();

/// <summary>
/// Sends events to the game's own analytics server. Events are kept in a queue, which is saved, until the server has accepted them.
/// Without an address of the server, no events are kept.
/// </summary>
public sealed class OrvanelAnalyticImplementation : IAnalyticImplementation
{
    private const string FileName = "orvanel_analytic";
    private const int PauseMs = 1000;

    /// <summary>
    /// Keeps the saved times as plain text, so they are sent with the same digits and offset with
    /// which they were written.
    /// </summary>
    private static readonly JsonSerializerSettings KeepDatesAsText = new() { DateParseHandling = DateParseHandling.None };

    private readonly List<OrvanelAnalyticData> _events = [];
    private OrvanelAnalytic? _behaviour;
    private int _sequence;
    private long _lastSecond;
    private bool _isSending;
    /// <summary>
    /// Tells Save that the file must be overwritten even if the queue is empty by now.
    /// </summary>
    private bool _fileHoldsEvents;

    public event AnalyticHandler? Added;

    public string SavePath => Path.Combine(World.Current.Files.Path ?? "", FileName);

    /// <summary>
    /// Searches again if the kept object no longer exists, and creates one with default settings if
    /// the registry has none.
    /// </summary>
    public OrvanelAnalytic OrvanelAnalyticBehaviour =>
        _behaviour.Exists() ? _behaviour : _behaviour = World.Current.Registry.Find<OrvanelAnalytic>() ?? CreateBehaviour();

    private bool HasAddress => OrvanelAnalyticBehaviour.Url.Length > 0;

    public void Initialize()
    {
        // Load starts the sending of saved events itself, so it doesn't need the subscription to
        // Added below.
        Load();
        World.Current.Life.FocusChanged += OnApplicationFocused;
        Added += CheckSendProcess;
    }

    /// <summary>
    /// Copies the parameters, because the other implementations get the same dictionary and must
    /// not see the placement added here.
    /// </summary>
    public void LogTotalAdCount(string contentType, int count, Dictionary<string, object?> parameters) =>
        SimpleEvent(AnalyticEvents.AdRewardedCount.KEY, new(parameters) { ["placement"] = contentType });

    public void LogFirstAdViewed(string contentType, Dictionary<string, object?> parameters) =>
        SimpleEvent(AnalyticEvents.AdRewardedFirstTime.KEY, new(parameters) { ["placement"] = contentType });

    public void SimpleEvent(string eventName, Dictionary<string, object?> parameters) =>
        SimpleEventWithCallback(eventName, parameters, null);

    public void Log10RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters) =>
        SimpleEvent(eventKey.KEY, parameters);

    public void Log20RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters) =>
        SimpleEvent(eventKey.KEY, parameters);

    /// <summary>Queues an event. The callback runs when the server has accepted it, unless the game is closed before.</summary>
    public void SimpleEventWithCallback(string eventName, Dictionary<string, object?>? parameters, Action<bool>? callback)
    {
        if (!HasAddress)
            return;
        _events.Add(CreateEvent(eventName, parameters, callback));
        Added?.Invoke();
    }

    /// <summary>
    /// Losing the focus is the moment to save, because a mobile system can end a game in the
    /// background without notice.
    /// </summary>
    public void OnApplicationFocused(bool hasFocus)
    {
        if (hasFocus)
            CheckSendProcess();
        else
            Save();
    }

    public void Save()
    {
        // An empty queue is skipped only if the file has no events either. Otherwise the old
        // events would be loaded and sent again at the next start.
        if (_events.Count == 0 && !_fileHoldsEvents)
            return;
        try
        {
            World.Current.Files.WriteText(FileName, JsonConvert.SerializeObject(new OrvanelAnalyticSave { Events = _events }));
            // Not reached if writing fails, so the flag keeps its old value and a later Save tries
            // again.
            _fileHoldsEvents = _events.Count > 0;
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"writing {SavePath}");
        }
    }

    public void CheckSendProcess()
    {
        if (!_isSending && _events.Count > 0 && HasAddress)
            CheckEvents().Forget("sending statistics");
    }

    /// <summary>Sends some events. Throws an exception if the server doesn't accept them.</summary>
    public async Task Send(List<OrvanelAnalyticData> events, Action<bool>? onComplete)
    {
        using var request = OrvanelAnalyticBehaviour.Post(JsonConvert.SerializeObject(events));
        await request.Send();
        request.EnsureSuccess();
        onComplete?.Invoke(true);
    }

    private OrvanelAnalyticData CreateEvent(string name, Dictionary<string, object?>? parameters, Action<bool>? callback)
    {
        var second = (long)(Time.LocalNow - DateTime.UnixEpoch).TotalSeconds;
        // Numbers the events within one second: three events in the same second get 0, 1 and 2,
        // and the first one in another second gets 0 again.
        _sequence = second == _lastSecond ? _sequence + 1 : 0;
        _lastSecond = second;
        return new(name, _sequence, parameters, callback);
    }

    private void Load()
    {
        try
        {
            if (World.Current.Files.ReadText(FileName) is not { } text)
                return;
            var saved = JsonConvert.DeserializeObject<OrvanelAnalyticSave>(text, KeepDatesAsText)?.Events ?? [];
            // Saved events are older than those queued since the start, so they go to the front.
            // Null entries are skipped.
            _events.InsertRange(0, saved.OfType<OrvanelAnalyticData>());
            _fileHoldsEvents = saved.Count > 0;
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"reading {SavePath}");
        }

        CheckSendProcess();
    }

    /// <summary>
    /// Sends the queue, the oldest events first. After an error it stops, and is started again by the next event or when the player
    /// returns to the game.
    /// </summary>
    private async Task CheckEvents()
    {
        // Set before the first await, so events that arrive during a request don't start a second
        // loop.
        _isSending = true;
        // A cancellation is not caught here and ends the task, but the flag is cleared in that
        // case too, so sending can start again.
        try
        {
            while (_events.Count > 0)
            {
                // The list is a snapshot, because new events can join the queue during the
                // request. At least one event is taken, as a Chunk of 0 would otherwise send empty
                // batches without end. With a Chunk of 1000, 2500 events go out as 1000, 1000 and
                // 500.
                var batch = _events.Take(Math.Max(OrvanelAnalyticBehaviour.Chunk, 1)).ToList();
                await Send(batch, _ => OnAccepted(batch));
                await Flow.Delay(PauseMs);
            }
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Logger.LogWarning($"Statistics were not sent: {e.Message}");
        }
        finally
        {
            _isSending = false;
        }
    }

    private void OnAccepted(List<OrvanelAnalyticData> batch)
    {
        // Compares by reference, so events that were added during the request stay in the queue.
        _events.RemoveAll(batch.ToHashSet().Contains);

        // Otherwise the events would be sent again if the game is killed now.
        if (_fileHoldsEvents)
            Save();
        // Callbacks run last: if one throws, the loop stops, but the batch is already removed and
        // is not sent again.
        foreach (var record in batch)
            record.ApplyResult(true);
    }

    private static OrvanelAnalytic CreateBehaviour()
    {
        var behaviour = new SceneObject("Orvanel Analytic Coroutine").Add<OrvanelAnalytic>();
        Logger.LogError("OrvanelAnalytic not exist in scene. Default url will be " + behaviour.Url);
        return behaviour;
    }
}
