/*
 * Splits values such as vectors, rotations, rectangles, insets and colours into single numbers,
 * lets the fields for numbers edit them, and puts the value together again. Where the shown form
 * differs from the stored one, as with angles, corners or whole numbers, the value is rebuilt only
 * after a real edit, so drawing alone doesn't alter it. Colours pass from ColorFoldout through
 * Edit_ColorChannel to EditChannel, which edits one channel at a time. The returned tokens tell
 * the caller whether something was changed.
 */
using System.Numerics;

namespace Tarnwick.Inspector;

// Draws fields for values that consist of several numbers.
public static partial class tavi
{
    /// <summary>
    /// The label is written before the argument of Then is evaluated, so it stands in front of the
    /// fields.
    /// </summary>
    public static ChangesToken Edit(this TextLabel label, ref Vector2 val) =>
        label.Write(FieldLabelShare).Then(Edit(ref val.X) | Edit(ref val.Y));

    /// <summary>
    /// Joined with | rather than ||, so that all three fields are drawn even in the frame in which
    /// the first one changes.
    /// </summary>
    public static ChangesToken Edit(ref Vector3 val) => Axis("X", ref val.X) | Axis("Y", ref val.Y) | Axis("Z", ref val.Z);

    public static ChangesToken Edit(this TextLabel label, ref Vector3 val)
    {
        label.Write(FieldLabelShare).Nl();
        return Edit(ref val);
    }

    public static ChangesToken Edit(ref Vector4 val) =>
        Axis("X", ref val.X) | Axis("Y", ref val.Y) | Axis("Z", ref val.Z) | Axis("W", ref val.W);

    /// <summary>
    /// The four fields have no axis names here; the editor for rectangles relies on this form for
    /// its corners.
    /// </summary>
    public static ChangesToken Edit(this TextLabel label, ref Vector4 val) =>
        label.Write(FieldLabelShare).Then(Edit(ref val.X) | Edit(ref val.Y) | Edit(ref val.Z) | Edit(ref val.W));

    public static ChangesToken Edit(ref Vector2Int val)
    {
        var (x, y) = val;
        var changed = "X".TaviLabel(35).Edit(ref x) | "Y".TaviLabel(35).Edit(ref y);
        val = new(x, y);
        return changed;
    }

    public static ChangesToken Edit(this TextLabel label, ref Vector2Int val) => label.Write(FieldLabelShare).Then(Edit(ref val));

    /// <summary>Edits a rotation as angles around the three axes, in degrees from 0 to 360.</summary>
    public static ChangesToken Edit(ref Quaternion qt)
    {
        var shown = EulerAngles(qt);
        var angles = shown;
        var changed = Edit(ref angles);
        // The shown angles are rounded, so converting them back without an edit would shift the
        // rotation a little on each draw.
        if (angles == shown)
            return changed;
        angles = Vector3.DegreesToRadians(angles);
        // The arguments are yaw, pitch and roll, so Y comes before X. EulerAngles undoes this same
        // order; change both together.
        qt = Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
        return changed;
    }

    public static ChangesToken Edit(this TextLabel label, ref Quaternion qt)
    {
        label.Write(FieldLabelShare).Nl();
        return Edit(ref qt);
    }

    /// <summary>Edits the corners of a rectangle, not its size.</summary>
    public static ChangesToken Edit(this TextLabel label, ref Rect val)
    {
        // The order is left, top, right, bottom as minimum and maximum: (1, 2, 4, 6) spans from
        // (1, 2) to (4, 6).
        var shown = new Vector4(val.Min, val.XMax, val.YMax);
        var corners = shown;
        var changed = label.Edit(ref corners);
        if (corners != shown)
            val = Rect.FromCorners(new(corners.X, corners.Y), new(corners.Z, corners.W));
        return changed;
    }

    public static ChangesToken Edit(ref Insets val) => EditSides(ref val, null);

    public static ChangesToken Edit(ref Insets val, int min, int max) => EditSides(ref val, (min, max));

    public static ChangesToken Edit(ref Color col) => ColorFoldout("Color".TaviLabel(), ref col);

    /// <summary>
    /// Edits a colour. In the game's window, the label itself is the foldout. Only one foldout can be open, so another one inside it
    /// couldn't be reached.
    /// </summary>
    public static ChangesToken Edit(this TextLabel label, ref Color col) =>
        PaintingGameViewUI ? ColorFoldout(label, ref col) : label.Write(FieldLabelShare).Then(Edit(ref col));

    /// <summary>Does nothing in the game. Only an authoring tool has colour fields with a given width.</summary>
    public static ChangesToken Edit(ref Color col, int width) => ChangesToken.False;

