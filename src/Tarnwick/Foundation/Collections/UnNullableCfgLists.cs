namespace Tarnwick.Foundation.Collections;

/// <summary>An unlimited array of lists that can be stored as Cfg text. Each list that isn't empty has its index as its tag.</summary>
public class UnNullableCfgLists<T> : UnNullableLists<T>, ICfgCustom
    where T : class, ICfg, ITAVI, new()
{
    public static int ToInt(string? text) => CfgData.ToIntInternal(text);

    public virtual void DecodeInternal(CfgData data)
    {
        Clear();
        this.DecodeTagsFrom(data);
    }

    public virtual CfgEncoder Encode() => new CfgEncoder()
        .With(GetAllObjs(out var inds).Zip(inds), static (body, pair) => body.Add_IfNotEmpty(CfgEncoder.TextOf(pair.Second), pair.First));

    public virtual void DecodeTag(string key, CfgData data)
    {
        data.ToList(out List<T> list);
        Set(ToInt(key), list);
    }
}
