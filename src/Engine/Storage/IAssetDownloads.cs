namespace Tovlin.Engine.Storage;

/// <summary>Content that is fetched ahead of its use, by label.</summary>
public interface IAssetDownloads
{
    /// <summary>The folders that keep what was fetched.</summary>
    IReadOnlyList<string> Caches { get; }

    /// <summary>Addresses that carry a label.</summary>
    Task<IReadOnlyList<string>> Find(string label);

    /// <summary>Bytes that are still to be fetched.</summary>
    Task<long> SizeLeft(IReadOnlyList<string> addresses);

    /// <summary>Fetches them, telling how far it is from 0 to 1.</summary>
    Task Download(IReadOnlyList<string> addresses, Action<float> progress);

    /// <summary>Empties one folder, or all of them. False when something there is in use.</summary>
    bool Clear(string? cache = null);
}

internal sealed class NoDownloads : IAssetDownloads
{
    public IReadOnlyList<string> Caches => [];

    public Task<IReadOnlyList<string>> Find(string label) => Task.FromResult<IReadOnlyList<string>>([]);

    public Task<long> SizeLeft(IReadOnlyList<string> addresses) => Task.FromResult(0L);

    public Task Download(IReadOnlyList<string> addresses, Action<float> progress) => Task.CompletedTask;

    public bool Clear(string? cache = null) => true;
}
