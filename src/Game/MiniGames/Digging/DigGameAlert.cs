namespace Tovlin.MiniGames.Digging;

[Pending("the digging game")]
public sealed class DigGameAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}
