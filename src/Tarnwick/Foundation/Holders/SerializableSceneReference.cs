namespace Tarnwick.Foundation.Holders;

/// <summary>A scene that files keep as its path.</summary>
public class SerializableSceneReference : ITAVI, INeedAttention
{
    public string ScenePath = "";

    /// <summary>Where the scene lies now. Only an editor can follow a file that was moved; the game knows nothing.</summary>
    public virtual string GetAssetPath() => "";

    public virtual string? NeedAttention() => GetAssetPath() is { Length: > 0 } path && path != ScenePath ? "Path has changed" : null;

    public virtual void Inspect()
    {
        if (NeedAttention() is null)
            return;
        Icon.Warning.Draw("Scene pas has changed");
        "Update Path".TaviLabel().Click(() => ScenePath = GetAssetPath()).Nl();
    }

    public override string ToString() => ScenePath;
}
