/*
 * Draws switches for bools and ints, and buttons that act only after a second click. Image and
 * label switches pass their click to Flip, which inverts the value. A confirming button first
 * stores a question under its tag and reports no change; while that question is open, the same
 * call draws the answers through ConfirmClick in place of the button. Yes and No both close the
 * question, and only Yes is returned as a change. The open question is kept per World, so a tag
 * must be the same in each pass and differ between buttons.
 */
namespace Tarnwick.Inspector;

// Draws switches, and buttons that ask for confirmation.
public static partial class tavi
{
    private const int AnswerButtonSize = 30;

    public static ChangesToken Toggle(ref bool val)
    {
        _START();
        val = Gui.CheckBox(val, new(30));
        return _END();
    }

    public static ChangesToken Toggle(this TextLabel text, ref bool val) => text.Write().Then(Toggle(ref val));

    public static ChangesToken Toggle(this Texture? img, ref bool val) => img.Draw(25, false).Then(Toggle(ref val));

    /// <summary>
    /// Any number above 0 counts as on. The value is written only when the state flips, so 5 stays
    /// 5 until it is switched off to 0, and switching on again gives 1. A value of -3 counts as off
    /// and stays -3.
    /// </summary>
    public static ChangesToken ToggleInt(ref int val)
    {
        var isOn = val > 0;
        var changed = Toggle(ref isOn);
        if (isOn != val > 0)
            val = isOn ? 1 : 0;
        return changed;
    }

    public static ChangesToken ToggleInt(this TextLabel text, ref int val) => text.Write().Then(ToggleInt(ref val));

    /// <summary>
    /// The picture is chosen before the click is handled, so a new state shows its icon from the
    /// next pass on.
    /// </summary>
    public static ChangesToken Toggle(
        ref bool val, Texture? TrueIcon, Texture? FalseIcon, string? tip, int width = defaultButtonSize, GuiStyle? style = null) =>
        Flip(ClickImage(ImageAndTip(val ? TrueIcon : FalseIcon, tip), width, style), ref val);

    public static ChangesToken Toggle(ref bool val, Icon TrueIcon, Icon FalseIcon, string? tip, int width = defaultButtonSize) =>
        Toggle(ref val, TrueIcon.GetIcon(), FalseIcon.GetIcon(), tip, width);

    public static ChangesToken Toggle(ref bool val, Icon TrueIcon, Icon FalseIcon, GuiStyle? style = null) =>
        Toggle(ref val, TrueIcon.GetIcon(), FalseIcon.GetIcon(), "", defaultButtonSize, style);

    public static ChangesToken Toggle(ref bool val, Icon TrueIcon, Icon FalseIcon, string? tip, int width, TaviGuiStyle style) =>
        Toggle(ref val, TrueIcon.GetIcon(), FalseIcon.GetIcon(), tip, width, style.Current);

    public static ChangesToken ToggleIcon(ref bool val, string? toolTip = "Toggle On/Off")
    {
        // Stays in force until the method returns, so the button has no visible body and the
        // caller's colour comes back afterwards.
        using var noBody = SetBgColorDisposable(Color.Clear);
        return Toggle(ref val, Icon.True, Icon.False, toolTip, DefaultToggleIconSize, Styles.ToggleButton);
    }

    public static ChangesToken ToggleIcon(this TextLabel label, ref bool val, bool hideTextWhenTrue = false)
    {
        var changes = ChangeTrackStart();
        ToggleIcon(ref val, label.TooltipOrLabel);
        // The icon may just have flipped the value, so the text already appears, disappears or
        // changes its style in the same pass. A click on the text flips the value as well.
        if (!val || !hideTextWhenTrue)
            Flip((label with { style = Styles.ToggleLabel(val) }).ClickLabel(), ref val);
        return changes;
    }

    public static ChangesToken ToggleIconConfirm(
        this TextLabel label, ref bool val, string confirmationTag, string? tip = null, bool hideTextWhenTrue = false)
    {
        var changes = ChangeTrackStart();
        // The block ends before the label, so the clear background applies only to the icon, or to
        // the answers that ClickConfirm draws in its place.
        using (SetBgColorDisposable(Color.Clear))
            Flip((val ? Icon.True : Icon.False).ClickConfirm(confirmationTag, tip, DefaultToggleIconSize), ref val);
        // Icon and label share one tag. While the question is open, the label would draw a second
        // pair of answers, so it is left out. After Yes the question is already closed here, and
        // the label returns with the new value.
        if (!ConfirmationDialogue.IsRequestedFor(confirmationTag) && (!val || !hideTextWhenTrue))
            Flip((label with { style = Styles.ToggleLabel(val) }).ClickLabelConfirm(confirmationTag), ref val);
        return changes;
    }

    /// <summary>Does nothing in the game. Only an authoring tool can change such settings.</summary>
    public static ChangesToken Toggle_CompileDirective(string text, string keyword) => ChangesToken.False;

    /// <inheritdoc cref="Toggle_CompileDirective(string, string)"/>
    public static ChangesToken Toggle_CompileDirective(string text, string keyword, bool expectedValue) => ChangesToken.False;

