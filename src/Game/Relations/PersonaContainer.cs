namespace Tovlin.Relations;

/// <summary>The data of the people who speak on the main screen.</summary>
public static class PersonaContainer
{
    public sealed class Dynamic
    {
        /// <summary>The places of the people and their speech bubbles; null before the main screen was shown.</summary>
        public PersonaTargets? Targets;
    }
}

/// <summary>The places on the main screen where people stand and where their speech bubbles appear.</summary>
public sealed class PersonaTargets : Component
{
    /// <summary>Unused.</summary>
    public Placement? GooseBubbleTarget;

    /// <summary>
    /// Holds the places of all speech bubbles. It moves up when the hero wears a tall hat, because he stands in the middle.
    /// </summary>
    public Placement Bubbles = null!;
    public Placement DaskBubbleTarget = null!;
    public Placement GuestBubbleTarget = null!;
    public Placement RelationBubbleTarget = null!;
    public Image GuestImage = null!;
    public Figure GuestFigure = null!;
    public Placement GuestContent = null!;

    /// <summary>Holds the partner's figure when the partner comes as a guest.</summary>
    public Placement RelationGuestContent = null!;
    public Placement GuestShowPositionTarget = null!;
    public Placement GuestHidePositionTarget = null!;
}
