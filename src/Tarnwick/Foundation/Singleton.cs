namespace Tarnwick.Foundation;

/// <summary>
/// The registry from a type to the one object that serves the running game as that type. Looking up is cheap enough for
/// every frame: a type's service is resolved anew only after something has registered.
/// </summary>
public static partial class Singleton
{
    /// <summary>The service, or null. A service that was removed is still given until anything registers.</summary>
    public static T? Get<T>()
        where T : class => SingletonGeneric<T>.Instance;

    /// <summary>All services that stand under T, a class derived from it or one that implements it.</summary>
    public static IReadOnlyList<T> GetAll<T>()
        where T : class => CollectionSingleton<T>.Instances;

    public static bool Try<T>(Action<T> onFound, bool logOnServiceMissing = true)
        where T : class => Try(onFound, null, logOnServiceMissing);

    /// <summary>
    /// Runs one of the two actions. The second also runs after the first has failed; errors of both end in the log.
    /// </summary>
    public static bool Try<T>(Action<T> onFound, Action? onFailed, bool logOnServiceMissing = false)
        where T : class
    {
        var service = Get<T>();
        if (!TwEngine.IsNullOrDestroyed_Obj(service))
        {
            if (TryRun(() => onFound(service), $"using the service {typeof(T).Name}"))
                return true;
        }
        else if (logOnServiceMissing)
        {
            TwLog.ChillLogger.LogErrorOnce(() => TwGeneral.F("Service {0} is missing", typeof(T)), "SngMsng" + typeof(T).FullName);
        }

        if (onFailed is not null)
            TryRun(onFailed, $"doing without the service {typeof(T).Name}");
        return false;
    }

    /// <summary>What the getter reads from the service, or the default when there is no service or the getter fails.</summary>
    public static TValue? TryGetValue<T, TValue>(
        Func<T, TValue> valueGetter, TValue? defaultValue = default, bool logOnServiceMissing = true)
        where T : class
    {
        var result = defaultValue;
        Try<T>(service => result = valueGetter(service), logOnServiceMissing);
        return result;
    }

    private static bool TryRun(Action action, string doing, object? context = null)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e, doing, context);
            return false;
        }
    }

    /// <summary>A service with a place of its own on the developer page.</summary>
    public interface ITwSingleton
    {
        string InspectedCategory { get; }
    }

    /// <summary>A service that takes its time to load, and can say how far it is.</summary>
    public interface ILoadingProgressForInspector
    {
        bool IsLoading(ref string state, ref float progress01);
    }

    /// <summary>Headings of the developer page.</summary>
    public static class Categories
    {
        public const string DEFAULT = "Other";
        public const string SCENE_MGMT = "Scene";
        public const string RENDERING = "Rendering";
        public const string TEST = "Test";
        public const string GAME_LOGIC = "Game Logic";
        public const string POOL = "Pools";

        /// <summary>Listed at the top, outside any category.</summary>
        public const string ROOT = "";
    }

    /// <summary>The registry itself.</summary>
    public static partial class Collector
    {
        /// <summary>Grows with every registration, never with a removal.</summary>
        public static int Version => Current.Version;

        private static Registry Current => World.Current.Slot<Registry>();

        /// <summary>Puts a service under a key, in place of whatever stood there.</summary>
        public static void RegisterService(object service, Type key)
        {
            Current.Services[key] = service;
            Current.Version++;
        }

        public static void RegisterService<T>(T service)
            where T : class => RegisterService(service, typeof(T));

        public static object? Get(Type key) => Current.Services.GetValueOrDefault(key);

        public static void TryRemove(object service) => TryRemove(service, service.GetType());

        /// <summary>Removes a service, unless another one has taken its place.</summary>
        public static void TryRemove(object service, Type key)
        {
            if (Equals(Get(key), service))
                Current.Services.Remove(key);
        }

        public static List<T> GetAll<T>()
            where T : class => [.. Current.Services.Where(pair => typeof(T).IsAssignableFrom(pair.Key)).Select(pair => (T)pair.Value)];

        private sealed class Registry
        {
            public Dictionary<Type, object> Services { get; } = [];

            public int Version { get; set; }
        }
    }

    /// <summary>Remembers the service of one type.</summary>
    public static class SingletonGeneric<T>
        where T : class
    {
        public static T? Instance
        {
            get
            {
                var cache = World.Current.Slot<Cache>();
                if (cache.Gate.TryChange(Collector.Version))
                    cache.Instance = (T?)Collector.Get(typeof(T));
                return cache.Instance;
            }

            set
            {
                World.Current.Slot<Cache>().Instance = value;
                if (value is not null)
                    Collector.RegisterService(value);
            }
        }

        private sealed class Cache
        {
            public Gate.Integer Gate { get; } = new();

            public T? Instance { get; set; }
        }
    }

    /// <summary>Remembers all services of one type.</summary>
    public static class CollectionSingleton<T>
        where T : class
    {
        public static IReadOnlyList<T> Instances
        {
            get
            {
                var cache = World.Current.Slot<Cache>();
                if (cache.Gate.TryChange(Collector.Version))
                    cache.Instances = Collector.GetAll<T>();
                return cache.Instances;
            }
        }

        private sealed class Cache
        {
            public Gate.Integer Gate { get; } = new();

            public List<T> Instances { get; set; } = [];
        }
    }

    /// <summary>A plain object that serves under its own class from its creation on.</summary>
    public abstract class ClassBase : ITwSingleton
    {
        protected ClassBase() => Collector.RegisterService(this, GetType());

        public virtual string InspectedCategory => Categories.DEFAULT;

        public string NameForDisplayTAVI() => TwGeneral.AddSpacesInsteadOfCapitals(TwGeneral.SimplifyTypeName(GetType().FullName));
    }
}
