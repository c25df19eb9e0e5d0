using System.Globalization;
using Newtonsoft.Json.Linq;
using R3;
using Tovlin.Engine.Storage;

namespace Tovlin.App;

/// <summary>
/// Handles all damaged saves by one rule. A save is unreadable if it can't be parsed, holds no life, holds an impossible number, or makes a
/// feature throw before the main screen stands. Then the start fails, and the game begins again in a fresh world with the save before it,
/// or with none. No file is changed until a start has succeeded, so a fault of the game itself costs no save. A lost life is offered to the
/// player again later: at the next start if its file was only out of reach, otherwise when the build of the game or the country of the
/// machine has changed.
/// </summary>
public sealed class SaveGuard
{
    private const int MostNamesInLog = 10;
    private const string LostKey = "save.lost";
    private const string LostUnderKey = "save.lost_under";

    /// <summary>The place of the boosts' ids in a save. These ids are made up when a boost is given, so no table has them.</summary>
    private const string BoostIds =
        $"/{nameof(PersistentData.Modifiers)}/{nameof(ModifierContainer.Persistent.Modifiers)}/{nameof(ModifierPersistent.Id)}";

    /// <summary>
    /// The parts that a readable save must have. Without one of them the life would be taken for a beginner's and be overwritten. Any other
    /// part may be missing, as in a save from before its feature.
    /// </summary>
    private static readonly string[] RequiredParts =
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

    /// <summary>Created before the features, so that it examines the save before they load it.</summary>
    public SaveGuard(Context context, SaveService save)
    {
        _context = context;
        _save = save;
        context.Events.SaveLoad.AfterDataLoaded += _ => Examine();
    }

    /// <summary>Ends the trial of the loaded save, if the life can be saved again, too. From now on files are written.</summary>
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

    /// <summary>
    /// Tells the player once if this isn't the life as he left it; otherwise offers him a lost life that may start now. Ends when he has
    /// closed the message.
    /// </summary>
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

    /// <summary>
    /// Remembers the save that couldn't start, so that it can be offered again. This must be in the same write that puts the save aside.
    /// </summary>
    private void RememberLostLife(Preferences preferences)
    {
        if (preferences is { Source: null, Refused: { } lost })
            preferences.SetText(LostKey, lost);
        else if (_world.Options.WantedFile is not { } wanted || wanted == preferences.Source)
            return;

        // Empty text never equals the circumstances, so a file that was only out of reach is offered at the next start.
        preferences.SetText(LostUnderKey, preferences.IsOutOfReach ? "" : Circumstances);
    }

    private async Task OfferLostLife()
    {
        var preferences = _world.Preferences;
        var lost = preferences.GetText(LostKey);
        if (lost.Length == 0 || !_world.Files.Exists(lost) || preferences.GetText(LostUnderKey) == Circumstances)
            return;

        // The offer comes at every start until the player declines or tries that life. He may close the game first, or another dialog may
        // be in the way.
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
        if (Array.Find(RequiredParts, path => found.SelectToken(path) is null) is { } missing)
            throw new InvalidDataException($"{file} holds no life: {missing} is missing");

        // Writing converts every number to its type in the game, and throws if a number is impossible.
        _life = (found, Written(life));
    }

    /// <summary>
    /// Keeps a copy of the save if the life goes on without a part of it. That is a name that this build couldn't read, or an id that the
    /// next save lacks because its table has lost it. An id that a table still has is no loss: its offer or task has run out. The same loss
    /// always gets the same file name.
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
