/*
 * Alerts when mini games are unlocked and digging is worth a visit.
 */
namespace Tovlin.MiniGames;

public sealed class MiniGamesAlert : YesNoAlert
{
    protected override bool IsOn() => IsUnlocked(GameTriggers.MiniGamesUnlocked) && Data.DigMiniGame.IsWorthAVisit;
}
