namespace Tovlin.Engine.Storage;

/// <summary>Downloads content ahead of its use, by label.</summary>
public interface IAssetDownloads
{
    /// <summary>The folders that keep downloaded content.</summary>
    IReadOnlyList<string> Caches { get; }

    /// <summary>Returns the addresses that have a label.</summary>
    Task<IReadOnlyList<string>> Find(string label);

    /// <summary>Returns the number of bytes that are still to be downloaded.</summary>
    Task<long> SizeLeft(IReadOnlyList<string> addresses);

    /// <summary>Downloads the content and reports the progress from 0 to 1.</summary>
    Task Download(IReadOnlyList<string> addresses, Action<float> progress);

    /// <summary>Empties one folder, or all of them. Returns false if some of the content is in use.</summary>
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
