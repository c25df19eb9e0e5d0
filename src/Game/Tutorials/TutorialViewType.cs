namespace Tovlin.Tutorials;

/// <summary>The views of tutorial steps. With <see cref="None"/> a step has none.</summary>
public sealed class TutorialViewType(string name) : BaseEnum(name)
{
    public static readonly TutorialViewType None = new("none");
    public static readonly TutorialViewType simple = new("simple");
    public static readonly TutorialViewType big = new("big");
}
