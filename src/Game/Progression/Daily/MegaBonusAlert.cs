/*
 * Keeps the alert for the mega bonus off, whatever the state of the game.
 */
namespace Tovlin.Progression.Daily;

[Pending("the mega bonus")]
public sealed class MegaBonusAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}
