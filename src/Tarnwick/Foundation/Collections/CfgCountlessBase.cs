namespace Tarnwick.Foundation.Collections;

/// <summary>An unlimited array that can be stored as Cfg text: a list of the indexes, followed by a list of the values.</summary>
public abstract class CfgCountlessBase : CountlessBase, ICfgCustom, ICanBeDefaultCfg
{
    protected const string IndexesTag = "inds";
    protected const string ValuesTag = "vals";
    protected const string LastTag = "last";

    /// <summary>Whether nothing is stored. This checks the tree, because the count may come from a text that was read.</summary>
    public override bool IsDefault => IsRootEmpty;

    /// <summary>Replaces all values by those in the text.</summary>
    public virtual void DecodeInternal(CfgData data)
    {
        Clear();
        this.DecodeTagsFrom(data);
    }

    public abstract CfgEncoder Encode();

    public abstract void DecodeTag(string key, CfgData data);
}
