namespace Tovlin.MiniGames.Digging;

/// <summary>One board of the digging game.</summary>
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

/// <summary>A find in the ground.</summary>
public sealed class DigKeyPrototype
{
    public string Id { get; set; } = "";

    /// <summary>The picture.</summary>
    public string Key { get; set; } = "";

    /// <summary>Degrees.</summary>
    public float Rotation { get; set; }

    /// <summary>The cells above it: "2,3;2,4;2,5".</summary>
    public string Cells { get; set; } = "";
}
