using System.Globalization;
using System.Threading;
using Newtonsoft.Json;
using R3;

namespace Tovlin.App;

/// <summary>
/// Saves and loads the life, which is one JSON document. Each feature fills in its part at every save. The life is saved when the player
/// leaves, at the end, after a death, every half minute, and whenever a feature has done something that must not be lost.
/// </summary>
public class SaveService : IService
{
    public const string DefaultPath = "global_save";

    /// <summary>The entry for the game clock, beside that of the life. Both are written at once.</summary>
    private const string ClockKey = "game_clock";

    private const int Attempts = 3;

    /// <summary>Type names are written for people who read the document. The game ignores them.</summary>
    private static readonly JsonSerializerSettings _serializerSettingsObject = new()
    {
        TypeNameHandling = TypeNameHandling.Objects,
        DateTimeZoneHandling = DateTimeZoneHandling.Unspecified,
    };

    private readonly Context _context;
    private readonly SaveDynamicContainer _saveDynamic;
    private readonly SaveLoadEvents _events;
    private readonly LifecycleEventContainer _lifecycle;
    private readonly Lock _saveSync = new();
    private SaveLoader _globalLoader = null!;
    private PersistentData _persistentData = new();

    public SaveService(Context context)
    {
        _context = context;
        _saveDynamic = context.DynamicData.Save;
        _events = context.Events.SaveLoad;
        _lifecycle = context.Events.Lifecycle;
    }

    /// <summary>The name of the entry in which the life is saved.</summary>
    public string GlobalDataPath { get; private set; } = DefaultPath;

    /// <summary>The record of the last load or death. Saves don't change it; see <see cref="Renew"/>.</summary>
    public PersistentData Data => _persistentData;

    /// <summary>The life as <see cref="Initialize"/> found it, before any migration.</summary>
    internal string FoundText { get; private set; } = "";

    public void Initialize()
    {
        _globalLoader = new(GlobalDataPath, new PlayerPrefsSaveProvider());
        _globalLoader.Load();
        FoundText = _globalLoader.GetKey(PersistentData.Path, "");
    }

    /// <summary>Saves the life from now on whenever the player leaves or closes the game.</summary>
    public void Subscribe()
    {
        _lifecycle.ApplicationFocus.Where(focus => !focus).Subscribe(_ => Save());
        _lifecycle.OnApplicationQuit.Take(1).Subscribe(_ => Save());
    }

    public async Task Load()
    {
        await LoadPersistent();
        await Flow.NextFrame();
        _events.Load(_events.AfterDataLoaded, _persistentData);
    }

    /// <summary>
    /// Hands the record to the features one by one, a frame for each. The start of the game uses <see cref="Load()"/> instead.
    /// </summary>
    public async Task InvokeAfterDataLoaded()
    {
        foreach (var handler in _events.AfterDataLoaded?.GetInvocationList().Cast<Action<PersistentData>>() ?? [])
        {
            handler(_persistentData);
            await Flow.NextFrame();
        }
    }

    /// <summary>The saved life, or a new one when there is none.</summary>
    public async Task<PersistentData> LoadPersistent()
    {
        _persistentData = await Load<PersistentData>(_globalLoader, PersistentData.Path) ?? new();
        var clock = await Read<GameClock.Reading>(ClockKey, World.Current.Preferences.GetText(ClockKey));
        GameClock.Load(clock, _persistentData.Lifecycle.RealDateTime);
        return _persistentData;
    }

    /// <summary>
    /// Brings the record up to date, so that the next life gets what the player has now. The current death isn't counted in it yet, because
    /// <see cref="LoadSaveAfterDeath"/> adds it.
    /// </summary>
    public void Renew()
    {
        try
        {
            _persistentData = Collect();
            _persistentData.Death.DeathCount--;
        }
        catch (Exception e)
        {
            Log.Exception(e, "collecting the data for the next life; it gets those of the last start");
        }
    }

    /// <summary>Makes the record of the next life. It keeps what belongs to the player and not to one life.</summary>
    public async Task LoadSaveAfterDeath()
    {
        var old = _persistentData;
        old.Death.DeathCount++;
        _persistentData = new()
        {
            Feedback = old.Feedback,
            CrossPromo = old.CrossPromo,
            Version = old.Version,
            IAP = old.IAP,
            RateUs = old.RateUs,
            Settings = old.Settings,
            Tutorial = old.Tutorial,
            IapOffers = old.IapOffers,
            IapOffersNew = old.IapOffersNew,
            IapOffersGlobal = old.IapOffersGlobal,
            Death = old.Death,
            Achievement = old.Achievement,
        };
        await Flow.NextFrame();
        _context.Api.Deliveries.DeliverAll();
        _events.LoadNextLife(_persistentData);
    }

