/*
 * Saves the flags as indexes instead of 32-bit words, so 33 in a text sets bit 1 of word 1.
 */
namespace Tarnwick.Foundation.Collections;

public partial class CountlessBool
{
    public override CfgEncoder Encode() => new CfgEncoder().Add(IndexesTag, GetItAll()).Add(LastTag, lastFreeIndex);

    public override void DecodeTag(string key, CfgData data)
    {
        switch (key)
        {
            case IndexesTag:
                data.ToList(out List<int> inds);
                // The setter toggles only a flag that differs, so a repeated index stays set.
                inds.ForEach(index => this[index] = true);
                count = inds.Count;
                break;
            case LastTag:
                lastFreeIndex = data.ToInt(lastFreeIndex);
                break;
        }
    }
}
