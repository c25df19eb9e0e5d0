namespace Tovlin.Engine.Storage;

/// <summary>Content that is fetched ahead of its use, by label.</summary>
public interface IAssetDownloads
{
    /// <summary>Addresses that carry a label.</summary>
    Task<IReadOnlyList<string>> Find(string label);

    /// <summary>Bytes that are still to be fetched.</summary>
    Task<long> SizeLeft(IReadOnlyList<string> addresses);

    /// <summary>Fetches them, telling how far it is from 0 to 1.</summary>
    Task Download(IReadOnlyList<string> addresses, Action<float> progress);
}

internal sealed class NoDownloads : IAssetDownloads
{
    public Task<IReadOnlyList<string>> Find(string label) => Task.FromResult<IReadOnlyList<string>>([]);

    public Task<long> SizeLeft(IReadOnlyList<string> addresses) => Task.FromResult(0L);

    public Task Download(IReadOnlyList<string> addresses, Action<float> progress) => Task.CompletedTask;
}
