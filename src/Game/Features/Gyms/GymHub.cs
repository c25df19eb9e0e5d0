/*
 * Raises the gym's update event and then opens the window, which draws the state itself.
 */
namespace Tovlin.Features.Gyms;

/// <summary>Opens the gym.</summary>
public sealed class GymHub : IHub
{
    private Services _services = null!;

    public void Init(Context context) => _services = context.Services;

    public void Show()
    {
        _services.Gym.CheckActivityState();
        _services.GymWindow.Show();
    }
}
