namespace Tarnwick.Codec;

// Reads objects and collections of them. A text can't name any class: it only selects one of those that the caller allows.
public partial struct CfgData
{
    public readonly T Decode<T>()
        where T : ICfg, new()
    {
        var made = new T();
        DecodeOverride(ref made);
        return made;
    }

    public readonly void Decode<T>(ref T? val)
        where T : ICfg, new() => val = Decode<T>();

    public readonly T Decode<T>(Type childType)
        where T : ICfg
    {
        var made = (T)Activator.CreateInstance(childType)!;
        DecodeOverride(ref made);
        return made;
    }

    /// <summary>Reads into an existing object. Values that the text doesn't mention stay as they are.</summary>
    public readonly void DecodeOverride<T>(ref T obj)
        where T : ICfg
    {
        if (obj is not ICfgCustom custom)
        {
            new CfgDecoder(this).DecodeTagsFor(ref obj);
            return;
        }

        using var level = CfgDecoder.GoDeeper();
        custom.DecodeInternal(this);
        obj = (T)custom;
    }

    /// <summary>Reads an object of the class with this tag. Returns null if no class has it.</summary>
    public readonly T? Decode<T>(string tag, TaggedTypes.DerrivedList tps)
        where T : ICfg => tag != CfgEncoder.NullTag && tps.TaggedTypes.TryGetValue(tag, out var type) ? Decode<T>(type) : default;

    /// <summary>Reads an object of the class at the position that the tag gives. Elements of a plain list are of the first class.</summary>
    public readonly T? Decode<T>(string tag, List<Type> types)
        where T : ICfg
    {
        if (tag == CfgEncoder.ListElementTag)
            return Decode<T>(types[0]);
        return TwGeneral.TryGet(types, ToIntFromTextSafe(tag, -1)) is { } type ? Decode<T>(type) : default;
    }

    /// <summary>Reads a single object that is stored under the tag of its class.</summary>
    public readonly void Decode<T>(ref T? val, TaggedTypes.DerrivedList typeList)
        where T : IGotClassTag, ICfg
    {
        val = default;
        var decoder = new CfgDecoder(this);
        if (decoder.GetNextTag() is { } tag)
            val = decoder.GetData().Decode<T>(tag, typeList);
    }

    /// <summary>Reads a list. Elements that were null become new objects.</summary>
    public readonly void ToList<T>(out List<T> list)
        where T : ICfg, new() => list = Elements(static (_, data) => data.Decode<T>());

    public readonly void ToList<T>(out List<T?> list, TaggedTypes.DerrivedList tps)
        where T : ICfg => list = Elements((tag, data) => data.Decode<T>(tag, tps));

    public readonly void ToList_Derrived<T>(out List<T?> list)
        where T : ICfg
    {
        list = [];
        if (typeof(T).TryGetDerivedClasses() is { } types)
            list = Elements((tag, data) => data.Decode<T>(tag, types));
        else
            Log.Error(TwGeneral.F("{0} doesn't have Derrived classes", typeof(T)));
    }

    public readonly void Decode_ListOfList<T>(out List<List<T>> lists)
        where T : ICfg, new() => lists = ReadAll(static inner => inner.Elements(static (_, data) => data.Decode<T>()));

    public readonly void ToDictionary<T>(out T dic)
        where T : IDictionary<string, CfgData>, new()
    {
        dic = new();
        foreach (var (tag, data) in Entries())
            dic.Add(tag, data);
    }

    public readonly void ToDictionary<T>(out Dictionary<string, T> dic)
        where T : class, ICfg, new()
    {
        dic = [];
        foreach (var (tag, data) in Entries())
        {
            var value = new T();
            value.Decode(data);
            dic.Add(tag, value);
        }
    }

    /// <summary>Reads each entry into the list element at the same position. The length of the list stays as it is.</summary>
    public readonly void TryToListElements<T>(List<T> list)
        where T : class, ICfg
    {
        foreach (var (place, (tag, data)) in Entries().Index())
        {
            if (tag != ListMetaTag && place < list.Count)
                list[place].Decode(data);
        }
    }

    private readonly List<T> Elements<T>(Func<string, CfgData, T> read)
    {
        var list = new List<T>();
        ToDelegate(Take);
        return list;

        void Take(string tag, CfgData data)
        {
            if (tag == ListTag)
                data.ToDelegate(Take);
            else if (tag != ListMetaTag)
                list.Add(read(tag, data));
        }
    }
}
