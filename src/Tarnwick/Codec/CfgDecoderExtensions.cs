namespace Tarnwick.Codec;

/// <summary>Lets an object read a whole text.</summary>
public static class CfgDecoderExtensions
{
    /// <summary>The object that is reading a whole text by itself at the moment.</summary>
    [ThreadStatic]
    private static ICfgCustom? _loopSafe;

    /// <summary>For texts that the game wrote itself: a damaged one ends in an exception. Others take <see cref="TryDecode"/>.</summary>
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
    /// For texts from a file or the clipboard. What is wrong with one is logged, and the object gets back what it had written
    /// just before.
    /// </summary>
    public static bool TryDecode(this ICfg obj, CfgData data)
    {
        var before = obj.Encode()?.CfgData ?? default;
        try
        {
            // Damage on the outside shows before anything is touched.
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

    /// <summary>How an object that reads its text by itself gets the entries one by one.</summary>
    public static void DecodeTagsFrom(this ICfgCustom obj, CfgData data)
    {
        if (!data.IsEmpty)
            new CfgDecoder(data).DecodeTagsFor(obj);
    }

    /// <summary>A new object of a class, with as much of the source's state as it understands.</summary>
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
