using System.Threading;

namespace Tarnwick.Codec.Tagged;

/// <summary>Keeps the tagged subclasses of each base class. All games of a process share it, since classes never change.</summary>
public static partial class TaggedTypes
{
    internal static readonly Lock Guard = new();

    private static readonly Dictionary<Type, DerrivedList> _configs = [];

    /// <summary>The number of registrations so far.</summary>
    public static int Version { get; private set; }

    public static void RegisterType(DerrivedList list, Type type)
    {
        lock (Guard)
        {
            _configs[type] = list;
            Version++;
        }
    }

    /// <summary>Returns the tagged subclasses of a class, or null if its objects have no tags.</summary>
    public static DerrivedList? TryGetOrCreate(Type type)
    {
        if (!typeof(IGotClassTag).IsAssignableFrom(type))
            return null;
        lock (Guard)
        {
            if (!_configs.TryGetValue(type, out var list))
                RegisterType(list = new(type), type);
            return list;
        }
    }

    /// <summary>The tag by which Cfg texts refer to this class. Subclasses don't inherit it.</summary>
    [AttributeUsage(AttributeTargets.Class, Inherited = false)]
    public sealed class Tag(string tag, string? displayName = null, bool allowDuplicates = true) : Attribute
    {
        public string tag { get; } = tag;

        public string displayName { get; } = displayName ?? tag;

        /// <summary>Whether a list may contain several objects of the class.</summary>
        public bool allowDuplicates { get; } = allowDuplicates;
    }
}

/// <summary>The tagged subclasses of T. They are looked up again only after a new registration.</summary>
public static class TaggedTypes<T>
{
    private static readonly Gate.Integer _versionGate = new();
    private static TaggedTypes.DerrivedList? _instance;

    public static TaggedTypes.DerrivedList? DerrivedList
    {
        get
        {
            lock (TaggedTypes.Guard)
                return _versionGate.TryChange(TaggedTypes.Version) ? _instance = TaggedTypes.TryGetOrCreate(typeof(T)) : _instance;
        }
    }
}
