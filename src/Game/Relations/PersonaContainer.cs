namespace Tovlin.Relations;

/// <summary>The data of those who speak on the main screen.</summary>
public static class PersonaContainer
{
    public sealed class Dynamic
    {
        /// <summary>Where they stand and speak; none before the main screen was shown.</summary>
        public PersonaTargets? Targets;
    }
}

/// <summary>Where the people of the main screen stand, and where their bubbles hang.</summary>
public sealed class PersonaTargets : Component
{
    public Placement? GooseBubbleTarget;

    /// <summary>Holds the places below. The hero stands in the middle, so the words of all others hang over his hat, too.</summary>
    public Placement Bubbles = null!;
    public Placement DaskBubbleTarget = null!;
    public Placement GuestBubbleTarget = null!;
    public Placement RelationBubbleTarget = null!;
    public Image GuestImage = null!;
    public Figure GuestFigure = null!;
    public Placement GuestContent = null!;

    /// <summary>Holds the partner when he visits as a guest.</summary>
    public Placement RelationGuestContent = null!;
    public Placement GuestShowPositionTarget = null!;
    public Placement GuestHidePositionTarget = null!;
}
