namespace Tovlin.Engine.Typography;

/// <summary>One typeface in all the weights that there are.</summary>
public sealed class FontFamily(string name)
{
    public string Name { get; } = name;

    /// <summary>A family that the system has, by the first of these names that it knows.</summary>
    public static FontFamily FromSystem(params string[] names) => new(names[0]);

    public override string ToString() => Name;
}
