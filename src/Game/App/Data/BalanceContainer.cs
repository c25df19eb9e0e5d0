namespace Tovlin.App.Data;

public enum ProviderType
{
    Unknown = 0,
    Resources = 1,
    PlayerPreference = 2,
}

/// <summary>Which tables the game runs on: its own, or a set received from the game server.</summary>
public sealed class BalanceContainer
{
    public string Hash = "";
    public string Name = "Default";

    /// <summary>The names of the tables that were received and stored. A name can occur twice.</summary>
    public List<string> LoadedData = [];
    public ProviderType ProviderType = ProviderType.Resources;

    /// <summary>The build that stored this record.</summary>
    public int PreviousVersion;
}