    public void HardSave() => Save(alwaysSave: true);

    /// <summary>
    /// Saves the life, unless the next one is still being made. While saving is switched off, only <paramref name="alwaysSave"/> saves.
    /// </summary>
    public void Save(bool alwaysSave = false)
    {
        var isWhole = _context.DynamicData.GameApi.Stage != LifeStage.Between;
        if (!isWhole || !(alwaysSave || _saveDynamic.SaveAllowed))
            return;
        lock (_saveSync)
        {
            for (var attempt = 1; !TrySave(attempt); attempt++)
            {
            }
        }
    }

    /// <summary>Writes this record as it is.</summary>
    public void Save(PersistentData data)
    {
        _globalLoader.AddKey(PersistentData.Path, SerializeObject(data));
        World.Current.Preferences.SetText(ClockKey, SerializeObject(GameClock.Save()));
        _globalLoader.Save(GlobalDataPath);
    }

    /// <summary>For developers: saves the life under another name from now on.</summary>
    public void SetNewPaths(string global) => GlobalDataPath = global;

    public void ResetPaths() => GlobalDataPath = DefaultPath;

    /// <summary>Turns a record into JSON. Throws if a number in it is impossible, because the next start couldn't read it.</summary>
    protected internal static string SerializeObject(object data)
    {
        using var text = new StringWriter(CultureInfo.InvariantCulture);
        using var writer = new SoundNumberWriter(text);
        JsonSerializer.Create(_serializerSettingsObject).Serialize(writer, data);
        return text.ToString();
    }

    protected internal static object? DeserializeObject(string text, Type type) =>
        JsonConvert.DeserializeObject(text, type, Serialization.Settings);

    protected internal static T? DeserializeObject<T>(string text) => (T?)DeserializeObject(text, typeof(T));

    /// <summary>Tries to save the life. Returns false if it should be tried again.</summary>
    private bool TrySave(int attempt)
    {
        try
        {
            Save(Collect());
            World.Current.Life.HasSaveFailed = false;
            return true;
        }
        catch (Exception e) when (attempt < Attempts && IsCollectionModifiedException(e))
        {
            Log.Warn($"[SaveService] Save retry {attempt}/{Attempts} because collection changed while serializing.");
            return false;
        }
        catch (Exception e)
        {
            Log.Exception(e, "saving the life; the last save stays");
            World.Current.Life.HasSaveFailed = true;
            return true;
        }
    }

    /// <summary>
    /// Makes the record of the life. Rewards that are on their way are delivered first, then every feature fills in its part. If a feature
    /// fails, the whole save fails and names it, because a save without its part would lose that part.
    /// </summary>
    internal PersistentData Collect()
    {
        _context.Api.Deliveries.DeliverAll();
        var data = new PersistentData();
        foreach (var handler in Delegate.EnumerateInvocationList(_events.BeforeDataSave))
        {
            try
            {
                handler(data);
            }
            catch (Exception e)
            {
                throw new InvalidOperationException($"{handler.Method.DeclaringType}.{handler.Method.Name} could not save its part", e);
            }
        }

        return data;
    }

    private static Task<T?> Load<T>(SaveLoader loader, string key)
        where T : class => Read<T>(key, loader.GetKey(key, ""));

    private static async Task<T?> Read<T>(string key, string text)
        where T : class
    {
        if (text.Length == 0)
            return null;
        try
        {
            return await Serialization.DeserializeJsonObjectAsync<T>(text);
        }
        catch (Exception e)
        {
            Log.Error("Error while loading " + key);
            Log.Error($"{e.Message}\n{e.Source}\n{e.StackTrace}");
            return null;
        }
    }

    private static bool IsCollectionModifiedException(Exception? e)
    {
        for (; e is not null; e = e.InnerException)
        {
            if (e is InvalidOperationException && e.Message.Contains("Collection was modified", StringComparison.Ordinal))
                return true;
        }

        return false;
    }
}
