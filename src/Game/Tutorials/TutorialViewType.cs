namespace Tovlin.Tutorials;

/// <summary>The views of tutorial steps. A step can't run with <see cref="None"/>.</summary>
public sealed class TutorialViewType(string name) : BaseEnum(name)
{
    public static readonly TutorialViewType None = new("none");
    public static readonly TutorialViewType simple = new("simple");
    public static readonly TutorialViewType big = new("big");
}
