/*
 * Draws sliders for single numbers, vectors and rectangles, and pairs of fields for ranges. The
 * sliders all end in Slide, which hands back the new position through an out parameter that is
 * null unless the control returned another value; on null the callers keep their number. Whole
 * numbers pass through SlideWhole, which converts them to float and back within the limits.
 * Labelled overloads write their text first and chain the slider behind it with Then.
 */
using System.Globalization;
using System.Numerics;

namespace Tarnwick.Inspector;

// Draws sliders. They store a value only when they are moved, since a conversion to float would change many numbers.
public static partial class tavi
{
    public static ChangesToken Edit(ref float val, float min, float max)
    {
        var changed = Slide(val, min, max, out var moved);
        val = moved ?? val;
        return changed;
    }

    /// <summary>Draws a slider with a label. A value above the upper end extends the range.</summary>
    public static ChangesToken Edit(this TextLabel label, ref float val, float min, float max) =>
        label.sliderText(val).Then(Edit(ref val, min, Math.Max(max, val)));

    public static ChangesToken Edit(this Icon ico, ref float val, float min, float max) => ico.Draw().Then(Edit(ref val, min, max));

    public static ChangesToken Edit(ref int val, int minInclusive, int maxInclusive) => SlideWhole(ref val, minInclusive, maxInclusive);

    public static ChangesToken Edit(this TextLabel label, ref int val, int minInclusiven, int maxInclusive) =>
        label.sliderText(val).Then(Edit(ref val, minInclusiven, maxInclusive));

    public static bool Edit(ref uint val, uint min, uint max) => SlideWhole(ref val, min, max);

    public static bool Edit(this TextLabel label, ref uint val, uint min, uint max) =>
        label.sliderText((float)val).Then(SlideWhole(ref val, min, max));

    public static ChangesToken Edit(ref double val, double min, double max)
    {
        // Larger numbers don't fit a float slider, so they are drawn as a position between 0 and 1
        // instead. NaN fails this test too, since Math.Max passes it on.
        if (Math.Max(Math.Abs(val), Math.Max(Math.Abs(min), Math.Abs(max))) < float.MaxValue)
        {
            var slid = Slide((float)val, (float)min, (float)max, out var moved);
            val = moved ?? val;
            return slid;
        }

        // The numbers are divided by four, so that their difference can't overflow.
        var (start, range) = (min / 4, max / 4 - min / 4);
        // With ends of -1.6e308 and 1.6e308 the plain difference, 3.2e308, would exceed a double.
        // In quarters, start is -0.4e308 and range is 0.8e308, so a value of 0 sits at position
        // 0.5.
        var changed = Slide((float)((val / 4 - start) / range), 0, 1, out var position, width: 0);
        // Moved to 0.75, that slider gives (-0.4e308 + 0.6e308) * 4 = 0.8e308. A null position
        // makes the whole sum null, and val stays as it was.
        val = (start + range * position) * 4 ?? val;
        return changed;
    }

    public static ChangesToken Edit(this TextLabel label, ref double val, double min, double max) =>
        label.sliderText(val).Then(Edit(ref val, min, max));

    public static TextToken sliderText(this TextLabel label, float val) =>
        WriteWithValue(label, label.label, val.ToString("F3", CultureInfo.InvariantCulture), estimatesWidth: true);

    public static TextToken sliderText(this TextLabel label, int val) => WriteWithValue(label, GetNameForInspector(label), NumberText(val));

    public static TextToken sliderText(this TextLabel label, double val) =>
        WriteWithValue(label, GetNameForInspector(label), NumberText(val));

    public static ChangesToken Edit_01(ref float val) => Edit(ref val, 0, 1);

    public static ChangesToken Edit_01(this TextLabel label, ref float val) => label.Write(FieldLabelShare).Then(Edit_01(ref val));

    /// <summary>
    /// The single | evaluates both sides, so the Y slider is still drawn in a pass in which X has
    /// changed.
    /// </summary>
    public static ChangesToken Edit_01(ref Vector2 val) =>
        "X".TaviLabel(10).Edit_01(ref val.X).Nl() | "Y".TaviLabel(10).Edit_01(ref val.Y).Nl();

    public static ChangesToken Edit_01(this TextLabel label, ref Vector2 val) => label.Write(FieldLabelShare).Then(Edit_01(ref val));

