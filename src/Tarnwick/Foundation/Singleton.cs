namespace Tarnwick.Foundation;

/// <summary>
/// Finds the services of the running game by their type. This is fast enough for every frame, as results are kept until a new service is
/// registered.
/// </summary>
public static partial class Singleton
{
    /// <summary>Returns the service, or null. A removed service may still be returned until another one is registered.</summary>
    public static T? Get<T>()
        where T : class => SingletonGeneric<T>.Instance;

    /// <summary>Returns all services that are a T.</summary>
    public static IReadOnlyList<T> GetAll<T>()
        where T : class => CollectionSingleton<T>.Instances;

    public static bool Try<T>(Action<T> onFound, bool logOnServiceMissing = true)
        where T : class => Try(onFound, null, logOnServiceMissing);

    /// <summary>
    /// Calls the first action with the service. If that is missing or the action fails, the second action is called. Errors of both are
    /// logged.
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

    /// <summary>Returns a value from the service, or the default value if the service is missing or the getter fails.</summary>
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

    /// <summary>A service with its own entry on the developer page.</summary>
    public interface ITwSingleton
    {
        string InspectedCategory { get; }
    }

    /// <summary>A service that needs time to load and can report its progress.</summary>
    public interface ILoadingProgressForInspector
    {
        bool IsLoading(ref string state, ref float progress01);
    }

    /// <summary>The categories on the developer page.</summary>
    public static class Categories
    {
        public const string DEFAULT = "Other";
        public const string SCENE_MGMT = "Scene";
        public const string RENDERING = "Rendering";
        public const string TEST = "Test";
        public const string GAME_LOGIC = "Game Logic";
        public const string POOL = "Pools";

        /// <summary>Services in this category are listed at the top.</summary>
        public const string ROOT = "";
    }

    /// <summary>Registers and removes services.</summary>
    public static partial class Collector
    {
        /// <summary>The number of registrations so far. Removals don't change it.</summary>
        public static int Version => Current.Version;

        private static Registry Current => World.Current.Slot<Registry>();

        /// <summary>Registers a service under a type. It replaces the previous one.</summary>
        public static void RegisterService(object service, Type key)
        {
            Current.Services[key] = service;
            Current.Version++;
        }

        public static void RegisterService<T>(T service)
            where T : class => RegisterService(service, typeof(T));

        public static object? Get(Type key) => Current.Services.GetValueOrDefault(key);

        public static void TryRemove(object service) => TryRemove(service, service.GetType());

        /// <summary>Removes a service, unless another one has replaced it.</summary>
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

    /// <summary>Keeps the result for the service of a type.</summary>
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

    /// <summary>Keeps the results for all services of a type.</summary>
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

    /// <summary>The base for services that aren't components. They are registered when they are created.</summary>
    public abstract class ClassBase : ITwSingleton
    {
        protected ClassBase() => Collector.RegisterService(this, GetType());

        public virtual string InspectedCategory => Categories.DEFAULT;

        public string NameForDisplayTAVI() => TwGeneral.AddSpacesInsteadOfCapitals(TwGeneral.SimplifyTypeName(GetType().FullName));
    }
}
