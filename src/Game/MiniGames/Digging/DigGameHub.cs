namespace Tovlin.MiniGames.Digging;

[Pending("the digging game")]
public sealed class DigGameHub : PendingHub
{
    public void AddEnergyPerWork() { }

    public void AddEnergy(int amount) => _ = amount;
}