    /// <summary>Edits the centre and the size of a rectangle.</summary>
    public static ChangesToken Edit_01(ref Rect val)
    {
        // The sliders work on copies, because the rectangle is rebuilt from its corner. Changing
        // the size keeps the centre, so the rectangle grows to both sides.
        var (centre, size) = (val.Center, val.Size);
        var changed = "X".TaviLabel(30).Edit_01(ref centre.X).Nl() | "Y".TaviLabel(30).Edit_01(ref centre.Y).Nl()
            | "W".TaviLabel(30).Edit_01(ref size.X).Nl() | "H".TaviLabel(30).Edit_01(ref size.Y).Nl();
        // Rebuilding an untouched rectangle could shift it by rounding. A centre of 0.5 and a
        // width of 0.2 give a left edge of 0.4.
        if (centre != val.Center || size != val.Size)
            val = new(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y);
        return changed;
    }

    public static ChangesToken Edit(ref Vector2 val, float min, float max) =>
        "X".TaviLabel(10).Edit(ref val.X, min, max) | "Y".TaviLabel(10).Edit(ref val.Y, min, max);

    public static ChangesToken Edit(this TextLabel label, ref Vector2 val, float min, float max)
    {
        // Only the text is rounded; the vector keeps its full precision.
        var (x, y) = (NumberText(TwGeneral.RoundTo(val.X, 2)), NumberText(TwGeneral.RoundTo(val.Y, 2)));
        TwGeneral.F("{0} [X: {1} Y: {2}]", label, x, y).TaviLabel().Nl();
        return Edit(ref val, min, max);
    }

    /// <summary>Edits both ends of a range. If one end is moved beyond the other, the other moves along.</summary>
    public static ChangesToken Edit_Range(this TextLabel label, ref int from, ref int to) =>
        EditRange(label.ApproxWidth(), ref from, ref to, static (ref end) => EditDelayed(ref end));

    public static ChangesToken Edit_Range(this TextLabel label, ref float from, ref float to) =>
        EditRange(label, ref from, ref to, EditDelayed);

    /// <summary>
    /// Func can't take a ref parameter, so the fields that EditRange calls need a delegate of their
    /// own.
    /// </summary>
    private delegate ChangesToken Field<T>(ref T value);

    private static ChangesToken EditRange<T>(TextLabel label, ref T from, ref T to, Field<T> field)
        where T : INumber<T>
    {
        label.Write();
        var changes = ChangeTrackStart();
        // The other end is corrected before its own field is drawn. With 2 to 5, entering 8 as the
        // start makes the range 8 to 8; entering 1 as the end then makes it 1 to 1.
        if (field(ref from))
            to = T.Max(from, to);
        "-".TaviLabel(10).Write();
        if (field(ref to))
            from = T.Min(from, to);
        return changes;
    }

    private static ChangesToken Slide(float val, float min, float max, out float? moved, int width = PLAYTIME_GUI_WIDTH)
    {
        _START();
        var slid = Gui.Slider(val, min, max, new(width));
        // Equals counts NaN as equal to NaN, unlike ==, so an untouched NaN isn't reported as
        // moved.
        moved = slid.Equals(val) ? null : slid;
        return _END();
    }

    private static ChangesToken SlideWhole<T>(ref T val, T min, T max)
        where T : IBinaryInteger<T>
    {
        var changed = Slide(float.CreateSaturating(val), float.CreateSaturating(min), float.CreateSaturating(max), out var moved);
        // The conversion cuts off fractions, so 3.7 becomes 3, and saturates where a float lies
        // beyond the type: int.MaxValue turns into 2147483648 and comes back as int.MaxValue.
        // Clamp throws if its lower limit is above the upper one, hence the sorted ends.
        if (moved is { } slid)
            val = T.Clamp(T.CreateSaturating(slid), T.Min(min, max), T.Max(min, max));
        return changed;
    }

    /// <summary>
    /// Draws a label with the value. It is made wide enough for the value, as the slider would otherwise jump while it is moved.
    /// </summary>
    private static TextToken WriteWithValue(TextLabel label, string? name, string value, bool estimatesWidth = false)
    {
        if (!PaintingGameViewUI || !label.IsInitialized)
            return label.Write();
        label.label = TwGeneral.F("{0} [{1}]", name, value);
        // The width only grows here. An estimate of 150 asks for at least 100, and a label that is
        // already wider keeps its width.
        if (label.GotWidth || estimatesWidth)
            label.width = Math.Max(label.width, Utils.GuiMaxWidthFrom(label.label) * 2 / 3);
        return label.Write();
    }
}
