using Newtonsoft.Json;
using Tovlin.Engine.Storage;

namespace Tovlin.Core.Assets;

/// <summary>An asset that a configuration names. It is loaded when it is first asked for, and stays until it is released.</summary>
public abstract class RemoteAssetBase
{
    /// <summary>An address does not tell the kind of its asset; whoever asks for it does.</summary>
    private Func<AssetReference, AssetHandle> _loadAsAsked = reference => reference.LoadAssetAsync<object>();

    /// <summary>None until the load has ended well.</summary>
    [JsonIgnore]
    public object? Result => GetHandle()?.Result;

    public abstract AssetReference? GetReference();

    /// <summary>The last load; none before the first.</summary>
    public abstract AssetHandle? GetHandle();

    /// <summary>Begins a new load, whether there is one or not.</summary>
    public abstract void StartLoad();

    public void Release() => GetHandle()?.Release();

    /// <summary>Calls back once: with the asset, or with none when it can't be had.</summary>
    protected async Task GetAsync_Internal<T>(Action<T?>? onComplete)
        where T : class
    {
        if (GetReference() is not null && GetHandle() is not { IsValid: true })
            TryStartLoad<T>();
        var load = GetHandle() is { IsValid: true } handle ? handle.Task : Task.CompletedTask;
        await Task.WhenAny(load);
        onComplete?.Invoke((T?)Result);
        await load;
    }

    protected AssetHandle? LoadUntyped() => GetReference() is { } reference ? _loadAsAsked(reference) : null;

    private void TryStartLoad<T>()
        where T : class
    {
        _loadAsAsked = reference => reference.LoadAssetAsync<T>();
        try
        {
            StartLoad();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"loading {GetReference()}");
        }
    }
}
