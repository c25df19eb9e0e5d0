using Newtonsoft.Json;
using Tovlin.Engine.Storage;

namespace Tovlin.Core.Assets;

/// <summary>An asset that a configuration names. It is loaded when it is first requested, and stays loaded until it is released.</summary>
public abstract class RemoteAssetBase
{
    /// <summary>Loads the asset as the type that was last requested, because an address doesn't tell the type.</summary>
    private Func<AssetReference, AssetHandle> _loadAsAsked = reference => reference.LoadAssetAsync<object>();

    /// <summary>The asset; null until the load has succeeded.</summary>
    [JsonIgnore]
    public object? Result => GetHandle()?.Result;

    public abstract AssetReference? GetReference();

    /// <summary>The last load; null before the first.</summary>
    public abstract AssetHandle? GetHandle();

    /// <summary>Begins a new load, even if there is one already.</summary>
    public abstract void StartLoad();

    public void Release() => GetHandle()?.Release();

    /// <summary>Loads the asset if necessary. Calls back once: with the asset, or with null if it can't be loaded.</summary>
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
