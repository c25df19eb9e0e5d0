using System.Collections;
using R3;
using Tovlin.Engine.Storage;

namespace Tovlin.Core.Assets;

public static class RemoteAssetUtils
{
    /// <summary>Lets the bag release the load when it is cleared or disposed.</summary>
    public static void Add(CompositeDisposable? bag, AssetHandle? handle)
    {
        if (handle is { IsValid: true })
            bag?.Add(new LoadHandleDisposable(handle));
    }

    public static void AddTo(this AssetHandle? handle, CompositeDisposable? bag) => Add(bag, handle);

    /// <summary>A routine that waits until the load has ended or was released.</summary>
    public static IEnumerator WaitDone(this AssetHandle? handle)
    {
        if (handle is { IsValid: true })
            yield return Pause.While(() => handle is { IsValid: true, IsDone: false });
    }

    public static IEnumerator WaitDone(this LoadHandleDisposable? load) => WaitDone(load?.Handle);
}
