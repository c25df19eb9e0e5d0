namespace Tarnwick.Codec;

/// <summary>Lets objects read whole Cfg texts.</summary>
public static class CfgDecoderExtensions
{
    /// <summary>The object whose own code is reading a whole text at the moment.</summary>
    [ThreadStatic]
    private static ICfgCustom? _loopSafe;

    /// <summary>
    /// Reads a text that the game itself has written. Throws if it is damaged. For other texts, use <see cref="TryDecode"/>.
    /// </summary>
    public static void Decode(this ICfgDecode? obj, CfgData data)
    {
        if (obj is ICfgCustom custom && !ReferenceEquals(custom, _loopSafe))
        {
            DecodeWhole(custom, data);
            return;
        }

        new CfgDecoder(data).DecodeTagsFor(obj);
        if (obj is ICfgCustom)
            Log.Error("Decode Full is probably calld from Decode Custom call");
    }

    public static void Decode(this ICfgDecode? obj, Configuration? cfg) => obj.Decode(cfg?.data ?? default);

    /// <summary>
    /// Reads a text from a file or the clipboard. If it is damaged, this is logged, the object gets its former state back, and false is
    /// returned.
    /// </summary>
    public static bool TryDecode(this ICfg obj, CfgData data)
    {
        var before = obj.Encode()?.CfgData ?? default;
        try
        {
            // A first pass finds damage in the outermost entries before the object is changed.
            data.ToDelegate(static (_, _) => { });
            obj.Decode(data);
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e, $"reading a Cfg text into {obj.GetType().Name}");
            obj.Decode(before);
            return false;
        }
    }

    /// <summary>Passes the entries of a text to the object one by one. For use in <see cref="ICfgCustom.DecodeInternal"/>.</summary>
    public static void DecodeTagsFrom(this ICfgCustom obj, CfgData data)
    {
        if (!data.IsEmpty)
            new CfgDecoder(data).DecodeTagsFor(obj);
    }

    /// <summary>Creates an object of a class and copies as much of the source's state as the class can read.</summary>
    public static T TryDecodeInto<T>(this ICfg? source, Type childType)
    {
        var made = (T)Activator.CreateInstance(childType)!;
        if (!childType.IsValueType)
            ICfgExtensions.TryCopyIcfg(source, made);
        return made;
    }

    private static void DecodeWhole(ICfgCustom custom, CfgData data)
    {
        using var level = CfgDecoder.GoDeeper();
        var outer = _loopSafe;
        _loopSafe = custom;
        try
        {
            custom.DecodeInternal(data);
        }
        finally
        {
            _loopSafe = outer;
        }
    }
}
