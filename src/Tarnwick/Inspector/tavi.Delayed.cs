using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Tarnwick.Inspector;

// Fields that keep what is typed to themselves until Return is pressed. One edit of each kind can be pending in the whole
// toolkit; it is known by its page and its place on it, and leaving the field doesn't commit it.
public static partial class tavi
{
    private static bool IsReturnDown => Gui.WentDown(Key.Return);

    private static DrawnPage PageNow =>
        new(Own.nestedPage ?? TaviEditorOnly.inspectedTarget, Own.CurrentIndexer, Own.CurrentIndexer?._currentIndex ?? -1);

    public static ChangesToken EditDelayed(ref int val, int width = -1)
    {
        var (state, page, here) = (Own, PageNow, Own._elementIndex++);
        var isPending = state.editedIntegerIndex == here && state.editedIntegerPage == page;
        var shown = isPending ? state.editedInteger : val;
        if (NumberField(ref shown, width > 0 ? width : PLAYTIME_GUI_WIDTH, out _))
            (state.editedInteger, state.editedIntegerIndex, state.editedIntegerPage) = (shown, here, page);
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
        val ??= "";
        if (LengthIsTooLong(ref val))
            return ChangesToken.False;

        // The place tells two fields with the same text apart, the text two pages with a field in the same place.
        var (state, here, hash) = (Own, Own.delayedTextIndex++, val.GetHashCode().ToString(CultureInfo.InvariantCulture));
        var isPending = state.editedHash == hash && state.editedTextIndex == here;
        var shown = isPending ? state.editedText : val;
        if (TextField(ref shown, width))
            (state.editedText, state.editedHash, state.editedTextIndex) = (shown, hash, here);
        if (!isPending || !IsReturnDown)
            return ChangesToken.False;
        (val, state.editedHash) = (shown, "dummy");
        return Committed();
    }

    public static ChangesToken EditDelayed(this TextLabel label, [AllowNull] ref string val) => label.EditDelayed(ref val, TextFieldWidth);

    public static ChangesToken EditDelayed(this TextLabel label, [AllowNull] ref string val, int valueWidth) =>
        WriteWithEnterHint(label).Then(EditDelayed(ref val, valueWidth));

    private static TextToken WriteWithEnterHint(TextLabel label) =>
        (label with { FallbackHint = static () => Msg.EditDelayed_HitEnter.GetText() }).Write();

    private static ChangesToken DelayedFraction<T>(
        ref T val, int width, ref string? edited, ref int editedIndex, ref DrawnPage editedPage, bool offersDone = false)
        where T : struct, INumber<T>
    {
        var (page, here, current) = (PageNow, Own._elementIndex++, NumberText(val));
        var isPending = editedIndex == here && editedPage == page;
        var shown = isPending ? edited : current;
        if (!LengthIsTooLong(ref shown) && TextField(ref shown, width > 0 ? width : TextFieldWidth))
            (edited, editedIndex, editedPage) = (shown, here, page);
        if (!isPending || !(IsReturnDown || (offersDone && edited != current && Icon.Done.Click())))
            return ChangesToken.False;
        if (TryReadNumber(edited, out T typed))
            val = typed;
        editedIndex = -1;
        return Committed();
    }

    /// <summary>Lists ask the controls' own flag whether a row has changed, so that is raised, too.</summary>
    private static ChangesToken Committed()
    {
        Gui.Changed = true;
        return SetChangedTrue_Internal();
    }

    /// <summary>What is being drawn: an object, below one of the headers of its page.</summary>
    internal readonly record struct DrawnPage(object? Target, EnterExitContext? Context, int Header);

    internal sealed partial class State
    {
        public int editedInteger;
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

        /// <summary>Counts the delayed text fields of the page that is being drawn.</summary>
        public int delayedTextIndex;
    }
}
