namespace Tarnwick.Inspector.Values;

/// <summary>The base of pages that an authoring tool would show for a material. The game has none.</summary>
public abstract class TAVI_Inspector_Material
{
    public void DrawDefaultInspector()
    {
    }

    public abstract bool Inspect(Material mat);
}

/// <summary>The base of what an authoring tool would draw a component with. In the game it does nothing.</summary>
public abstract class TAVI_Inspector_Override;

/// <summary>Names the component that a <see cref="TAVI_Inspector_Override"/> draws.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TAVI_Inspector_OverrideAttribute : Attribute
{
    public TAVI_Inspector_OverrideAttribute(Type type)
    {
    }
}
