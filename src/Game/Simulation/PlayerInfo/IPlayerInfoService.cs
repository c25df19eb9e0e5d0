namespace Tovlin.Simulation.PlayerInfo;

/// <summary>The one life that is played: name, age, and the day on which it will end.</summary>
public interface IPlayerInfoService : IService
{
    /// <summary>A second passes on the player's clock.</summary>
    void Update();

    /// <summary>A year passes.</summary>
    void UpdateYear();

    void ApplyName(string name);
}
