/*
 * Is on when digging is unlocked and at least four shovels are left.
 */
namespace Tovlin.MiniGames.Digging;

public sealed class DigGameAlert : YesNoAlert
{
    protected override bool IsOn() => IsUnlocked(GameTriggers.DigGameUnlocked) && Data.DigMiniGame.IsWorthAVisit;
}
