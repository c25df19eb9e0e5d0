namespace Tarnwick.Foundation.Holders;

/// <summary>A reference to a scene, stored as its path.</summary>
public class SerializableSceneReference : ITAVI, INeedAttention
{
    public string ScenePath = "";

    /// <summary>
    /// Returns the present path of the scene. Only an authoring tool can find a file that was moved; in the game, the result is empty.
    /// </summary>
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
