/*
 * Draws an integer as a field while it is set by hand, otherwise as the caller's fallback with a
 * button that starts from it.
 */
namespace Tarnwick.Foundation.Holders;

public static partial class Fallback
{
    public sealed partial class Int
    {
        public void Inspect(string label, int fallbackValue)
        {
            if (IsSet)
            {
                Icon.Close.Click("Switch to default value").OnChanged(() => IsSet = false);
                // Reads the field because the button above may just have cleared IsSet, and the
                // property's getter would then log.
                tavi.Through(manualValue, value => ManualValue = value, (ref value) => label.TaviLabel(70).Edit(ref value, valueWidth: 60));
            }
            else
            {
                Icon.Edit.Click("Input value manually").OnChanged(() => ManualValue = fallbackValue);
                TwGeneral.F("{0}: {1}", label, fallbackValue).TaviLabel().Write();
            }
        }
    }
}
