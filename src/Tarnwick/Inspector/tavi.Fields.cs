using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Tarnwick.Inspector;

// Draws fields for numbers and texts. The value changes with every key.
public static partial class tavi
{
    private const int TextFieldWidth = 250;

    public static ChangesToken Edit(ref int val) => Edit(ref val, PLAYTIME_GUI_WIDTH);

    public static ChangesToken Edit(ref int val, int width) => EditNumber(ref val, width, out _);

    public static ChangesToken Edit(this TextLabel label, ref int val) => label.Write().Then(Edit(ref val));

    public static ChangesToken Edit(this TextLabel label, ref int val, int valueWidth) => label.Write().Then(Edit(ref val, valueWidth));

    public static bool Edit(ref uint val) => Edit(ref val, PLAYTIME_GUI_WIDTH);

    public static bool Edit(ref uint val, int width) => EditNumber(ref val, width, out _);

    public static bool Edit(this TextLabel label, ref uint val) => label.Write().Then(new(Edit(ref val)));

    public static ChangesToken Edit(ref long val) => Edit(ref val, PLAYTIME_GUI_WIDTH);

    public static ChangesToken Edit(ref long val, int width) => EditNumber(ref val, width, out _);

    public static ChangesToken Edit(this TextLabel label, ref long val) => label.Write().Then(Edit(ref val));

    public static ChangesToken Edit(ref float val) => Edit(ref val, PLAYTIME_GUI_WIDTH);

    public static ChangesToken Edit(ref float val, int width) => EditNumber(ref val, width, out _);

    public static ChangesToken Edit(this TextLabel label, ref float val) => label.Write().Then(Edit(ref val));

    /// <summary>Edits a number. Unlike the other number fields, this doesn't report a change if the text isn't a number.</summary>
    public static ChangesToken Edit(ref double val) => new(EditNumber(ref val, PLAYTIME_GUI_WIDTH, out var isNumber) && isNumber);

    public static ChangesToken Edit(ref double val, int width) => EditNumber(ref val, width, out _);

    public static ChangesToken Edit(this TextLabel label, ref double val) => label.Write().Then(Edit(ref val));

    public static ChangesToken Edit(this TextLabel label, ref double val, int valueWidth) => label.Write().Then(Edit(ref val, valueWidth));

    public static ChangesToken Edit_WithButtons(this TextLabel label, ref int value) =>
        label.Edit_WithButtons(ref value, PLAYTIME_GUI_WIDTH);

    public static ChangesToken Edit_WithButtons(this TextLabel label, ref int value, int valueWidth) =>
        label.Write().Then(Edit_WithButtons(ref value, valueWidth));

    public static ChangesToken Edit_WithButtons(ref int value, int valueWidth)
    {
        var changes = ChangeTrackStart();
        Edit(ref value, valueWidth);
        edit_WithButtons_Internal(ref value);
        return changes;
    }

    public static ChangesToken Edit([AllowNull] ref string val) => Edit(ref val, TextFieldWidth);

    public static ChangesToken Edit([AllowNull] ref string val, int width)
    {
        if (LengthIsTooLong(ref val))
            return ChangesToken.False;
        _START();
        TextField(ref val, width);
        return _END();
    }

    public static ChangesToken Edit(this TextLabel label, [AllowNull] ref string val) =>
        LengthIsTooLong(ref val) ? ChangesToken.False : label.Write().Then(Edit(ref val));

    public static ChangesToken Edit(this TextLabel label, [AllowNull] ref string val, int valueWidth) =>
        label.Write().Then(Edit(ref val, valueWidth));

    /// <summary>Draws a box for several lines of text in its own row.</summary>
    public static ChangesToken EditBig([AllowNull] ref string val, int height = 100)
    {
        Nl();
        _START();
        Keep(ref val, Gui.TextArea(val ?? "", new(PLAYTIME_GUI_WIDTH, height)));
        return _END();
    }

    public static ChangesToken EditBig(this TextLabel label, [AllowNull] ref string val, int height = 100) =>
        label.Write().Then(EditBig(ref val, height));

    /// <summary>Offers to delete or copy a text that is too long for a field. Returns true if the field must not be drawn.</summary>
    public static bool LengthIsTooLong([AllowNull] ref string label)
    {
        if (label is null || label.Length < maxStringSize)
            return false;
        if (Icon.Delete.ClickUnFocus())
        {
            label = "";
            return false;
        }

        if (TwGeneral.F("String is too long: {0} COPY", label[..10]).TaviLabel().Click())
            SetCopyPasteBuffer(label);
        return true;
    }

    internal static void edit_WithButtons_Internal(ref int value)
    {
        if (Icon.Subtract.Click(ADD_SUBTRACT_BUTTON_SIZE).UnfocusOnChange())
            value--;
        if (Icon.Add.Click(ADD_SUBTRACT_BUTTON_SIZE).UnfocusOnChange())
            value++;
    }

    /// <summary>Draws a text field without reporting changes to the page. Returns whether the field itself has changed.</summary>
    private static bool TextField([AllowNull] ref string val, int width) => Keep(ref val, InRow.TextField(val ?? "", new(width)));

    /// <summary>Stores the typed text. A null value stays null until something is typed.</summary>
    private static bool Keep([AllowNull] ref string val, string typed)
    {
        var differs = typed != (val ?? "");
        val = differs ? typed : val!;
        return differs;
    }

    private static ChangesToken EditNumber<T>(ref T val, int width, out bool isNumber)
        where T : struct, INumber<T>
    {
        _START();
        NumberField(ref val, width, out isNumber);
        return _END();
    }

    /// <summary>
    /// Draws a number field without reporting changes to the page. The value is only written when something was typed, as displaying it may
    /// lose digits.
    /// </summary>
    private static bool NumberField<T>(ref T val, int width, out bool isNumber)
        where T : struct, INumber<T>
    {
        var text = InRow.NextFieldDraft is { } draft && KeepsDraft(draft, val) ? draft : NumberText(val);
        var wasTyped = TextField(ref text, width);
        isNumber = TryReadNumber(text, out T typed);
        if (wasTyped && isNumber)
            val = typed;
        return wasTyped;
    }

    /// <summary>
    /// Whether the field keeps its text as typed: if it equals the value, or is the beginning of a number, such as "0.0", "-" or nothing.
    /// </summary>
    private static bool KeepsDraft<T>(string draft, T val)
        where T : struct, INumber<T> => TryReadNumber(draft, out T typed) ? typed == val : TryReadNumber(draft + "0", out T _);

    private static string NumberText<T>(T val)
        where T : struct, INumber<T> => val.ToString(val switch { float => "G7", double => "G15", _ => "D" }, CultureInfo.InvariantCulture);

    private static bool TryReadNumber<T>(string? text, out T val)
        where T : struct, INumber<T>
    {
        var form = T.Zero is float or double ? NumberStyles.Float | NumberStyles.AllowThousands : NumberStyles.Integer;
        return T.TryParse(text, form, CultureInfo.InvariantCulture, out val);
    }
}
