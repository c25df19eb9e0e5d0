namespace Tarnwick.Inspector.Values;

public record struct Vector2Int(int X, int Y);

/// <summary>A layer of the scene. Layers are drawn in the order of their values.</summary>
public readonly record struct SortingLayer(int Id)
{
    public static SortingLayer[] All => [.. Roots.Select((_, place) => new SortingLayer(place))];

    public string Name => TwGeneral.TryGet(Roots, Id)?.Name ?? "";

    public int Value => Id;

    private static IReadOnlyList<SceneObject> Roots => World.Current.Root.FindTagged("Layers")?.Children ?? [];

    public override string ToString() => Name;
}

/// <summary>Where an authoring tool's object field searches for objects.</summary>
public enum EngineObjectSource
{
    Scene = 0,
    Templates = 1,
}
