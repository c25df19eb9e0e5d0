namespace Tovlin.Foundation.Holders;

/// <summary>A scene that files keep as its path.</summary>
public partial class SerializableSceneReference : INeedAttention
{
    public string ScenePath = "";

    /// <summary>Where the scene lies now. Only an editor can follow a file that was moved; the game knows nothing.</summary>
    public virtual string GetAssetPath() => "";

    public virtual string? NeedAttention() => GetAssetPath() is { Length: > 0 } path && path != ScenePath ? "Path has changed" : null;

    public override string ToString() => ScenePath;
}
