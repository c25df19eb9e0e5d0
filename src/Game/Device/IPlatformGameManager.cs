namespace Tovlin.Device;

/// <summary>The player's account with the platform. The game never depends on it.</summary>
public interface IPlatformGameManager : IService
{
    Task SignIn();
}
