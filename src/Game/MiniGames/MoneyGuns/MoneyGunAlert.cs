/*
 * Alerts when the money gun is unlocked and its flag, which opening the window clears, is set.
 */
namespace Tovlin.MiniGames.MoneyGuns;

public sealed class MoneyGunAlert : YesNoAlert
{
    protected override bool IsOn() => IsUnlocked(GameTriggers.MoneyGunUnlocked) && Data.MoneyGun.NeedToShowAlert;
}
