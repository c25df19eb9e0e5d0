/*
 * Turns the text of the level table into lists of numbers and loads the pictures that belong to
 * those numbers. LoadLevel fills the ground, the chests, the depth rewards and, last, the sprite
 * map; the developer entries replace only some of these. The other parts of the hub pass the lists
 * to the board, and use the map to translate between resource names and numbers. Until the map is
 * loaded, these lookups find nothing.
 */
using System.Globalization;

namespace Tovlin.DigEvents;

/// <content>Loads the level of the board, its rewards and its pictures.</content>
public sealed partial class DigEventHub
{
    private const string SpritesAddress = "DigEventSpritesConfig";
    private const string LevelFileAddress = "dig event config";
    private const string ChestFileAddress = "chest_rewards";

    /// <summary>
    /// Holds the release of the sprite config in use, so it has at most one entry between loads.
    /// </summary>
    private readonly List<Action> _doRelease = [];
    private List<List<int>>? _data;
    private List<List<int>>? _chestRewardData;
    /// <summary>
    /// Null until the first load has succeeded, which LoadAndShow takes as a sign to load the
    /// level.
    /// </summary>
    private List<DigEventSpriteItem>? _spriteMap;
    private List<DigEventDepthData>? _depthRewards;

    /// <summary>
    /// Reads lines of numbers that are separated by semicolons. Skips everything that isn't a number, and lines without numbers.
    /// </summary>
    public static List<List<int>> Parse(string? text) => [.. (text ?? "").Split('\n').Select(ParseRow).Where(row => row.Count > 0)];

    /// <summary>Reads "depth:reward:amount;..." The result begins with the surface, which has no reward.</summary>
    public static List<DigEventDepthData> ParseDepthRewards(string text) => [new(0, null), .. text.Split(';').Select(ParseDepthReward)];

    /// <summary>
    /// The caller owns the result and has to pass it to ReleaseAsset when nothing uses it any more.
    /// </summary>
    public static async Task<T> LoadAsset<T>(string address)
        where T : class => await World.Current.Assets.Load<T>(address).Task;

    public static void ReleaseAsset(object asset) => World.Current.Assets.Release(asset);

    public Task LoadLevel() => LoadLevelBalance();

    public async Task LoadLevelBalance()
    {
        // With an empty table, the fields keep what they had and no pictures are loaded.
        if (_context.StaticData.DigEvent.DataList is not [var level, ..])
            return;
        (_data, _chestRewardData) = (Parse(level.Level), Parse(level.ChestReward));
        _depthRewards = ParseDepthRewards(level.DepthRewards);
        await LoadSprites();
    }

    /// <summary>For developers: loads the level from two text files instead of the table.</summary>
    [DeveloperEntry]
    public async Task LoadLevelFile()
    {
        string level;
        try
        {
            level = await LoadAsset<string>(LevelFileAddress);
        }
        catch (Exception e)
        {
            Log.Error($"\"{LevelFileAddress}\" can't be loaded: {e.Message}");
            return;
        }

        _data = Parse(level);
        var chests = await LoadAsset<string>(ChestFileAddress);
        _chestRewardData = Parse(chests);
        await LoadSprites();
        // Parse has copied the numbers into lists, so the texts are no longer needed.
        ReleaseAsset(level);
        ReleaseAsset(chests);
    }

    /// <summary>
    /// Replaces only the ground; chests, depth rewards and pictures stay. Null or empty text gives
    /// an empty list, not null.
    /// </summary>
    public Task TestLoadLevel(string? text)
    {
        _data = Parse(text);
        return Task.CompletedTask;
    }

    public Task TestLoadChest(string? text)
    {
        _chestRewardData = Parse(text);
        return Task.CompletedTask;
    }

    /// <summary>
    /// An unknown name gives 0, which AddResource ignores and GetResource answers with 0.
    /// </summary>
    public int NameToId(string name) => ItemNamed(name)?.Id ?? 0;

    public string? IdToName(int id) => ItemOf(id)?.Name;

    public Sprite? SpriteByName(string name) => PictureOf(ItemNamed(name));

    public Sprite? SpriteById(int id) => PictureOf(ItemOf(id));

    private static Sprite? PictureOf(DigEventSpriteItem? item) => item is null ? null : World.Current.Sprites.Find(item.Sprite);

    /// <summary>
    /// Pieces that are empty or not numbers are left out, which moves later cells to the left:
    /// "2000;;5003" gives two cells, 2000 and 5003. An empty cell must therefore be written as 0.
    /// </summary>
    private static List<int> ParseRow(string line)
    {
        List<int> row = [];
        foreach (var piece in line.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var cell = piece.Replace("\r", "", StringComparison.Ordinal);
            if (int.TryParse(cell, CultureInfo.InvariantCulture, out var code))
                row.Add(code);
            else
                Log.Warn("CSV parse warning: cannot parse '" + cell + "' to int");
        }

        return row;
    }

    /// <summary>
    /// "40:Pearl:2" becomes depth 40 with type "Pearl" and value "2", which stays text. A depth
    /// that isn't a number counts as 0. An empty piece, as after a final semicolon, throws.
    /// </summary>
    private static DigEventDepthData ParseDepthReward(string piece)
    {
        Log.Info("V => " + piece);
        if (piece.Split(':', 3, StringSplitOptions.TrimEntries) is not [var depth, var type, var amount])
            throw new FormatException($"The depth reward \"{piece}\" is not of the form depth:reward:amount");
        return new(int.TryParse(depth, CultureInfo.InvariantCulture, out var metres) ? metres : 0, new() { Type = type, Value = amount });
    }

    private DigEventSpriteItem? ItemNamed(string name) => _spriteMap?.Find(item => item.Name == name);

    private DigEventSpriteItem? ItemOf(int id) => _spriteMap?.Find(item => item.Id == id);

    private async Task LoadSprites()
    {
        // Loads before releasing, so a failed load leaves the old map and its config in use. The
        // new config is held until the next load, because the map still refers to its items.
        var config = await LoadAsset<DigEventSpritesConfig>(SpritesAddress);
        _spriteMap = [.. config.Items];
        _doRelease.ForEach(release => release());
        _doRelease.Clear();
        _doRelease.Add(() => ReleaseAsset(config));
    }
}
