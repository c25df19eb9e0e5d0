namespace Tarnwick.Inspector.Values;

/// <summary>The base for pages that an authoring tool shows for materials. The game doesn't use them.</summary>
public abstract class TAVI_Inspector_Material
{
    public void DrawDefaultInspector()
    {
    }

    public abstract bool Inspect(Material mat);
}

/// <summary>The base for classes with which an authoring tool draws components. They do nothing in the game.</summary>
public abstract class TAVI_Inspector_Override;

/// <summary>Names the component that a <see cref="TAVI_Inspector_Override"/> draws.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TAVI_Inspector_OverrideAttribute : Attribute
{
    public TAVI_Inspector_OverrideAttribute(Type type)
    {
    }
}
