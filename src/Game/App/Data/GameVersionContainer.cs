namespace Tovlin.App.Data;

public sealed class GameVersionContainer
{
    /// <summary>The build that last ran.</summary>
    public int Version;
    public BalanceContainer Balance = new();
}
