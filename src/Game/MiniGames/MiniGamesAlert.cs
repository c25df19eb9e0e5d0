namespace Tovlin.MiniGames;

[Pending("the digging game")]
public sealed class MiniGamesAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}
