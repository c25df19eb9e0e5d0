namespace Tovlin.Tutorials;

public sealed class TutorialPrototype : IId
{
    public string ID { get; set; } = "";

    public List<TutorialStepPrototype> Steps { get; set; } = [];

    /// <summary>What starts it.</summary>
    public List<TutorialTriggerPrototype> Triggers { get; set; } = [];
}
