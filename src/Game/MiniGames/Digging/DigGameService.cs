/*
 * Keeps the rules and the progress of the digging game. StartEvent opens a round with its first
 * level, SpentEnergy, CollectKey and FinishLevel carry it on, and EndEvent clears it after the
 * last level or when OnSecondTick finds the time used up. The state lives in _dynamic, which the
 * window reads directly and which OnSave and OnLoad exchange with the save; changes in play are
 * announced through _events. A null CurrentEvent means that no round is running. CurrentLevelData
 * is only derived from the table, so PrepareLevel has to build it before a level is shown.
 */
using R3;

namespace Tovlin.MiniGames.Digging;

/// <summary>
/// The rules of the digging game. A round has several levels and a time limit, the tide; each opened cell costs a shovel.
/// </summary>
public sealed class DigGameService : IService
{
    /// <summary>How long a round lasts at least after the player has paid for shovels, so that he can use them.</summary>
    private const int SecondsForPaidEnergy = 300;

    private readonly Context _context;
    private readonly DigGameContainer.Dynamic _dynamic;
    private readonly DigGameContainer.Events _events;
    private readonly StaticData _tables;

    public DigGameService(Context context)
    {
        _context = context;
        _dynamic = context.DynamicData.DigMiniGame;
        _events = context.Events.DigMiniGame;
        _tables = context.StaticData;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.Lifecycle.OnSecondTick.Subscribe(OnSecondTick);
    }

