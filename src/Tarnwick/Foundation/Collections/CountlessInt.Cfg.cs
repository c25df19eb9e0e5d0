/*
 * Stores the numbers as two parallel lists that decoding pairs by position, so the indexes have to
 * be read before the values; _inds keeps them in between.
 */
namespace Tarnwick.Foundation.Collections;

public partial class CountlessInt
{
    /// <summary>The indexes that were read from a text and whose values are still to come.</summary>
    private List<int>? _inds;

    public override CfgEncoder Encode()
    {
        GetItAll(out var inds, out var vals);
        return new CfgEncoder().Add(IndexesTag, inds).Add(ValuesTag, vals).Add(LastTag, lastFreeIndex);
    }

    public override void DecodeTag(string key, CfgData data)
    {
        switch (key)
        {
            case IndexesTag:
                data.ToList(out _inds);
                break;
            case ValuesTag:
                data.ToList(out List<int> vals);
                // Zip stops at the shorter list, so an index without a value is ignored, and
                // without indexes nothing is set.
                foreach (var (index, value) in (_inds ?? []).Zip(vals))
                    this[index] = value;
                (_inds, count) = (null, vals.Count);
                break;
            case LastTag:
                lastFreeIndex = data.ToInt(lastFreeIndex);
                break;
        }
    }
}
