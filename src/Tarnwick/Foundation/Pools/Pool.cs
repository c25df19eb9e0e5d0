using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tarnwick.Foundation.Pools;

/// <summary>Reuses scene objects instead of creating new ones. Objects that aren't in use are switched off.</summary>
public static partial class Pool
{
    /// <summary>Gets an object from the scene's pool for that type, see <see cref="PoolSingletonBase{T}"/>.</summary>
    public static bool TrySpawn<T>(Vector3 worldPosition, [NotNullWhen(true)] out T? instance)
        where T : Component
    {
        instance = Singleton.TryGetValue<PoolSingletonBase<T>, T?>(pool => pool.TrySpawn(worldPosition, out var made) ? made : null);
        return instance is not null;
    }

    public static bool TrySpawnIfVisible<T>(Vector3 worldPosition, [NotNullWhen(true)] out T? instance)
        where T : Component
    {
        instance = Singleton.TryGetValue<PoolSingletonBase<T>, T?>(
            pool => pool.TrySpawnIfVisible(worldPosition, out var made) ? made : null);
        return instance is not null;
    }

    /// <summary>Gets up to the preferred number of objects. The fuller the pool is, the fewer there are.</summary>
    public static void TrySpawnIfVisible<T>(Vector3 worldPosition, int preferedCount, Action<T> onInstanciate)
        where T : Component
    {
        if (!TwEngine.IsInCameraViewArea(Camera.Main, worldPosition))
            return;
        Singleton.Try<PoolSingletonBase<T>>(pool =>
        {
            var count = (int)Math.Max(1, pool.VacancyPortion * preferedCount);
            while (count-- > 0 && pool.TrySpawn(worldPosition, out var made))
                onInstanciate(made);
        });
    }

