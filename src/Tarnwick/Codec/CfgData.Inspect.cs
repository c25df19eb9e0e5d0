/*
 * Offers copy and paste for the value, and writes its length unless it is null.
 */
namespace Tarnwick.Codec;

public partial struct CfgData : ITAVI
{
    public void Inspect()
    {
        tavi.CopyPaste.InspectOptionsFor(ref this);
        if (_value is not null)
            TwGeneral.F("{0} characters", _value.Length).TaviLabel().Write();
    }
}
