namespace Tovlin.Simulation.Modifiers;

/// <summary>Gives boosts, lengthens them and removes them when they end.</summary>
public sealed class ModifierService : IService
{
    /// <summary>A boost that lasts longer than a week never ends.</summary>
    private const long _weekInSeconds = 604800;

    private readonly ModifierContainer.Dynamic _dynamic;
    private readonly ModifierContainer.Events _events;

    public ModifierService(Context context)
    {
        _dynamic = context.DynamicData.Modifiers;
        _events = context.Events.Modifiers;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    /// <param name="duration">In seconds.</param>
    /// <param name="id">Without an id, the boost gets a new one.</param>
    public void Add(ModifierType type, float value, long duration, bool eternal, string? id, bool mergeById) => Add(
        new ModifierDynamic
        {
            Id = id ?? Guid.NewGuid().ToString(),
            End = eternal || duration > _weekInSeconds ? DateTime.MaxValue : GameClock.Now.AddSeconds(duration),
            Value = value,
            Type = type,
        },
        mergeById);

    public void Add(ModifierDynamic modifier, bool mergeById = true)
    {
        if (!_dynamic.All.TryGetValue(modifier.Type, out var list))
            _dynamic.All[modifier.Type] = list = [];
        if (mergeById && list.Find(m => m.Id == modifier.Id) is { } existing)
        {
            existing.End = Lengthen(existing.End, modifier.End);
            existing.Value = modifier.Value;
            return;
        }

        list.Add(modifier);
        _events.ModifierAdded.OnNext(modifier);
    }

    /// <summary>Removes the boosts that have ended.</summary>
    public void Update()
    {
        if (_dynamic.All.Count == 0)
            return;
        var now = GameClock.Now;
        foreach (var modifier in _dynamic.All.Values.SelectMany(list => list).Where(m => m.End <= now).ToList())
            Remove(modifier.Type, modifier.Id);
    }

    public void Remove(ModifierType type, string id)
    {
        if (!_dynamic.All.TryGetValue(type, out var list))
            return;
        var place = list.FindIndex(m => m.Id == id);
        if (place >= 0)
        {
            var modifier = list[place];
            list.RemoveAt(place);
            _events.ModifierRemoved.OnNext(modifier);
        }

        if (list.Count == 0)
            _dynamic.All.Remove(type);
    }

    private static DateTime Lengthen(DateTime end, DateTime given)
    {
        if (end == DateTime.MaxValue || given == DateTime.MaxValue)
            return DateTime.MaxValue;

        // If the old boost has run out and was not removed yet, the new time counts from now.
        var now = GameClock.Now;
        var from = end > now ? end : now;
        var seconds = given - now;
        if (seconds < DateTime.MaxValue - from)
            return from + seconds;
        Log.Error("Ok. But modifier.End out of range.");
        return DateTime.MaxValue;
    }

    /// <summary>Adds the saved boosts to the present ones, because a new life keeps the boosts of the last one.</summary>
    private void OnLoad(PersistentData data)
    {
        var now = GameClock.Now.GetUnixTime();
        foreach (var saved in data.Modifiers.Modifiers)
        {
            if (saved.Eternal || saved.TimestampEnd > now)
                Add(saved.Type, saved.Value, saved.TimestampEnd - now, saved.Eternal, saved.Id, false);
        }
    }

    private void OnSave(PersistentData data)
    {
        data.Modifiers.Timestamp = GameClock.Now.GetUnixTime();
        data.Modifiers.Modifiers = [.. _dynamic.All.Values.SelectMany(list => list).Select(m => new ModifierPersistent
        {
            Id = m.Id,
            TimestampEnd = m.End.GetUnixTime(),
            Value = m.Value,
            Eternal = m.Eternal,
            Type = m.Type,
        })];
    }
}
