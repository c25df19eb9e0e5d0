using System.Globalization;
using Newtonsoft.Json.Linq;
using R3;
using Tovlin.Engine.Storage;

namespace Tovlin.App;

/// <summary>
/// One rule for every damaged save: what can't be parsed, holds no life, holds a number that is none, or makes a feature throw before
/// the main screen stands, is unreadable. Then the start fails, and the game begins again in a fresh world with the save before it,
/// or with none. No file is touched until one of these starts has succeeded, so a fault of the game itself costs no save. Was it to
/// blame all the same, or the machine's settings, the player is asked once more whenever one of them has changed; was the file only out
/// of reach, at the next start.
/// </summary>
public sealed class SaveGuard
{
    private const int MostNamesInLog = 10;
    private const string LostKey = "save.lost";
    private const string LostUnderKey = "save.lost_under";

    /// <summary>The ids of boosts are made up when they are given; no table has them.</summary>
    private const string BoostIds =
        $"/{nameof(PersistentData.Modifiers)}/{nameof(ModifierContainer.Persistent.Modifiers)}/{nameof(ModifierPersistent.Id)}";

    /// <summary>
    /// Any other part may be missing, as in a save from before its feature. Without one of these the life would be taken for a
    /// beginner's, and be written over.
    /// </summary>
    private static readonly string[] WhatMakesALife =
    [
        $"{nameof(PersistentData.PlayerInfo)}.{nameof(PlayerInfoPersistentContainer.Age)}",
        $"{nameof(PersistentData.PlayerInfo)}.{nameof(PlayerInfoPersistentContainer.AgeDeathTime)}",
        $"{nameof(PersistentData.Cycle)}.{nameof(CycleContainer.Persistent.CurrentDate)}",
        nameof(PersistentData.Currency),
        nameof(PersistentData.Work),
        nameof(PersistentData.Environment),
        $"{nameof(PersistentData.Ftue)}.{nameof(FtueContainer.Persistent.States)}",
    ];

    private readonly Context _context;
    private readonly SaveService _save;
    private readonly World _world = World.Current;

    /// <summary>The life as it stood in the file, and as much of it as this build could read.</summary>
    private (JObject Found, JObject Read)? _life;
    private bool _hasNews;

    /// <summary>Made before the features, so that it sees the save first.</summary>
    public SaveGuard(Context context, SaveService save)
    {
        _context = context;
        _save = save;
        context.Events.SaveLoad.AfterDataLoaded += _ => Examine();
    }

    /// <summary>The life has loaded. If it can be saved again, too, it goes on, and files are written from now on.</summary>
    public void Accept()
    {
        if (_life is var (found, read))
            KeepWhatIsDropped(found, read, Written(_save.Collect()));
        _life = null;
        RememberLostLife(_world.Preferences);
        _world.Preferences.EndTrial();
        _hasNews = _world.Preferences.IsFromPrevious || _world.Preferences.Unreadable.Count > 0;

        if (_world.Registry.Find<UnsavedBanner>(includeInactive: true) is { } banner)
            _context.Events.Lifecycle.OnSecondTick.Subscribe(_ => banner.Show(_world.IsUnsaved));
    }

    /// <summary>Once, when this is not the life as the player left it, or when that one may start now. Ends when he has read it.</summary>
    public Task TellWhatHappened()
    {
        if (!_hasNews)
            return OfferLostLife();
        _hasNews = false;
        var news = _world.Preferences switch
        {
            { IsFromPrevious: true } => Text("ui.save.restored") + "\n\n",
            { Source: null } => Text("ui.save.begun_anew") + "\n\n",
            _ => "",
        };
        if (_world.Preferences.Unreadable is [_, ..] files)
            news += $"{Text("ui.save.kept_at")}\n<size=26>{string.Join('\n', files)}</size>";
        return _context.Services.ConfirmDialog.Show(Text("ui.save.unreadable"), news.TrimEnd(), Text("ui.button.ok"), okCb: null);
    }

    /// <summary>In the same write that puts it aside, or nobody would know of it afterwards.</summary>
    private void RememberLostLife(Preferences preferences)
    {
        if (preferences is { Source: null, Refused: { } lost })
            preferences.SetText(LostKey, lost);
        else if (_world.Options.WantedFile is not { } wanted || wanted == preferences.Source)
            return;

        // What was only out of reach may be there again at the next start.
        preferences.SetText(LostUnderKey, preferences.IsOutOfReach ? "" : Circumstances);
    }

    private async Task OfferLostLife()
    {
        var preferences = _world.Preferences;
        var lost = preferences.GetText(LostKey);
        if (lost.Length == 0 || !_world.Files.Exists(lost) || preferences.GetText(LostUnderKey) == Circumstances)
            return;

        // It is made again until he says no or that life was tried: the game may be closed before, or another dialog be in the way.
        await _context.Services.ConfirmDialog.Show(
            "",
            Text("ui.save.try_again"),
            Text("ui.button.yes"),
            () => _world.TakeUp(lost),
            Text("ui.button.no"),
            () => preferences.Delete(LostKey));
    }

    /// <summary>What may have kept a sound life from starting: this build of the game, or the country of the machine.</summary>
    private static string Circumstances => $"{typeof(SaveGuard).Module.ModuleVersionId} {CultureInfo.CurrentCulture.Name}";

    private static JObject Written(PersistentData life) => JObject.Parse(SaveService.SerializeObject(life));

    private void Examine()
    {
        if (_world.Preferences is not { IsOnTrial: true, Source: { } file })
            return;
        var life = SaveService.DeserializeObject<PersistentData>(_save.FoundText)
            ?? throw new InvalidDataException($"{file} holds no life");
        var found = JObject.Parse(_save.FoundText);
        if (Array.Find(WhatMakesALife, path => found.SelectToken(path) is null) is { } missing)
            throw new InvalidDataException($"{file} holds no life: {missing} is missing");

        // Writing meets every number as the type that it has in the game.
        _life = (found, Written(life));
    }

    /// <summary>
    /// A part from another build shows as a name that wasn't read. An id that its table has lost shows as one that the next save no
    /// longer holds, so no feature needs to report it; if a table still has it, it was an offer or a task whose time has run out.
    /// The same loss has the same file.
    /// </summary>
    private void KeepWhatIsDropped(JObject found, JObject read, JObject next)
    {
        var known = new Lazy<HashSet<string>>(() => TableIds.Of(_context.StaticData));
        var lostIds = SavedNames.IdsIn(read).Except(SavedNames.IdsIn(next))
            .Where(lost => lost.Place != BoostIds && !known.Value.Contains(lost.Id))
            .Select(lost => $"{lost.Place} \"{lost.Id}\"");
        List<string> dropped = [.. SavedNames.In(found).Except(SavedNames.In(read)), .. lostIds];
        if (dropped.Count == 0)
            return;
        var names = string.Join(", ", dropped.Take(MostNamesInLog));
        _world.Preferences.KeepCopy($"before-{string.Concat(dropped).ToJenkins():x8}", $"The life goes on without {names}");
    }
}
