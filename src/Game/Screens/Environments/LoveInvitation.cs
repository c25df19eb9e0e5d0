namespace Tovlin.Screens.Environments;

/// <summary>Who invites the hero to the next step, and how.</summary>
public sealed class LoveInvitation : Component
{
    public RelationAnimationController Partner = null!;
    public Label Words = null!;

    /// <summary>Says what the money is for.</summary>
    public Label Evening = null!;
}
