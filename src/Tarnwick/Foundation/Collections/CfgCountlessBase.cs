namespace Tarnwick.Foundation.Collections;

/// <summary>An endless array with a text form: its indexes as one list, what stands there as another.</summary>
public abstract class CfgCountlessBase : CountlessBase, ICfgCustom, ICanBeDefaultCfg
{
    protected const string IndexesTag = "inds";
    protected const string ValuesTag = "vals";
    protected const string LastTag = "last";

    /// <summary>The tree is asked, since the count is whatever the last text said.</summary>
    public override bool IsDefault => IsRootEmpty;

    /// <summary>Replaces all that is stored.</summary>
    public virtual void DecodeInternal(CfgData data)
    {
        Clear();
        this.DecodeTagsFrom(data);
    }

    public abstract CfgEncoder Encode();

    public abstract void DecodeTag(string key, CfgData data);
}
