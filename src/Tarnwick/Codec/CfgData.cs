using System.Globalization;
using System.Numerics;
using Newtonsoft.Json;

namespace Tarnwick.Codec;

/// <summary>The data of an entry, with methods to read it. An invalid number doesn't throw: it gives the default value.</summary>
[JsonObject(MemberSerialization.OptIn)]
public partial struct CfgData(string? value)
{
    /// <summary>The tag of an entry in a list of objects that contains further elements of the same list.</summary>
    public const string ListTag = "_lst";

    /// <summary>The tag of an entry in a list of objects that isn't an element.</summary>
    public const string ListMetaTag = "_lstMeta";

    [JsonProperty]
    private string? _value = value;

    public readonly bool IsEmpty => string.IsNullOrEmpty(_value);

    public static int ToIntFromTextSafe(string? text, int defaultReturn) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : defaultReturn;

    public static int ToIntInternal(string? text) => ToIntFromTextSafe(text, 0);

    public void Clear() => _value = null;

    public override readonly string? ToString() => _value;

    public readonly bool ToBool(string yesTag = CfgEncoder.IsTrueTag) => _value == yesTag;

    public readonly int ToInt(int defaultValue = 0) => ToIntFromTextSafe(_value, defaultValue);

    /// <summary>Reads a number. If the text isn't one, the variable keeps its value.</summary>
    public readonly void ToInt(ref int variable) => variable = ToInt(variable);

    public readonly uint ToUInt() => uint.TryParse(_value, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public readonly float ToFloat() =>
        float.TryParse(_value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public readonly T ToEnum<T>(T defaultValue = default, bool ignoreCase = true)
        where T : struct, Enum => Enum.TryParse(_value, ignoreCase, out T member) ? member : defaultValue;

    public readonly Vector2 ToVector2() => Components("xy").AsVector2();

    public readonly Vector3 ToVector3() => Components("xyz").AsVector3();

    public readonly Vector4 ToVector4() => Components("xyzw", logsUnknown: true);

    public readonly Quaternion ToQuaternion() => ToVector4().AsQuaternion();

    public readonly Color ToColor() => Color.FromVector(Components("rgba"));

    public readonly Rect ToRect()
    {
        var parts = LastOfEachTag();
        var (pos, size) = (parts.GetValueOrDefault("pos").ToVector2(), parts.GetValueOrDefault("size").ToVector2());
        return new(pos.X, pos.Y, size.X, size.Y);
    }

    public readonly Matrix4x4 ToMatrix4X4()
    {
        var matrix = default(Matrix4x4);
        foreach (var (tag, data) in Entries())
        {
            if (tag is [>= '0' and <= '3', >= '0' and <= '3'])
                matrix[tag[0] - '0', tag[1] - '0'] = data.ToFloat();
            else
                LogUnknown(tag);
        }

        return matrix;
    }

    public readonly BoneWeight ToBoneWeight()
    {
        var parts = LastOfEachTag();
        return new(Index("i0"), Weight("w0"), Index("i1"), Weight("w1"), Index("i2"), Weight("w2"), Index("i3"), Weight("w3"));

        int Index(string tag) => parts.GetValueOrDefault(tag).ToInt();

        float Weight(string tag) => parts.GetValueOrDefault(tag).ToFloat();
    }

    /// <param name="matrices">The same array if the text states its length, otherwise null.</param>
    public readonly Matrix4x4[] ToArray(out Matrix4x4[]? matrices)
    {
        matrices = null;
        var (loose, count) = (new List<Matrix4x4>(), 0);
        foreach (var (tag, data) in Entries())
        {
            if (tag == CfgEncoder.LengthTag)
                matrices = new Matrix4x4[CheckLength(data.ToInt())];
            else if (matrices is null)
                loose.Insert(count++, data.ToMatrix4X4());
            else
                matrices[count++] = data.ToMatrix4X4();
        }

        return matrices ?? [.. loose];
    }

    public readonly void ToList(out List<string> list) => list = ReadAll(static data => data._value!);

    public readonly void ToList(out List<int> list) => list = ReadAll(static data => data.ToInt());

    public readonly void ToList(out List<uint> list) => list = ReadAll(static data => data.ToUInt());

    public readonly void ToList(out List<Color> list) => list = ReadAll(static data => data.ToColor());

    public readonly void ToDictionary(out Dictionary<int, string> dic) =>
        dic = Entries().ToDictionary(static e => ToIntInternal(e.Tag), static e => e.Data._value!);

    public readonly void ToDictionary(out Dictionary<string, string> dic) =>
        dic = Entries().ToDictionary(static e => e.Tag, static e => e.Data._value!);

    public readonly void ToDictionary(out Dictionary<string, int> dic) =>
        dic = Entries().ToDictionary(static e => e.Tag, static e => e.Data.ToInt());

    public readonly void ToDelegate(CfgDecoder.DecodeDelegate dec) => new CfgDecoder(this).DecodeTagsFor(dec);

    internal readonly IEnumerable<(string Tag, CfgData Data)> Entries()
    {
        var decoder = new CfgDecoder(this);
        return decoder.Select(tag => (tag, decoder.GetData()));
    }

    private static void LogUnknown(string tag) => Log.Info("Unknown component: " + tag);

    /// <summary>
    /// Checks a length against the text, which must have at least a letter for each element. A damaged text could otherwise use up all
    /// memory.
    /// </summary>
    private readonly int CheckLength(int length) =>
        length <= _value!.Length ? Math.Max(0, length) : throw new FormatException($"the text is too short for {length} elements");

    private readonly List<T> ReadAll<T>(Func<CfgData, T> read) => [.. Entries().Select(entry => read(entry.Data))];

    /// <summary>Returns the entries by tag. If a tag occurs more than once, its last entry counts.</summary>
    private readonly Dictionary<string, CfgData> LastOfEachTag()
    {
        var parts = new Dictionary<string, CfgData>();
        ToDelegate((tag, data) => parts[tag] = data);
        return parts;
    }

    /// <param name="tags">The tags of the components, one letter for each.</param>
    private readonly Vector4 Components(string tags, bool logsUnknown = false)
    {
        var vector = Vector4.Zero;
        foreach (var (tag, data) in Entries())
        {
            if (tag.Length == 1 && tags.IndexOf(tag[0]) is >= 0 and var place)
                vector[place] = data.ToFloat();
            else if (logsUnknown)
                LogUnknown(tag);
        }

        return vector;
    }
}