    /// <summary>Whether a position is on the screen, including its edges.</summary>
    private static bool IsOnScreen(Vector3 worldPosition) =>
        Camera.Main.WorldToViewportPoint(worldPosition) is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };

    internal static IDisposable TimeCopying(string kind) => TwDebug.TimeProfiler.Instance["Pool Instancers"].Sum(kind).Start();

    public abstract class Base : IGotCount
    {
        /// <summary>The number of instances in use.</summary>
        public abstract int Count { get; }

        public int GetCount() => Count;
    }

    /// <summary>The base for pools. Subclasses define how a new instance is created.</summary>
    public abstract partial class Generic<T> : Base, IGotReadOnlyName, IEnumerable<T>
        where T : Component
    {
        private readonly List<T> _pool = [];
        private readonly List<T> _instances = [];

        public override int Count => _instances.Count;

        /// <summary>The number of instances, including those not in use.</summary>
        public int TotalCount => _pool.Count + _instances.Count;

        public T? this[int index] => TwGeneral.TryGet(_instances, index);

        public T Spawn(SceneObject parent) => TakeFree(null) ?? Create(parent, null, $" ({TotalCount + 1})");

        /// <summary>Gets or returns instances until exactly this number is in use.</summary>
        public void SetInstancesTotal(int total, SceneObject parent)
        {
            while (Count > total)
                ReturnToPool(_instances[^1]);
            while (Count < total)
                Spawn(parent);
        }

        public T? GetOrCreate(int index, SceneObject parent)
        {
            if (index >= Count)
                SetInstancesTotal(index + 1, parent);
            return this[index];
        }

        /// <summary>Takes an instance into the pool, even if it was created elsewhere. Returning it twice has no further effect.</summary>
        public void ReturnToPool(T instance)
        {
            if (_instances.Remove(instance) || !_pool.Contains(instance))
                _pool.Add(instance);
            instance.Object.SetActive(false);
        }

        /// <summary>Destroys all instances.</summary>
        public void ClearAll()
        {
            foreach (var instance in _pool.Concat(_instances).ToList())
                instance.Object.Destroy();
            _pool.Clear();
            _instances.Clear();
        }

        public IEnumerator<T> GetEnumerator() => _instances.GetEnumerator();

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        public virtual string GetReadOnlyName() => TwGeneral.F("Pool of {0}", typeof(T));

        protected abstract T CreateInternal(SceneObject parent);

        /// <summary>Called for each instance that is taken into use, whether it is new or not.</summary>
        protected virtual void OnInstanciated(T instance)
        {
        }

        /// <summary>Takes the instance that has been unused for longest. Those that other code has destroyed are skipped.</summary>
        protected T? TakeFree(Vector3? position)
        {
            while (TwGeneral.TryTake(_pool, 0) is { } free)
            {
                if (free.Exists())
                    return TakeIntoUse(free, position);
            }

            return null;
        }

        protected T Create(SceneObject parent, Vector3? position, string nameEnding)
        {
            var made = CreateInternal(parent);
            made.Object.Name += nameEnding;
            return TakeIntoUse(made, position);
        }

        private T TakeIntoUse(T instance, Vector3? position)
        {
            _instances.Add(instance);
            if (position is { } place)
                instance.Placement.Position = place;
            instance.Object.SetActive(true);
            OnInstanciated(instance);
            return instance;
        }
    }

    /// <summary>A pool with a maximum number of instances in use.</summary>
    public abstract class GenericWithLimit<T> : Generic<T>
        where T : Component
    {
        public virtual int MaxInstances => 300;

        /// <summary>The free share of the pool: 1 if no instance is in use, 0 if all are.</summary>
        public virtual float VacancyPortion => (MaxInstances - Count) / (float)MaxInstances;

        public bool TrySpawn(Vector3 worldPosition, [NotNullWhen(true)] out T? instance, SceneObject parent)
        {
            instance = TakeFree(worldPosition) ?? (TotalCount < MaxInstances ? Create(parent, worldPosition, $" ({TotalCount})") : null);
            return instance is not null;
        }

        public virtual bool TrySpawnIfVisible(Vector3 worldPosition, [NotNullWhen(true)] out T? instance, SceneObject parent)
        {
            instance = null;
            return IsOnScreen(worldPosition) && TrySpawn(worldPosition, out instance, parent);
        }
    }

    /// <summary>A pool with copies of a template, all below the same parent.</summary>
    public partial class WithPrefabAndRoot<T>(T? prefab, SceneObject parent) : Generic<T>
        where T : Component
    {
        public T? prefab = prefab;
        public SceneObject parent = parent;

        public T Spawn() => Spawn(parent);

        public void SetInstancesTotal(int total) => SetInstancesTotal(total, parent);

        public T? GetOrCreate(int index) => GetOrCreate(index, parent);

        /// <summary>Gets an instance. Always returns true, since there is no limit.</summary>
        public bool TrySpawn(Vector3 worldPosition, out T instance)
        {
            instance = TakeFree(worldPosition) ?? Create(parent, worldPosition, $" ({TotalCount})");
            return true;
        }

        public bool TrySpawnIfVisible(Vector3 worldPosition, [NotNullWhen(true)] out T? instance)
        {
            instance = null;
            if (!prefab.Exists())
                TwLog.ChillLogger.LogErrorOnce("No Prefab", "noSmokePrefab", parent);
            else if (IsOnScreen(worldPosition))
                return TrySpawn(worldPosition, out instance);
            return false;
        }

        protected override T CreateInternal(SceneObject newParent)
        {
            using var timing = TimeCopying(GetType().ToString());
            return World.Current.Views.Copy(prefab!, newParent);
        }
    }

    /// <summary>A pool whose instances are new objects with only a T on them.</summary>
    public class Precedural<T> : Generic<T>
        where T : Component, new()
    {
        protected override T CreateInternal(SceneObject parent) => new SceneObject(typeof(T).Name, parent).Add<T>();
    }

    public class PreceduralWithLimits<T> : GenericWithLimit<T>
        where T : Component, new()
    {
        protected override T CreateInternal(SceneObject parent) => new SceneObject(typeof(T).Name, parent).Add<T>();
    }
}
