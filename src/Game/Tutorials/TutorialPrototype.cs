namespace Tovlin.Tutorials;

public sealed class TutorialPrototype : IId
{
    public string ID { get; set; } = "";

    public List<TutorialStepPrototype> Steps { get; set; } = [];

    /// <summary>The conditions under which the tutorial starts by itself.</summary>
    public List<TutorialTriggerPrototype> Triggers { get; set; } = [];
}
