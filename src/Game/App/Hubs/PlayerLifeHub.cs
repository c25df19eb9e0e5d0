namespace Tovlin.App.Hubs;

[Pending("health, joy and survival")]
public sealed class PlayerLifeHub : PendingHub
{
    public void UpdateDay() { }

    public void UpdateMonth() { }

    public Task<bool> TrySurvive(DeathType type) => Task.FromResult(type != DeathType.Age);

    public void SetSadJoy() { }
}
