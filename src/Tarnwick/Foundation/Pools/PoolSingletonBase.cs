using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tarnwick.Foundation.Pools;

/// <summary>
/// The scene's pool for a type of component, used by <see cref="Pool.TrySpawn"/>. It copies its templates in turn. Disabling it destroys
/// all instances. All pools of a type share their instances.
/// </summary>
public abstract partial class PoolSingletonBase<T> : Singleton.BehaniourBase, IGotCount, IEnumerable<T>
    where T : Component
{
    /// <summary>The templates for new instances.</summary>
    public List<T> prefabs = [];

    private int _lastInstancePrefab;

    public override string InspectedCategory => Singleton.Categories.POOL;

    public virtual int MAX_INSTANCES => 50;

    /// <summary>The free share of the pool: 1 if no instance is in use, 0 if all are.</summary>
    public virtual float VacancyPortion => (MAX_INSTANCES - InstancesCount) / (float)MAX_INSTANCES;

    public int InstancesCount => Shared.Count;

    public int TotalCount => Shared.TotalCount;

    private static Copies Shared => World.Current.Slot<Copies>();

    public virtual int GetCount() => InstancesCount;

    /// <summary>Enumerates the instances in use, the newest first. The current one may be returned to the pool meanwhile.</summary>
    public virtual IEnumerator<T> GetEnumerator()
    {
        for (var i = Shared.Count - 1; i >= 0; i--)
        {
            if (Shared[i] is { } instance)
                yield return instance;
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public bool CanSpawn()
    {
        if (!Object.IsActive)
            return false;
        if (prefabs.Count > 0)
            return InstancesCount < MAX_INSTANCES;
        TwLog.ChillLogger.LogErrorOnce("No Prefabs", "noSmokePrefab", Object);
        return false;
    }

    public bool CanSpawnIfVisible(Vector3 worldPosition) => TwEngine.IsInCameraViewArea(Camera.Main, worldPosition) && CanSpawn();

    public bool TrySpawn(Vector3 worldPosition, [NotNullWhen(true)] out T? instance) =>
        (instance = CanSpawn() ? Spawn(worldPosition) : null) is not null;

    public bool TrySpawnIfVisible(Vector3 worldPosition, [NotNullWhen(true)] out T? instance) =>
        (instance = CanSpawnIfVisible(worldPosition) ? Spawn(worldPosition) : null) is not null;

    /// <param name="onInstanciate">Called with the instance. An error in it is logged.</param>
    public bool TrySpawn(Vector3 worldPosition = default, Action<T>? onInstanciate = null)
    {
        if (!TrySpawn(worldPosition, out var instance))
            return false;
        try
        {
            onInstanciate?.Invoke(instance);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"setting up {instance}", this);
        }

        return true;
    }

    public bool TrySpawnIfVisible(Vector3 worldPosition = default, Action<T>? onInstanciate = null) =>
        CanSpawnIfVisible(worldPosition) && TrySpawn(worldPosition, onInstanciate);

    public void ReturnToPool(T instance) => Shared.ReturnToPool(instance);

    public void ClearAll() => Shared.ClearAll();

    protected virtual void OnInstanciated(T instance)
    {
    }

    protected override void OnRegisterServiceInterfaces() => RegisterServiceAs<PoolSingletonBase<T>>();

    protected override void OnBeforeOnDisableOrEnterPlayMode(bool afterEnableCalled)
    {
        base.OnBeforeOnDisableOrEnterPlayMode(afterEnableCalled);
        ClearAll();
    }

    private T Spawn(Vector3 worldPosition)
    {
        var instance = Shared.Spawn(Object, worldPosition);
        instance.Object.MoveFirst();
        OnInstanciated(instance);
        return instance;
    }

    private T CopyNextTemplate()
    {
        _lastInstancePrefab = (_lastInstancePrefab + 1) % prefabs.Count;
        using var timing = Pool.TimeCopying(typeof(T).Name);
        var copy = World.Views.Copy(prefabs[_lastInstancePrefab], Object);
        copy.Placement.LocalRotation = Vector3.Zero;
        return copy;
    }

    private sealed class Copies : Pool.Generic<T>
    {
        public T Spawn(SceneObject pool, Vector3 position) => TakeFree(position) ?? Create(pool, position, $"({TotalCount + 1})");

        protected override T CreateInternal(SceneObject parent) => parent.Get<PoolSingletonBase<T>>()!.CopyNextTemplate();
    }
}
