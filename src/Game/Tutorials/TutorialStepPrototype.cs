using Newtonsoft.Json;

namespace Tovlin.Tutorials;

/// <summary>One step of a tutorial: where to look, what to say, when to go on.</summary>
public class TutorialStepPrototype
{
    public string Id { get; set; } = "";

    /// <summary>The class of the step.</summary>
    public string Type { get; set; } = "";

    /// <summary>Text key of the bubble; without one there is none.</summary>
    public string BodyText { get; set; } = "";

    public string HeaderText { get; set; } = "";

    public List<string> TargetIds { get; set; } = [];

    public List<string> NonHighlightedIds { get; set; } = [];

    /// <summary>Seconds after which the step ends by itself, when nothing else ends it.</summary>
    public float DelayAfterText { get; set; }

    /// <summary>Seconds.</summary>
    public float BlockAndWait { get; set; }

    public float HighlightTime { get; set; }

    /// <summary>Seconds.</summary>
    public float HighlightDelay { get; set; }

    public bool HasShadow { get; set; }

    public bool HasBlur { get; set; }

    /// <summary>Touches outside of what is shown are swallowed.</summary>
    public bool HasBlock { get; set; }

    public Dictionary<string, object> AdditionalParameters { get; set; } = [];

    /// <summary>Empty for a name that no view has; such a step gets the usual one.</summary>
    [JsonConverter(typeof(StringToClassConverter))]
    [JsonProperty(NullValueHandling = NullValueHandling.Include, ObjectCreationHandling = ObjectCreationHandling.Auto)]
    public TutorialViewType? TutorialViewType { get; set; } = Tutorials.TutorialViewType.simple;

    /// <summary>Where the bubble stands.</summary>
    public string AnchorType { get; set; } = "";

    public bool HasApplyButton { get; set; }

    [JsonConverter(typeof(TolerantEnumConverter))]
    public HighlightTypeEnum HighlighterType { get; set; }

    public List<TutorialTriggerPrototype> Triggers { get; set; } = [];

    /// <summary>Only the player's own tap counts.</summary>
    public bool NotSkippable { get; set; }

    public bool VerticalMirror { get; set; }

    public bool HorizontalMirror { get; set; }

    /// <summary>Game triggers that fire at the end.</summary>
    public List<string> OnCompletedEvent { get; set; } = [];

    /// <summary>Game triggers that fire at the beginning.</summary>
    public List<string> OnStartedEvent { get; set; } = [];

    public string TailType { get; set; } = "";

    /// <summary>The step waits until such a view is open.</summary>
    [JsonConverter(typeof(StringToClassConverter))]
    public TovlinViewType? WaitViewReady { get; set; }

    /// <summary>The bubble stands beside a copy of the hero.</summary>
    public bool PersonalBubble { get; set; }
}

/// <summary>The place for what only this game's steps would need.</summary>
public sealed class TVTutorialStepPrototype : TutorialStepPrototype;

/// <summary>When a tutorial or a step begins.</summary>
public sealed class TutorialTriggerPrototype
{
    /// <summary>The class of the trigger.</summary>
    public string Type { get; set; } = "";

    public object? Value { get; set; }

    public Dictionary<string, object> Args { get; set; } = [];
}

/// <summary>How a step points at its target.</summary>
public enum HighlightTypeEnum
{
    none = 0,
    empty = 1,
    finger = 2,
    scroll = 3,
}
