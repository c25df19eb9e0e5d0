/*
 * Shows which value slowed the group down last and how often Reset has begun a frame, as a page or
 * as a list row.
 */
namespace Tarnwick.Codec.Lerps;

public sealed partial class LerpData : ITAVI, ITAVI_ListInspect
{
    public void Inspect()
    {
        "Slowest:".TaviLabel(70).Write_ForCopy(dominantParameter).Nl();
        TwGeneral.F("Updates: {0}", _resets).TaviLabel().Nl();
    }

    public void InspectInList(ref int edited, int index)
    {
        TwGeneral.F("Lerp DP: {0} [{1}]", dominantParameter, _resets).TaviLabel().Write();
        // Clears only the statistics; the portion of the current frame stays.
        if (Icon.Refresh.Click("Reset stats"))
            (_resets, dominantParameter) = (0, "None");
        tavi.ClickEnter(ref edited, index);
    }
}
