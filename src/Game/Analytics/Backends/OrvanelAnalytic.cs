namespace Tovlin.Analytics.Backends;

/// <summary>Where the maker's own statistics go.</summary>
public sealed class OrvanelAnalytic : Endpoint
{
    /// <summary>Records in one request.</summary>
    public int Chunk = 1000;
}