    public static ChangesToken Edit(ref Color32 col)
    {
        var color = Color.FromBytes(col.R, col.G, col.B, col.A);
        var changed = Edit(ref color);
        if (changed)
            col = new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));
        return changed;

        // Clamping keeps the cast within a byte, and rounding avoids losing a step: 0.5 gives
        // 127.5 and then 128, where a plain cast would give 127.
        static byte Byte(float channel) => (byte)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
    }

    /// <summary>
    /// The warning is passed as a function, so its text is put together only for a channel that
    /// doesn't exist.
    /// </summary>
    public static ChangesToken Edit_ColorChannel(this Icon ico, ref Color col, int channel) =>
        EditChannel(ref col, channel, (ref part) => ico.Edit(ref part, 0, 1), () => TwGeneral.F("Color has no channel {0} ", channel));

    public static ChangesToken Edit_ColorChannel(this TextLabel label, ref Color col, int channel) => EditChannel(
        ref col, channel, (ref part) => label.Edit(ref part, 0, 1),
        () => TwGeneral.F("{0} color does not have {1}'th channel", label, channel));

    /// <summary>Chooses one of 32 layers. Only the first one has a name in the game.</summary>
    public static ChangesToken Edit_Layer(this TextLabel label, ref int layer) => label.Write().Then(
        Select(ref layer, Enumerable.Range(0, 32).Select(i => TwGeneral.F("{0}: {1}", i, i == 0 ? "Default" : "")).ToList()));

    private static ChangesToken Axis(string name, ref float part) => name.TaviLabel(15).Edit(ref part);

    /// <summary>
    /// Reads the angles from the rotated axes. The pitch lies between -90 and 90 degrees, so an
    /// entered pitch of 120 comes back as 60, with yaw and roll at 180, which is the same rotation.
    /// </summary>
    private static Vector3 EulerAngles(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        // This is the cosine of the pitch. Near zero, the terms for yaw and roll both vanish, so
        // the roll is set to 0 and the yaw is read from the first row instead.
        var level = double.Hypot(m.M31, m.M33);

        // When looking straight up or down, the other two rotations are the same.
        var (yaw, roll) = level < 1e-5 ? (Math.Atan2(-m.M13, m.M11), 0) : (Math.Atan2(m.M31, m.M33), Math.Atan2(m.M12, m.M22));
        return new(Degrees(Math.Atan2(-m.M32, level)), Degrees(yaw), Degrees(roll));

        // Turns -30 into 330. Rounding comes first, so that a tiny error such as -0.0001 is shown
        // as 0 and not as nearly 360.
        static float Degrees(double radians) => (float)((Math.Round(double.RadiansToDegrees(radians), 3) + 360) % 360);
    }

    private static ChangesToken EditSides(ref Insets val, (int Min, int Max)? range)
    {
        var (left, top, right, bottom) = val;
        // The sides are drawn in a different order from the one in which they are taken apart and
        // put together.
        var changed = Side("Left", ref left) | Side("Right", ref right) | Side("Top", ref top) | Side("Bottom", ref bottom);
        val = new(left, top, right, bottom);
        return changed;

        ChangesToken Side(string name, ref float side)
        {
            var (label, whole) = (name.TaviLabel(70), (int)side);
            var edited = range is var (min, max) ? label.Edit(ref whole, min, max) : label.Edit(ref whole);
            // Only whole numbers are shown, so a side of 2.7 appears as 2 and keeps its fraction
            // until another number is entered.
            if (whole != (int)side)
                side = whole;
            return edited.Nl();
        }
    }

    private static ChangesToken ColorFoldout(TextLabel label, ref Color col)
    {
        // The colour is the background for the label and the sliders until the method returns.
        using var onItself = SetBgColorDisposable(col);
        if (!label.IsFoldout().Nl_ifEntered())
            return ChangesToken.False;
        var changed = ChangesToken.False;
        // The position of an icon in Channels is also the index of the channel in the colour's
        // vector, so both must keep the same order.
        for (var channel = 0; channel < Icons_MGMT.Channels.Length; channel++)
            changed |= Icons_MGMT.Channels[channel].Edit_ColorChannel(ref col, channel).Nl();
        return changed;
    }

    /// <summary>
    /// The result comes from the tracking that starts before the slider is drawn; the slider's own
    /// result isn't used.
    /// </summary>
    private static ChangesToken EditChannel(ref Color col, int channel, Field<float> slider, Func<string> warning)
    {
        var changes = ChangeTrackStart();
        if (channel is < 0 or > 3)
            return warning().TaviLabel().WriteWarning().Then(changes);
        // The slider works on a copy of the channel, which is then put back while the other three
        // channels stay as they are.
        var part = col.AsVector[channel];
        slider(ref part);
        col = Color.FromVector(col.AsVector.WithElement(channel, part));
        return changes;
    }
}
