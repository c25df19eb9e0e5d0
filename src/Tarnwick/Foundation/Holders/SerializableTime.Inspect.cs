/*
 * Draws the interval's progress and duration, with buttons that restart it or move its start back.
 */
namespace Tarnwick.Foundation.Holders;

public sealed partial class SerializableTimeInterval : ITAVI
{
    public void Inspect()
    {
        // The cast truncates: 20 of 30 seconds shows 66.
        TwGeneral.F("Progress: {0}", (int)(FractionPassed * 100)).TaviLabel().Nl();
        "Duration (sec)".TaviLabel(110).Edit(ref _durationInsSeconds).Nl();
        "Start".TaviLabel().Click(() => Start(Duration));
        "Skip 30 sec".TaviLabel().Click(() => SkipSeconds(30)).Nl();
    }
}
