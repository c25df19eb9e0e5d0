namespace Tovlin.App.Data;

public sealed class GameApiDynamicData
{
    /// <summary>The game loop goes on while this is true.</summary>
    public bool IsGameCycleActive;
}
