using System.Globalization;
using Newtonsoft.Json.Linq;
using R3;
using Tovlin.Engine.Storage;

namespace Tovlin.App;

/// <summary>
/// Protects the player's game from damaged saves. If a save can't be loaded, the game starts with the previous save, or with a new life.
/// </summary>
/// <remarks>
/// A save counts as damaged if it can't be parsed, lacks a part that every life has, holds an impossible number, or makes a feature throw
/// before the main screen is shown. No file is changed until a start has succeeded, so a fault of the game itself destroys no save. The
/// damaged save is kept and offered to the player again: at the next start if its file only couldn't be opened, otherwise after an update
/// of the game or a change of the machine's country, because these may have been the cause.
/// </remarks>
public sealed class SaveGuard
{
    private const int MostNamesInLog = 10;
    private const string LostKey = "save.lost";
    private const string LostUnderKey = "save.lost_under";

    /// <summary>The place of the boosts' ids in a save. These ids are made up when a boost is given, so no table has them.</summary>
    private const string BoostIds =
        $"/{nameof(PersistentData.Modifiers)}/{nameof(ModifierContainer.Persistent.Modifiers)}/{nameof(ModifierPersistent.Id)}";

    /// <summary>
    /// The parts that every save must have. If one of them is missing, the game would begin a new life and overwrite the save. Other parts
    /// may be missing, because older saves don't have the newer features.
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

    /// <summary>The save as it is in the file, and the part of it that this build of the game could read.</summary>
    private (JObject Found, JObject Read)? _loaded;
    private bool _hasMessage;

    /// <summary>Created before the features, so that it examines the save before they load it.</summary>
    public SaveGuard(Context context, SaveService save)
    {
        _context = context;
        _save = save;
        context.Events.SaveLoad.AfterDataLoaded += _ => Examine();
    }

    /// <summary>
    /// Accepts the loaded save after a successful start. Throws if the game can't write a save again. Only after this are files changed.
    /// </summary>
    public void Accept()
    {
        if (_loaded is var (found, read))
            KeepWhatIsDropped(found, read, Written(_save.Collect()));
        _loaded = null;
        RememberLostLife(_world.Preferences);
        _world.Preferences.EndTrial();
        _hasMessage = _world.Preferences.IsFromPrevious || _world.Preferences.Unreadable.Count > 0;

        if (_world.Registry.Find<UnsavedBanner>(includeInactive: true) is { } banner)
            _context.Events.Lifecycle.OnSecondTick.Subscribe(_ => banner.Show(_world.IsUnsaved));
    }

    /// <summary>
    /// Tells the player once that a save was damaged and what the game has done. If there is nothing to tell, offers a save that couldn't
    /// be loaded earlier. Ends when the player has closed the message.
    /// </summary>
    public Task TellWhatHappened()
    {
        if (!_hasMessage)
            return OfferLostLife();
        _hasMessage = false;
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
    /// Remembers the file of a save that couldn't be loaded, so that it can be offered again. Must be called before the trial ends, so that
    /// the file's new name is written in the same step in which the file is moved.
    /// </summary>
    private void RememberLostLife(Preferences preferences)
    {
        if (preferences is { Source: null, Refused: { } lost })
            preferences.SetText(LostKey, lost);
        else if (_world.Options.WantedFile is not { } wanted || wanted == preferences.Source)
            return;

        // Empty text never equals the circumstances, so a file that only couldn't be opened is offered at the next start.
        preferences.SetText(LostUnderKey, preferences.IsOutOfReach ? "" : Circumstances);
    }

    private async Task OfferLostLife()
    {
        var preferences = _world.Preferences;
        var lost = preferences.GetText(LostKey);
        if (lost.Length == 0 || !_world.Files.Exists(lost) || preferences.GetText(LostUnderKey) == Circumstances)
            return;

        // The offer is forgotten only when the player answers it. Until then it comes at every start, because the player may close the game
        // without an answer, or another dialog may be open.
        await _context.Services.ConfirmDialog.Show(
            "",
            Text("ui.save.try_again"),
            Text("ui.button.yes"),
            () => _world.TakeUp(lost),
            Text("ui.button.no"),
            () => preferences.Delete(LostKey));
    }

    /// <summary>The build of the game and the country of the machine. Either can be the reason why a sound save isn't loaded.</summary>
    private static string Circumstances => $"{typeof(SaveGuard).Module.ModuleVersionId} {CultureInfo.CurrentCulture.Name}";

    private static JObject Written(PersistentData life) => JObject.Parse(SaveService.SerializeObject(life));

    /// <summary>Throws if the loaded save is damaged.</summary>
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
        _loaded = (found, Written(life));
    }

    /// <summary>
    /// Keeps a copy of the loaded save if the next save will lack a part of it: a field that this build doesn't know, or an id that is in
    /// no table. A missing id that is still in a table is no loss, because its offer or task has only run out.
    /// </summary>
    /// <param name="found">The save as it is in the file.</param>
    /// <param name="read">The part of it that this build could read.</param>
    /// <param name="next">The next save.</param>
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

        // The same loss always gets the same file name, so that there is one copy of it.
        _world.Preferences.KeepCopy($"before-{string.Concat(dropped).ToJenkins():x8}", $"The life goes on without {names}");
    }
}
