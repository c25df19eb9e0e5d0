using System.Threading;

namespace Tarnwick.Codec.Tagged;

/// <summary>
/// For each base class, which subclass carries which tag. Classes are the same in all games of a process, and so is this.
/// </summary>
public static partial class TaggedTypes
{
    internal static readonly Lock Guard = new();

    private static readonly Dictionary<Type, DerrivedList> _configs = [];

    /// <summary>Grows with every registration.</summary>
    public static int Version { get; private set; }

    public static void RegisterType(DerrivedList list, Type type)
    {
        lock (Guard)
        {
            _configs[type] = list;
            Version++;
        }
    }

    /// <summary>Null for a class whose objects have no tag.</summary>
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

    /// <summary>Lets texts ask for this very class; its subclasses need tags of their own.</summary>
    [AttributeUsage(AttributeTargets.Class, Inherited = false)]
    public sealed class Tag(string tag, string? displayName = null, bool allowDuplicates = true) : Attribute
    {
        public string tag { get; } = tag;

        public string displayName { get; } = displayName ?? tag;

        /// <summary>A list may hold several objects of the class.</summary>
        public bool allowDuplicates { get; } = allowDuplicates;
    }
}

/// <summary>The tagged subclasses of T, asked for anew only when the registry has changed.</summary>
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
