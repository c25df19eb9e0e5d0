namespace Tovlin.MiniGames.Digging;

/// <summary>A level of the digging game.</summary>
public sealed class DigLevelPrototype : IId
{
    public string ID { get; set; } = "";

    public string Key { get; set; } = "";

    public int SizeX { get; set; }

    public int SizeY { get; set; }

    public List<DigKeyPrototype> Keys { get; set; } = [];

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];

    public string FinishText { get; set; } = "";
}

/// <summary>A find of a level.</summary>
public sealed class DigKeyPrototype
{
    public string Id { get; set; } = "";

    /// <summary>The picture key.</summary>
    public string Key { get; set; } = "";

    /// <summary>The rotation of the picture in degrees.</summary>
    public float Rotation { get; set; }

    /// <summary>The cells that cover the find, such as "2,3;2,4;2,5".</summary>
    public string Cells { get; set; } = "";
}
