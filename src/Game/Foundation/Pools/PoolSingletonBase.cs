/*
 * Hands out copies of the templates as a service of the scene, up to a limit. A spawn passes the
 * checks of CanSpawn and goes on to the nested Copies, which keeps the instances and calls back
 * here for the limit, the next template and the hook for a new copy. Disabling the component
 * clears it all.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tovlin.Foundation.Pools;

/// <summary>
/// The scene's one pool of a kind of thing, reached through <see cref="Pool.TrySpawn"/>. It copies its templates in turn, and
/// being disabled destroys all it has made.
/// </summary>
public abstract partial class PoolSingletonBase<T> : Singleton.BehaniourBase, IGotCount
    where T : Component
{
    /// <summary>The templates.</summary>
    public List<T> prefabs = [];

    private readonly Copies _copies;
    private int _lastInstancePrefab;

    protected PoolSingletonBase() => _copies = new(this);

    public override string InspectedCategory => Singleton.Categories.POOL;

    public virtual int MAX_INSTANCES => 50;

    /// <summary>1 when nothing is handed out, 0 when all are.</summary>
    public virtual float VacancyPortion => _copies.VacancyPortion;

    public int InstancesCount => _copies.Count;

    public int TotalCount => _copies.TotalCount;

    public int GetCount() => InstancesCount;

    /// <summary>Those handed out, the newest first; each may be returned while it is looked at.</summary>
    public IEnumerable<T> Instances
    {
        get
        {
            // Counting down by index lets the caller return the current instance: its removal
            // shifts only places already visited.
            for (var i = _copies.Count - 1; i >= 0; i--)
            {
                if (_copies[i] is { } instance)
                    yield return instance;
            }
        }
    }

    /// <summary>
    /// An inactive object or a full pool refuses silently, while missing templates are logged. The
    /// check for templates also keeps the remainder in CreateInternal from dividing by zero.
    /// </summary>
    public bool CanSpawn()
    {
        if (!Object.IsActive)
            return false;
        if (prefabs.Count > 0)
            return InstancesCount < MAX_INSTANCES;
        TwLog.ChillLogger.LogErrorOnce("No Prefabs", "noSmokePrefab", Object);
        return false;
    }

    public bool TrySpawn(Vector3 worldPosition, [NotNullWhen(true)] out T? instance)
    {
        // Set first, because a failed CanSpawn skips the call that would fill it.
        instance = null;
        return CanSpawn() && _copies.TrySpawn(worldPosition, out instance, Object);
    }

    public bool TrySpawnIfVisible(Vector3 worldPosition, [NotNullWhen(true)] out T? instance)
    {
        instance = null;
        return TwEngine.IsInCameraViewArea(Camera.Main, worldPosition) && TrySpawn(worldPosition, out instance);
    }

    public void ReturnToPool(T instance) => _copies.ReturnToPool(instance);

    public void ClearAll() => _copies.ClearAll();

    protected virtual void OnInstanciated(T instance)
    {
    }

    protected override void OnRegisterServiceInterfaces() => RegisterServiceAs<PoolSingletonBase<T>>();

    protected override void OnBeforeOnDisableOrEnterPlayMode(bool afterEnableCalled)
    {
        base.OnBeforeOnDisableOrEnterPlayMode(afterEnableCalled);
        ClearAll();
    }

    private sealed class Copies(PoolSingletonBase<T> owner) : Pool.GenericWithLimit<T>
    {
        /// <summary>
        /// Read through the owner at each call, so an override of the limit counts here too.
        /// </summary>
        public override int MaxInstances => owner.MAX_INSTANCES;

        protected override T CreateInternal(SceneObject parent)
        {
            // Steps on before copying, so with three templates the order is 1, 2, 0, 1. The
            // remainder also brings the index back into range when the list has become shorter.
            owner._lastInstancePrefab = (owner._lastInstancePrefab + 1) % owner.prefabs.Count;
            return owner.World.Views.Copy(owner.prefabs[owner._lastInstancePrefab], parent);
        }

        protected override void OnInstanciated(T instance)
        {
            // The move comes before the owner's hook, so an override finds the instance already in
            // its place.
            instance.Object.MoveFirst();
            owner.OnInstanciated(instance);
        }
    }
}