    /// <inheritdoc cref="Toggle_CompileDirective(string, string)"/>
    public static bool Toggle_DefaultInspector(object? target) => false;

    /// <summary>
    /// Draws a button that asks for confirmation, with its tooltip as the question. Returns true when the user has confirmed.
    /// </summary>
    public static ChangesToken ClickConfirm(this TextLabel label, string confirmationTag) =>
        ConfirmationDialogue.IsRequestedFor(confirmationTag)
            ? ConfirmClick()
            : Ask(label.ClickUnFocus(), confirmationTag, null, label.toolTip);

    /// <summary>
    /// Compares the tag alone. In a list, each row with this tag would show the question, so rows
    /// need the overload with an object.
    /// </summary>
    public static ChangesToken ClickConfirm(this Icon icon, string confirmationTag, string? toolTip = "", int width = defaultButtonSize) =>
        ConfirmationDialogue.IsRequestedFor(confirmationTag) ? ConfirmClick() : Ask(icon, confirmationTag, null, toolTip, width);

    /// <summary>Draws a button that asks for confirmation, for list rows with the same tag. The object identifies the row.</summary>
    public static ChangesToken ClickConfirm(
        this Icon icon, string confirmationTag, object? obj, string? toolTip = "", int width = defaultButtonSize) =>
        ConfirmationDialogue.IsRequestedFor(confirmationTag, obj) ? ConfirmClick() : Ask(icon, confirmationTag, obj, toolTip, width);

    /// <summary>
    /// The empty question makes ConfirmationText fall back to the general one.
    /// </summary>
    public static ChangesToken ClickLabelConfirm(this TextLabel label, string confirmationTag) =>
        ConfirmationDialogue.IsRequestedFor(confirmationTag) ? ConfirmClick() : Ask(label.ClickLabel(), confirmationTag, null, "");

    internal static ChangesToken ConfirmClick()
    {
        Nl();
        // The caller may have cleared the background, as ToggleIconConfirm does, so the answers
        // are drawn with the first of the saved colours. If no colour is replaced, this is null
        // and using does nothing.
        using var pageColor = BgColorReplaced ? SetBgColorDisposable(Own._previousBgColors[0]) : null;
        Icon.Close.Click(Msg.No.GetText(), AnswerButtonSize).OnChanged(ConfirmationDialogue.Close);
        ConfirmationDialogue.ConfirmationText.TaviLabel().WriteHint(false);
        // The question is closed before the caller learns of the Yes, so its action may ask a new
        // question without having it closed again.
        var yes = Icon.Done.Click(Msg.Yes.GetText(), AnswerButtonSize).OnChanged(ConfirmationDialogue.Close);
        return yes ? yes : yes.Nl();
    }

    private static ChangesToken Flip(ChangesToken pressed, ref bool val)
    {
        // Exclusive or inverts the value on a click and leaves it alone otherwise.
        val ^= pressed;
        return pressed;
    }

    /// <summary>
    /// Without a tooltip, the icon's own text serves as the question.
    /// </summary>
    private static ChangesToken Ask(Icon icon, string tag, object? obj, string? toolTip, int width) =>
        Ask(icon.ClickUnFocus(toolTip, width), tag, obj, string.IsNullOrEmpty(toolTip) ? icon.GetText().label : toolTip);

    /// <summary>
    /// Always returns false, because the click that opens the question must not count as the
    /// answer. The first click stores the tag, the next pass draws the answers, and ConfirmClick
    /// returns the Yes.
    /// </summary>
    private static ChangesToken Ask(ChangesToken pressed, string tag, object? obj, string? question)
    {
        if (pressed)
            ConfirmationDialogue.Request(tag, obj, question);
        return ChangesToken.False;
    }

    /// <summary>The question that waits for an answer. There is only one. If its page is closed, it appears again with the page.</summary>
    public static class ConfirmationDialogue
    {
        public static string ConfirmationText => string.IsNullOrEmpty(Asked._details) ? Msg.AreYouSure.GetText() : Asked._details;

        private static Question Asked => World.Current.Slot<Question>();

        /// <summary>
        /// Replaces a question that is still open; the button that asked it goes back to its normal
        /// look.
        /// </summary>
        public static void Request(string tag, object? forObject = null, string? details = "") =>
            (Asked._tag, Asked._targetObject, Asked._details) = (tag, forObject, details);

        /// <summary>
        /// The details are kept on purpose of the drawing order: No closes the question before its
        /// text is drawn, and the text must stay the same for the rest of that pass.
        /// </summary>
        public static void Close() => (Asked._tag, Asked._targetObject) = (null, null);

        /// <summary>
        /// With no open question the stored tag is null, so a null tag would match. Pass a real
        /// tag.
        /// </summary>
        public static bool IsRequestedFor(string? tag) => tag == Asked._tag;

        /// <summary>
        /// Equals accepts null and compares by value, so two rows whose objects are equal both show
        /// the question.
        /// </summary>
        public static bool IsRequestedFor(string? confirmationTag, object? obj) =>
            IsRequestedFor(confirmationTag) && Equals(Asked._targetObject, obj);

        private sealed class Question
        {
            public string? _tag;
            public object? _targetObject;
            public string? _details;
        }
    }
}
