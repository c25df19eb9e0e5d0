/*
 * Draws number and text fields whose typed content is held in the shared State until it is
 * committed, and only then written to the caller's variable. Each call takes a position from a
 * counter in the state, compares it with that of the pending edit, together with the page or the
 * hash of the text, and shows either the pending content or the caller's value. The fields must
 * therefore be drawn in the same order from one draw to the next. The float and double overloads
 * share DelayedFraction, while int and string have bodies of their own.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Tarnwick.Inspector;

// Draws fields that change their value only when Return is pressed. In the whole toolkit, one edit of each kind can be pending. It is
// identified by its page and its position there. Leaving the field doesn't apply the edit.
public static partial class tavi
{
    private static bool IsReturnDown => Gui.WentDown(Key.Return);

    /// <summary>
    /// A nested page takes precedence over the inspected target. Without a current indexer the
    /// header is -1.
    /// </summary>
    private static DrawnPage PageNow =>
        new(Own.nestedPage ?? TaviEditorOnly.inspectedTarget, Own.CurrentIndexer, Own.CurrentIndexer?._currentIndex ?? -1);

    /// <summary>
    /// A width of zero or less, such as the default -1, selects the standard width.
    /// </summary>
    public static ChangesToken EditDelayed(ref int val, int width = -1)
    {
        var (state, page, here) = (Own, PageNow, Own._elementIndex++);
        // This is read before the field is drawn, so typing that begins in this call can be
        // committed by a later call at the earliest.
        var isPending = state.editedIntegerIndex == here && state.editedIntegerPage == page;
        var shown = isPending ? state.editedInteger : val;
        if (NumberField(ref shown, width > 0 ? width : PLAYTIME_GUI_WIDTH, out _))
            (state.editedInteger, state.editedIntegerIndex, state.editedIntegerPage) = (shown, here, page);
        // On commit val takes the typed number, and the index goes back to -1 so that the next
        // draw shows val again.
        if (!isPending || !IsReturnDown)
            return ChangesToken.False;
        (val, state.editedIntegerIndex) = (shown, -1);
        return Committed();
    }

    public static ChangesToken EditDelayed(this TextLabel label, ref int val) => label.EditDelayed(ref val, -1);

    public static ChangesToken EditDelayed(this TextLabel label, ref int val, int valueWidth) =>
        WriteWithEnterHint(label).Then(EditDelayed(ref val, valueWidth));

    public static ChangesToken EditDelayed(ref float val) => EditDelayed(ref val, TextFieldWidth);

    public static ChangesToken EditDelayed(ref float val, int width) =>
        DelayedFraction(ref val, width, ref Own.editedFloat, ref Own.editedFloatIndex, ref Own.editedFloatPage);

    public static ChangesToken EditDelayed(this TextLabel label, ref float val) => label.Write().Then(EditDelayed(ref val));

    public static ChangesToken EditDelayed(ref double val) => EditDelayed(ref val, TextFieldWidth);

    public static ChangesToken EditDelayed(ref double val, int width) =>
        DelayedFraction(ref val, width, ref Own.editedDouble, ref Own.editedDoubleIndex, ref Own.editedDoublePage, offersDone: true);

    public static ChangesToken EditDelayed(this TextLabel label, ref double val) => label.Write().Then(EditDelayed(ref val));

    public static ChangesToken EditDelayed(this TextLabel label, ref double val, int valueWidth) =>
        label.Write().Then(EditDelayed(ref val, valueWidth));

    public static ChangesToken EditDelayed([AllowNull] ref string val) => EditDelayed(ref val, TextFieldWidth);

    public static ChangesToken EditDelayed([AllowNull] ref string val, int width)
    {
        // Null is replaced in the caller's variable, because the hash below needs a text.
        val ??= "";
        if (LengthIsTooLong(ref val))
            return ChangesToken.False;

        // The position distinguishes fields with the same text, and the text distinguishes pages with a field at the same position.
        var (state, here, hash) = (Own, Own.delayedTextIndex++, val.GetHashCode().ToString(CultureInfo.InvariantCulture));
        // The hash is that of the caller's text, not of the typed one, so it stays the same during
        // typing. If other code changes val meanwhile, the hash no longer matches and the field
        // shows the new val.
        var isPending = state.editedHash == hash && state.editedTextIndex == here;
        var shown = isPending ? state.editedText : val;
        if (TextField(ref shown, width))
            (state.editedText, state.editedHash, state.editedTextIndex) = (shown, hash, here);
        // On commit the hash becomes "dummy", which can't equal a hash written in digits, so
        // nothing is pending afterwards.
        if (!isPending || !IsReturnDown)
            return ChangesToken.False;
        (val, state.editedHash) = (shown, "dummy");
        return Committed();
    }

    public static ChangesToken EditDelayed(this TextLabel label, [AllowNull] ref string val) => label.EditDelayed(ref val, TextFieldWidth);

    public static ChangesToken EditDelayed(this TextLabel label, [AllowNull] ref string val, int valueWidth) =>
        WriteWithEnterHint(label).Then(EditDelayed(ref val, valueWidth));

    /// <summary>
    /// The with expression changes a copy, so the caller's own label keeps its hint.
    /// </summary>
    private static TextToken WriteWithEnterHint(TextLabel label) =>
        (label with { FallbackHint = static () => Msg.EditDelayed_HitEnter.GetText() }).Write();

    /// <summary>
    /// The edit is held as text, so that unfinished input such as "1." survives until the next
    /// draw. The ref parameters point to the state's fields for one type, so a float edit and a
    /// double edit can be pending side by side.
    /// </summary>
    private static ChangesToken DelayedFraction<T>(
        ref T val, int width, ref string? edited, ref int editedIndex, ref DrawnPage editedPage, bool offersDone = false)
        where T : struct, INumber<T>
    {
        var (page, here, current) = (PageNow, Own._elementIndex++, NumberText(val));
        var isPending = editedIndex == here && editedPage == page;
        var shown = isPending ? edited : current;
        if (!LengthIsTooLong(ref shown) && TextField(ref shown, width > 0 ? width : TextFieldWidth))
            (edited, editedIndex, editedPage) = (shown, here, page);
        // The Done icon is drawn only for a pending edit whose text differs from the current
        // number, and Return commits without it.
        if (!isPending || !(IsReturnDown || (offersDone && edited != current && Icon.Done.Click())))
            return ChangesToken.False;
        // Text that can't be read as a number leaves val as it was. The edit still ends and is
        // reported as a change.
        if (TryReadNumber(edited, out T typed))
            val = typed;
        editedIndex = -1;
        return Committed();
    }

    /// <summary>Reports a change. The flag of the controls is set too, because lists use it to find changed rows.</summary>
    private static ChangesToken Committed()
    {
        Gui.Changed = true;
        return SetChangedTrue_Internal();
    }

    /// <summary>Identifies a page: its object, and the header below which it is drawn.</summary>
    internal readonly record struct DrawnPage(object? Target, EnterExitContext? Context, int Header);

    internal sealed partial class State
    {
        public int editedInteger;
        /// <summary>
        /// -1 means that no edit is pending, as in the other index fields.
        /// </summary>
        public int editedIntegerIndex = -1;
        public DrawnPage editedIntegerPage;
        public string? editedFloat;
        public int editedFloatIndex = -1;
        public DrawnPage editedFloatPage;
        public string? editedDouble;
        public int editedDoubleIndex = -1;
        public DrawnPage editedDoublePage;
        public string? editedText;
        public string editedHash = "";
        public int editedTextIndex = -1;

        /// <summary>The number of delayed text fields drawn so far on the current page.</summary>
        public int delayedTextIndex;
    }
}
