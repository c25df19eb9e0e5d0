namespace Tarnwick.Codec;

/// <summary>Copies the state of encodable objects, and loads it from files.</summary>
public static partial class ICfgExtensions
{
    /// <summary>The data that a developer has copied last.</summary>
    public static string? copyBufferValue
    {
        get => Copied.Value;
        set => Copied.Value = value;
    }

    public static string? copyBufferTag
    {
        get => Copied.Tag;
        set => Copied.Tag = value;
    }

    private static CopyBuffer Copied => World.Current.Slot<CopyBuffer>();

    /// <summary>Returns the subclasses that this class itself lists in its attribute, or null.</summary>
    public static List<Type>? TryGetDerivedClasses(this Type type) =>
        TwGeneral.TryGetClassAttribute<DerivedListAttribute>(type)?.derivedTypes is { Count: > 0 } types ? types : null;

    public static void TryCopyIcfg(object? from, object? into)
    {
        if (!ReferenceEquals(from, into) && from is ICfg source && into is ICfg target && source.Encode() is { } text)
            target.Decode(text.CfgData);
    }

    /// <summary>Reads a text that ships with the game into the object, or into a new one if it is null.</summary>
    public static T LoadFromResources<T>(this T? s, string subFolder, string file)
        where T : ICfg, new()
    {
        ICfg target = s ?? new T();
        target.TryDecode(new(TwFile.Load.FromResources(subFolder, file, asBytes: true)));
        return (T)target;
    }

    private sealed class CopyBuffer
    {
        public string? Value { get; set; }

        public string? Tag { get; set; }
    }
}
