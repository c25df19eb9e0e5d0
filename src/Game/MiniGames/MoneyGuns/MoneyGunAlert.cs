namespace Tovlin.MiniGames.MoneyGuns;

[Pending("the money gun")]
public sealed class MoneyGunAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}
