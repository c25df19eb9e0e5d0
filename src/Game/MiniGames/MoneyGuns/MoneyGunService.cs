namespace Tovlin.MiniGames.MoneyGuns;

[Pending("the money gun")]
public sealed class MoneyGunService(Context context) : PendingService(context)
{
    public void Update() { }
}
