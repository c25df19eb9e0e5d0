namespace Tovlin.Screens.Environments;

/// <summary>The partner's invitation to the next step of the relationship.</summary>
public sealed class LoveInvitation : Component
{
    public RelationAnimationController Partner = null!;
    public Label Words = null!;

    /// <summary>Tells what the price is for. Hidden while the hero is too young.</summary>
    public Label Evening = null!;
}
