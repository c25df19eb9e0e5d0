/*
 * Gives the player a service with two update methods, neither of which changes state.
 */
namespace Tovlin.Simulation.Lives;

[Pending("the player")]
public sealed class PlayerInfoService(Context context, GameApi api) : PendingService(context, api)
{
    public void Update() { }

    public void UpdateYear() { }
}
