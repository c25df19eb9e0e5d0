/*
 * Turns vectors, colors, matrices, placements, dictionaries and arrays into a new CfgEncoder body,
 * which the Add overloads of CfgEncoder store as the data of one entry. Vectors, quaternions and
 * colors go through Components, which pairs one-letter tags with rounded numbers; the other types
 * chain CfgEncoder calls themselves. No state is kept between calls. An all-zero vector gives an
 * empty text, yet Add still writes an entry for it.
 */
using System.Numerics;
using System.Text;

namespace Tarnwick.Codec;

/// <summary>Writes values as Cfg texts. Components that are 0 are left out.</summary>
public static class EncodeExtensions
{
    private const int ColorDecimals = 3;

    /// <summary>
    /// A null value adds only the splitter, so an entry without data keeps its three parts, as in
    /// tag|0||.
    /// </summary>
    public static void AppendSplit(this StringBuilder builder, string? value) => builder.Append(value).Append(CfgEncoder.Splitter);

    /// <summary>
    /// Rounds to six decimals. Every step must be in single precision, as the last digit in existing texts depends on it.
    /// </summary>
    public static float RoundTo6Dec(float value)
    {
        var millionths = MathF.Abs(value * 1000000f);
        // NaN, infinities and values whose millionths overflow a float come back unrounded.
        if (!float.IsFinite(millionths))
            return value;
        // Exact halves go to the even neighbor, the rest to the nearest: 2.5 gives 2, 3.5 gives 4,
        // 2.7 gives 3. The sign is set aside until the end, so negative values round as mirror
        // images of positive ones.
        var whole = millionths % 1 == 0.5f ? MathF.Round(millionths, MidpointRounding.ToEven) : MathF.Floor(millionths + 0.5f);
        return MathF.CopySign(whole, value) * 0.000001f;
    }

    public static CfgEncoder Encode(this Vector2 v2) => Components("xy", [v2.X, v2.Y], RoundTo6Dec);

    public static CfgEncoder Encode(this Vector3 v3) => Components("xyz", [v3.X, v3.Y, v3.Z], RoundTo6Dec);

    public static CfgEncoder Encode(this Vector4 v4) => Components("xyzw", [v4.X, v4.Y, v4.Z, v4.W], RoundTo6Dec);

    public static CfgEncoder Encode(this Quaternion q) => q.AsVector4().Encode();

    /// <summary>
    /// The added z is 0 and gets no entry, so only x and y can appear.
    /// </summary>
    public static CfgEncoder Encode(this Vector2 v2, int precision) => new Vector3(v2, 0).Encode(precision);

    /// <summary>
    /// Add_IfNotEpsilon rounds again to six decimals, so a higher precision has no effect.
    /// </summary>
    public static CfgEncoder Encode(this Vector3 v3, int precision) => Components("xyz", [v3.X, v3.Y, v3.Z], v => RoundTo(v, precision));

    public static CfgEncoder Encode(this Color col) => Components("rgba", [col.R, col.G, col.B, col.A], v => RoundTo(v, ColorDecimals));

    public static CfgEncoder Encode(this Rect rect) => new CfgEncoder().Add("pos", rect.Min).Add("size", rect.Size);

    /// <summary>
    /// The tag is the row digit, then the column digit: i = 6 gives "12", row 1 and column 2.
    /// </summary>
    public static CfgEncoder Encode(this Matrix4x4 matrix) =>
        new CfgEncoder().With(Enumerable.Range(0, 16), (body, i) => body.Add_IfNotEpsilon($"{i / 4}{i % 4}", matrix[i / 4, i % 4]));

    /// <summary>
    /// Index and weight are left out independently, so a bone with index 0 may have a weight entry
    /// alone.
    /// </summary>
    public static CfgEncoder Encode(this BoneWeight bw) => new CfgEncoder()
        .Add_IfNotZero("i0", bw.Index0).Add_IfNotEpsilon("w0", bw.Weight0)
        .Add_IfNotZero("i1", bw.Index1).Add_IfNotEpsilon("w1", bw.Weight1)
        .Add_IfNotZero("i2", bw.Index2).Add_IfNotEpsilon("w2", bw.Weight2)
        .Add_IfNotZero("i3", bw.Index3).Add_IfNotEpsilon("w3", bw.Weight3);

