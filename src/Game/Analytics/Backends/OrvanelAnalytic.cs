namespace Tovlin.Analytics.Backends;

/// <summary>The address and settings of the game's own analytics server.</summary>
public sealed class OrvanelAnalytic : Endpoint
{
    /// <summary>The highest number of events in one request.</summary>
    public int Chunk = 1000;
}
