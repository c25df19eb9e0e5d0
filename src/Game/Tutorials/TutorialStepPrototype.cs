using Newtonsoft.Json;

namespace Tovlin.Tutorials;

/// <summary>A step of a tutorial, with its texts, targets and conditions.</summary>
public class TutorialStepPrototype
{
    public string Id { get; set; } = "";

    /// <summary>The name of the step's class.</summary>
    public string Type { get; set; } = "";

    /// <summary>The text key of the bubble. If empty, there is no bubble.</summary>
    public string BodyText { get; set; } = "";

    public string HeaderText { get; set; } = "";

    public List<string> TargetIds { get; set; } = [];

    public List<string> NonHighlightedIds { get; set; } = [];

    /// <summary>Seconds until the step ends by itself, if it has neither a highlight nor a button.</summary>
    public float DelayAfterText { get; set; }

    /// <summary>Seconds for which the step only blocks taps before it shows anything. Some steps use it as their duration.</summary>
    public float BlockAndWait { get; set; }

    /// <summary>Unused.</summary>
    public float HighlightTime { get; set; }

    /// <summary>Seconds until the finger appears.</summary>
    public float HighlightDelay { get; set; }

    public bool HasShadow { get; set; }

    public bool HasBlur { get; set; }

    /// <summary>Whether touches outside the targets are blocked.</summary>
    public bool HasBlock { get; set; }

    public Dictionary<string, object> AdditionalParameters { get; set; } = [];

    /// <summary>
    /// The view of the step; null if the table names an unknown one, which counts as <see cref="TutorialViewType.simple"/>.
    /// </summary>
    [JsonConverter(typeof(StringToClassConverter))]
    [JsonProperty(NullValueHandling = NullValueHandling.Include, ObjectCreationHandling = ObjectCreationHandling.Auto)]
    public TutorialViewType? TutorialViewType { get; set; } = Tutorials.TutorialViewType.simple;

    /// <summary>The name of the place where the bubble is shown.</summary>
    public string AnchorType { get; set; } = "";

    public bool HasApplyButton { get; set; }

    [JsonConverter(typeof(TolerantEnumConverter))]
    public HighlightTypeEnum HighlighterType { get; set; }

    public List<TutorialTriggerPrototype> Triggers { get; set; } = [];

    /// <summary>Whether the step repeats until the player has done what it asks for.</summary>
    public bool NotSkippable { get; set; }

    public bool VerticalMirror { get; set; }

    public bool HorizontalMirror { get; set; }

    /// <summary>Game triggers that are activated at the end of the step.</summary>
    public List<string> OnCompletedEvent { get; set; } = [];

    /// <summary>Game triggers that are activated at the start of the step.</summary>
    public List<string> OnStartedEvent { get; set; } = [];

    /// <summary>Unused.</summary>
    public string TailType { get; set; } = "";

    /// <summary>The step waits until this view is open.</summary>
    [JsonConverter(typeof(StringToClassConverter))]
    public TovlinViewType? WaitViewReady { get; set; }

    /// <summary>Whether the hero says the text himself.</summary>
    public bool PersonalBubble { get; set; }
}

/// <summary>For settings that only this game's steps need. There are none at present.</summary>
public sealed class TVTutorialStepPrototype : TutorialStepPrototype;

/// <summary>A condition for the start of a tutorial or a step.</summary>
public sealed class TutorialTriggerPrototype
{
    /// <summary>The name of the trigger's class.</summary>
    public string Type { get; set; } = "";

    public object? Value { get; set; }

    public Dictionary<string, object> Args { get; set; } = [];
}

/// <summary>How a step highlights its target.</summary>
public enum HighlightTypeEnum
{
    none = 0,
    empty = 1,
    finger = 2,
    scroll = 3,
}
