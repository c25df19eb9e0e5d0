/*
 * Draws one editable row per stored preference, starting from GetValue and handing SetValue over
 * to store edits, which writes to the preferences and marks the value as set.
 */
namespace Tarnwick.Foundation.Holders;

public static partial class PlayerPrefValue
{
    public sealed partial class Int : ITAVI
    {
        public void Inspect() => tavi.Through(GetValue(), SetValue, (ref value) => Key.TaviLabel().Edit(ref value)).Nl();
    }

    public sealed partial class Float : ITAVI
    {
        public void Inspect() => tavi.Through(GetValue(), SetValue, (ref value) => Key.TaviLabel().Edit(ref value)).Nl();
    }

    public sealed partial class String : ITAVI
    {
        public void Inspect() => tavi.Through(GetValue(), SetValue, (ref value) => Key.TaviLabel().Edit(ref value)).Nl();
    }

    public sealed partial class Bool : ITAVI
    {
        /// <summary>
        /// Edited as a bool; SaveValue turns it into 1 or 0.
        /// </summary>
        public void Inspect() => tavi.Through(GetValue(), SetValue, (ref value) => Key.TaviLabel().ToggleIcon(ref value)).Nl();
    }
}
