namespace Tovlin.Simulation.PlayerInfo;

/// <summary>The life of the present hero: his name, his age, and the day on which he will die of old age.</summary>
public interface IPlayerInfoService : IService
{
    /// <summary>Updates the hero's mood and looks, every second.</summary>
    void Update();

    /// <summary>Makes the hero a year older.</summary>
    void UpdateYear();

    void ApplyName(string name);
}