    /// <summary>Seconds since 1970.</summary>
    public static long Now => (long)(GameClock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>
    /// Holds back the time limit in OnSecondTick while an advert or the ticket dialog is open.
    /// </summary>
    private bool IsPaying => _context.DynamicData.Ad.IsAdShows || _context.Services.AdTicketsDialog.IsViewActive;

    private CollectionRepository<DigLevelPrototype> Levels => _tables.DigMiniGame.Repository;

    /// <summary>
    /// The duration is in seconds. An empty list or an unknown level id changes nothing, so a
    /// running round goes on; otherwise the new round replaces it without OnEventFinished.
    /// </summary>
    public void StartEvent(string[] levels, long duration)
    {
        if (levels.Length == 0 || levels.Any(id => Levels.Get(id) is null))
            return;
        // The round must be assigned before StartNewLevel, which writes the level into
        // CurrentEvent and would otherwise have nowhere to put it.
        var run = _dynamic.CurrentEvent = new() { LevelIds = levels, StartDate = Now, EndDate = Now + duration };
        StartNewLevel(Levels.Data[levels[0]], 0);
        // Sets the count instead of adding to it, so shovels left from an earlier round are
        // dropped.
        SetEnergy(_tables.GeneralSettings.DigEnergyStartCount);
        _events.OnEventStarted.OnNext(run);
        _events.OnLevelChanged.OnNext(null);
    }

    public void StartNewLevel(DigLevelPrototype levelData, int index)
    {
        // PrepareLevel builds data only when there is none, so without this reset the board of the
        // previous level would stay.
        _dynamic.CurrentLevelData = null;
        // New cells are 0, which is Closed, and CollectedKeys starts empty.
        _dynamic.CurrentEvent?.CurrentLevel = new() { Id = levelData.ID, Index = index, Cells = new int[levelData.SizeX, levelData.SizeY] };
    }

    public DigMiniGameLevelData CreateData(string id)
    {
        var row = Levels.Data[id];
        // The text "2,3;2,4" becomes the cells (2,3) and (2,4). An empty text or a trailing
        // semicolon makes DigCell.Parse throw.
        var crystals = row.Keys.ConvertAll(
            key => new CrystalInfo(key.Id, key.Key, key.Rotation, [.. key.Cells.Split(';').Select(DigCell.Parse)]));
        return new(id, row.Key, new(row.SizeX, row.SizeY), crystals, row);
    }

    public void PrepareLevel()
    {
        if (_dynamic.CurrentEvent is { } run)
            _dynamic.CurrentLevelData ??= CreateData(run.CurrentLevel.Id);
    }

    /// <summary>
    /// Comparing counts is enough because CollectKey refuses duplicates and FitsTable refuses saved
    /// finds that the level doesn't have. False without a round.
    /// </summary>
    public bool IsLevelFinishedLevel() =>
        _dynamic.CurrentEvent is { CurrentLevel: var level } && level.CollectedKeys.Count == Levels.Data[level.Id].Keys.Count;

    /// <summary>
    /// Takes all or nothing: with 2 shovels, a count of 3 returns false and leaves the 2.
    /// </summary>
    public bool SpentEnergy(long count)
    {
        if (!IsActiveGame() || _dynamic.EnergyCount < count)
            return false;
        SetEnergy(_dynamic.EnergyCount - count);
        return true;
    }

    /// <summary>
    /// Without a round the shovels are dropped, not kept for the next one.
    /// </summary>
    public void AddEnergy(long energy)
    {
        if (IsActiveGame())
            SetEnergy(_dynamic.EnergyCount + energy);
    }

    /// <summary>Prolongs the round if it would end within a few minutes.</summary>
    public void GiveTimeForPaidEnergy()
    {
        // With 100 seconds left the round gets 300; with 1000 left it keeps them, as Max never
        // shortens it.
        if (_dynamic.CurrentEvent is { } run)
            run.EndDate = Math.Max(run.EndDate, Now + SecondsForPaidEnergy);
    }

    /// <summary>Gives the shovels for an advert. Unused: <see cref="DigGameHub"/> gives them, with an effect.</summary>
    public int AddAdEnergy() => Award(_tables.GeneralSettings.DigAdEnergyReward);

    /// <summary>Gives the shovels for a new job. Unused: <see cref="DigGameHub"/> gives them, with an effect.</summary>
    public int AddEnergyPerWork() => Award(_tables.GeneralSettings.DigEnergyPerWork);

    /// <summary>
    /// Expects the find's Id, not its picture Key. A repeated id is ignored, since it would make
    /// IsLevelFinishedLevel count wrongly.
    /// </summary>
    public void CollectKey(string crystalId)
    {
        if (_dynamic.CurrentEvent?.CurrentLevel.CollectedKeys is { } collected && !collected.Contains(crystalId))
            collected.Add(crystalId);
    }

    public void FinishLevel()
    {
        _dynamic.TotalChestCount++;
        if (_dynamic.CurrentEvent is not { } run)
            return;
        // In a round of three levels, Index 1 leads on to level 2, while Index 2 gives 3 and ends
        // the round.
        var next = run.CurrentLevel.Index + 1;
        if (next >= run.LevelIds.Length)
        {
            EndEvent(DigGameContainer.EEventFinishReason.Finished);
            return;
        }

        StartNewLevel(Levels.Data[run.LevelIds[next]], next);
        _events.OnLevelChanged.OnNext(null);
    }

    /// <summary>
    /// The state is cleared before the events are raised, so subscribers already see that no round
    /// is running. The shovel count stays as it is.
    /// </summary>
    public void EndEvent(DigGameContainer.EEventFinishReason reason = DigGameContainer.EEventFinishReason.TimeEnd)
    {
        (_dynamic.CurrentEvent, _dynamic.CurrentLevelData) = (null, null);
        _events.OnEventFinished.OnNext(reason);
        _events.OnLevelChanged.OnNext(null);
    }

    public bool IsActiveGame() => _dynamic.CurrentEvent is not null;

    /// <summary>
    /// Ends the round at its time limit, unless the reward of a finished level is due or the player is paying for shovels.
    /// </summary>
    public void OnSecondTick(DateTime time)
    {
        // Without a round EndDate is null and the comparison is false. A limit that is held back
        // takes effect on the first tick after the reason is gone.
        if (Now >= _dynamic.CurrentEvent?.EndDate && !IsLevelFinishedLevel() && !IsPaying)
            EndEvent();
    }

    private int Award(int energy)
    {
        AddEnergy(energy);
        return energy;
    }

    /// <summary>
    /// Changes during play go through here so that the window's label follows. OnLoad writes the
    /// count directly and raises no event.
    /// </summary>
    private void SetEnergy(long count)
    {
        _dynamic.EnergyCount = count;
        _events.OnEnergyChanged.OnNext(count);
    }

    /// <summary>
    /// Checks a saved round against the present tables. If a level was saved with 5 by 5 cells and
    /// its row now says 6 by 5, the round is refused, because its cells would no longer match the
    /// board.
    /// </summary>
    private bool FitsTable(DigMiniGameCurrentEventData run) =>
        run is { LevelIds: { } ids, CurrentLevel: { Id: { } id, Cells: { } cells, CollectedKeys: { } collected, Index: >= 0 } }
        && ids.All(Levels.Data.ContainsKey)
        && Levels.Data.TryGetValue(id, out var row)
        && (cells.GetLength(0), cells.GetLength(1)) == (row.SizeX, row.SizeY)
        && collected.All(found => row.Keys.Exists(key => key.Id == found));

    /// <summary>
    /// The round is handed over as the same object, not as a copy.
    /// </summary>
    private void OnSave(PersistentData data) => data.DigMiniGame = new()
    {
        IsTutorialFinished = _dynamic.IsTutorialFinished,
        CurrentEvent = _dynamic.CurrentEvent,
        EntersCount = _dynamic.TotalEntersCount,
        TotalDigCount = _dynamic.TotalDigCount,
        TotalChestCount = _dynamic.TotalChestCount,
        EnergyCount = _dynamic.EnergyCount,
        EnergyGot = _dynamic.EnergyGot,
    };

    private void OnLoad(PersistentData data)
    {
        var saved = data.DigMiniGame;
        _dynamic.IsTutorialFinished = saved.IsTutorialFinished;
        // A round that doesn't fit is dropped silently, while the totals and the shovels are still
        // restored.
        _dynamic.CurrentEvent = saved.CurrentEvent is { } run && FitsTable(run) ? run : null;
        _dynamic.TotalEntersCount = saved.EntersCount;
        _dynamic.TotalDigCount = saved.TotalDigCount;
        _dynamic.TotalChestCount = saved.TotalChestCount;
        _dynamic.EnergyCount = saved.EnergyCount;
        _dynamic.EnergyGot = saved.EnergyGot;
    }
}