    /// <summary>Writes position, scale and rotation.</summary>
    public static CfgEncoder Encode(this Placement placement, bool local) => new CfgEncoder()
        .Add_Bool("loc", local)
        .Add("pos", local ? placement.LocalPosition : placement.Position)
        .Add("size", placement.LocalScale)
        .Add("rot", local ? Rotations.FromDegrees(placement.LocalRotation) : Rotations.InWorld(placement));

    /// <summary>Writes position, scale, rotation and the rectangle with its anchors.</summary>
    public static CfgEncoder EncodeRectangle(this Placement placement, bool local) => new CfgEncoder()
        .Add("tfBase", placement.Encode(local))
        .Add("aPos", placement.AnchoredPosition)
        .Add("aPos3D", new Vector3(placement.AnchoredPosition, placement.LocalPosition.Z))
        .Add("aMax", placement.AnchorMax)
        .Add("aMin", placement.AnchorMin)
        .Add("ofMax", placement.OffsetMax)
        .Add("ofMin", placement.OffsetMin)
        .Add("pvt", placement.Pivot)
        .Add("deSize", placement.SizeDelta);

    /// <summary>
    /// A null dictionary gives an empty body. Add_String logs and drops a pair whose key is empty
    /// or contains the splitter.
    /// </summary>
    public static CfgEncoder Encode(this Dictionary<string, string>? dic) =>
        new CfgEncoder().With(dic, static (body, pair) => body.Add_String(pair.Key, pair.Value));

    public static CfgEncoder Encode(this Dictionary<string, int>? dic) =>
        new CfgEncoder().With(dic, static (body, pair) => body.Add(pair.Key, pair.Value));

    public static CfgEncoder Encode(this Dictionary<int, string>? dic) =>
        new CfgEncoder().With(dic, static (body, pair) => body.Add_String(CfgEncoder.TextOf(pair.Key), pair.Value));

    public static CfgEncoder Encode(this Dictionary<string, CfgData>? dic) =>
        new CfgEncoder().With(dic, static (body, pair) => body.Add(pair.Key, pair.Value));

    /// <summary>Writes a dictionary. Keys without a value are left out.</summary>
    public static CfgEncoder Encode<T>(this Dictionary<string, T>? dic)
        where T : ICfg? => new CfgEncoder().With(dic, static (body, pair) => body.Add(pair.Key, pair.Value?.Encode()));

    /// <summary>
    /// Null and empty arrays both give an empty body, without a length. Null elements keep their
    /// place: [null, x] starts with len|1|2|null|0||.
    /// </summary>
    public static CfgEncoder Encode<T>(this T[]? array)
        where T : ICfg? => array is { Length: > 0 }
        ? new CfgEncoder().Add(CfgEncoder.LengthTag, array.Length).With(array, static (body, e) => body.AddElement(e))
        : new();

    internal static float RoundTo(float value, int decimals)
    {
        // Scaling is done in double precision, and halves go to even: 0.125 with two decimals
        // becomes 12.5, then 12, then 0.12.
        var scale = Math.Pow(10, decimals);
        return (float)(Math.Round(value * scale, MidpointRounding.ToEven) / scale);
    }

    private static CfgEncoder Components(string tags, ReadOnlySpan<float> values, Func<float, float> round)
    {
        var body = new CfgEncoder();
        // Rounding comes before the test for zero, so a color component of 0.0004 becomes 0 and is
        // left out. The tags and values must match in number and order.
        for (var i = 0; i < values.Length; i++)
            body.Add_IfNotEpsilon(tags[i].ToString(), round(values[i]));
        return body;
    }
}
