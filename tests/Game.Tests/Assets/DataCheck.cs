namespace Tovlin.Game.Tests.Assets;

/// <summary>
/// Finds faults in the game's tables that a player would meet only after hours: names of things that don't exist, steps that can't be
/// reached, settings that would stop the start. It needs only a game with loaded tables, so it can also run by itself.
/// </summary>
public sealed partial class DataCheck
{
    private readonly World _world = World.Current;
    private readonly Context _context;
    private readonly StaticData _data;

    /// <summary>The English texts by their keys.</summary>
    private readonly Dictionary<string, string> _texts;
    private readonly SoundAssetReferences _sounds;

    private DataCheck(Context context)
    {
        (_context, _data) = (context, context.StaticData);
        _texts = ReadTable<LocalizationStringData>(PrototypePaths.LocalizationBasicFile).ToDictionary(row => row.id, row => row.en);
        _sounds = _world.Resources.Config<SoundAssetReferences>(SoundAssetReferences.FILE_NAME)!;
    }

    /// <summary>"Table, record: reason", one for each fault.</summary>
    public List<string> Problems { get; } = [];

    public static DataCheck Run(Context context)
    {
        var check = new DataCheck(context);
        check.CheckSettings();
        if (check.Problems.Count > 0)
            return check; // The other checks rely on the settings.
        check.CheckLife();
        check.CheckCareer();
        check.CheckFeatures();
        check.CheckTasks();
        check.CheckFirstSteps();
        check.CheckStories();
        check.CheckOutcomes();
        check.CheckShop();
        check.CheckMiniGames();
        check.CheckFixedNames();
        check.CheckEvents();
        return check;
    }

    /// <summary>The records of a table, each with the place that its problems are reported for.</summary>
    private IEnumerable<(Place At, T Row)> Rows<T>(string table, IEnumerable<T> rows)
        where T : IId => rows.Select(row => (new Place(this, table, row.ID), row));

    private List<T> ReadTable<T>(string table) =>
        TableJson.ReadList<T>(table, _world.Resources.Text($"{PrototypePaths.JsonFolderPath}/{table}", ".json")!)!;

    /// <summary>The record that is being checked. Its problems begin with its table and id.</summary>
    private readonly record struct Place(DataCheck Check, string Table, string Record)
    {
        public void Expect(bool truth, string reason)
        {
            if (!truth)
                Check.Problems.Add($"{Table}, {Record}: {reason}");
        }

        public void Texts(params IEnumerable<string> keys)
        {
            foreach (var key in keys)
                Expect(Check._texts.ContainsKey(key), key.Length > 0 ? $"there is no text \"{key}\"" : "a text is missing");
        }

        public void Pictures(params IEnumerable<string> keys)
        {
            foreach (var key in keys)
            {
                if (key.Length == 0)
                    Expect(false, "a picture is missing");
                else if (PictureKeys.AddressOf(key) is var address && !Check._world.Sprites.Has(address))
                    Miss("picture", address);
            }
        }

        public void Sounds(params IEnumerable<string> names)
        {
            foreach (var name in names.SelectMany(Check._sounds.ClipsOf))
            {
                if (Check._world.Resources.Find("sounds/" + name, ".score") is null)
                    Miss("sound", name);
            }
        }

        /// <summary>Checks that there is a class with this simple name that derives from the class or interface `family`.</summary>
        public void Class(string family, string name)
        {
            if (Families.Find(family, name) is null)
                Miss(family, name);
        }

        private void Miss(string kind, string name) => Expect(false, $"there is no {kind} \"{name}\"");

        public void Product(string id) => Expect(Check._data.IAP.Repository.Data.ContainsKey(id), $"the store has no product \"{id}\"");

        /// <param name="formulas">Tried at every age, with health and joy full, and with one of them low.</param>
        /// <param name="isGood">Tells whether a result of the formulas is right.</param>
        /// <param name="reason">The problem that is reported otherwise.</param>
        /// <param name="low">The low value of health or joy.</param>
        public void Formula(IReadOnlyList<ExpressionPrototype> formulas, Func<float, bool> isGood, string reason, float low = 10) =>
            Check.TryFormula(this, formulas, isGood, reason, low);
    }
}
