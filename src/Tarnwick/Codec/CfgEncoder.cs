using System.Globalization;
using System.Numerics;
using System.Text;

namespace Tarnwick.Codec;

/// <summary>
/// Writes Cfg text: a sequence of entries of the form <c>tag|length|data|</c>. The data may itself be such a text; thanks to its length it
/// needs no escaping. Every method adds at most one entry and returns the encoder.
/// </summary>
public sealed partial class CfgEncoder
{
    public const char Splitter = '|';
    public const string NullTag = "null";
    public const string ListElementTag = "e";
    public const string UnrecognizedTag = "_urec";
    public const string IsTrueTag = "y";
    public const string IsFalseTag = "n";
    public const string LengthTag = "len";

    private const float Negligible = float.Epsilon * 100;
    private const float SameColorDistance = 9.9999994e-11f;

    private readonly StringBuilder _builder = new();

    public delegate CfgEncoder? EncodeDelegate();

    public CfgData CfgData => new(ToString());

    public static float RoundTo6Dec(float value) => EncodeExtensions.RoundTo6Dec(value);

    public override string ToString() => _builder.ToString();

    /// <summary>
    /// Adds an entry. A tag that is empty or contains the splitter would make the whole text unreadable, so its entry is left out.
    /// </summary>
    public CfgEncoder Add_String(string? tag, string? data)
    {
        if (string.IsNullOrEmpty(tag) || tag.Contains(Splitter))
        {
            Log.Error($"\"{tag}\" can't be a tag: it must have a letter, and no {Splitter}");
            return this;
        }

        _builder.AppendSplit(tag);
        _builder.AppendSplit(TextOf(data?.Length ?? 0));
        _builder.AppendSplit(data);
        return this;
    }

    public CfgEncoder Add_Bool(string tag, bool val) => Add_String(tag, val ? IsTrueTag : IsFalseTag);

    public CfgEncoder Add(string tag, int val) => Add_String(tag, TextOf(val));

    public CfgEncoder Add(string tag, uint val) => Add_String(tag, TextOf(val));

    /// <summary>Writes a number with at most seven digits.</summary>
    public CfgEncoder Add(string tag, float val) => Add_String(tag, val == 0 ? "0" : val.ToString("G7", CultureInfo.InvariantCulture));

    public CfgEncoder Add(string tag, float val, int precision) => Add(tag, EncodeExtensions.RoundTo(val, precision));

    public CfgEncoder Add(string tag, string? data) => Add_String(tag, data);

    public CfgEncoder Add(string tag, CfgData data) => Add_String(tag, data.ToString());

    public CfgEncoder Add(string tag, CfgEncoder? cody) => cody is null ? this : Add_String(tag, cody.ToString());

    public CfgEncoder Add(string tag, EncodeDelegate? cody) => Add(tag, cody?.Invoke());

    public CfgEncoder Add(string tag, ICfg? other) => Add(tag, other?.Encode());

    public CfgEncoder Add(string tag, Vector2 v2) => Add(tag, v2.Encode());

    public CfgEncoder Add(string tag, Vector3 v3) => Add(tag, v3.Encode());

    public CfgEncoder Add(string tag, Vector4 v4) => Add(tag, v4.Encode());

    public CfgEncoder Add(string tag, Vector2 v2, int precision) => Add(tag, v2.Encode(precision));

    public CfgEncoder Add(string tag, Vector3 v3, int precision) => Add(tag, v3.Encode(precision));

    public CfgEncoder Add(string tag, Quaternion q) => Add(tag, q.Encode());

    public CfgEncoder Add(string tag, Color col) => Add(tag, col.Encode());

    public CfgEncoder Add(string tag, Rect rect) => Add(tag, rect.Encode());

    public CfgEncoder Add(string tag, Matrix4x4 matrix) => Add(tag, matrix.Encode());

    public CfgEncoder Add(string tag, BoneWeight boneWeight) => Add(tag, boneWeight.Encode());

    public CfgEncoder Add(string tag, Placement placement, bool local = true) => Add(tag, placement.Encode(local));

    public CfgEncoder Add_IfTrue(string tag, bool val) => val ? Add_Bool(tag, true) : this;

    public CfgEncoder Add_IfFalse(string tag, bool val) => val ? this : Add_Bool(tag, false);

    public CfgEncoder Add_IfNotNegative(string tag, int val) => val >= 0 ? Add(tag, val) : this;

    public CfgEncoder Add_IfNotZero(string tag, int val) => val != 0 ? Add(tag, val) : this;

    public CfgEncoder Add_IfNotZero(string tag, float val, float threshold) => threshold < MathF.Abs(val) ? Add(tag, val) : this;

    public CfgEncoder Add_IfNotZero(string tag, Vector2 v2) => v2.Length() > float.Epsilon ? Add(tag, v2) : this;

    public CfgEncoder Add_IfNotZero(string tag, Vector3 v3) => v3.Length() > float.Epsilon ? Add(tag, v3) : this;

    public CfgEncoder Add_IfNotZero(string tag, Vector4 v4) => v4.Length() > float.Epsilon ? Add(tag, v4) : this;

    /// <summary>
    /// Writes a number, rounded to six decimals, unless it is practically 0. A very small number may still be written as 0.
    /// </summary>
    public CfgEncoder Add_IfNotEpsilon(string tag, float val) => MathF.Abs(val) > Negligible ? Add(tag, RoundTo6Dec(val)) : this;

    public CfgEncoder Add_IfNotOne(string tag, Vector2 v2) => v2 == Vector2.One ? this : Add(tag, v2);

    public CfgEncoder Add_IfNotOne(string tag, Vector3 v3) => v3 == Vector3.One ? this : Add(tag, v3);

    public CfgEncoder Add_IfNotOne(string tag, Vector4 v4) => v4 == Vector4.One ? this : Add(tag, v4);

    public CfgEncoder Add_IfNotBlack(string tag, Color col) => AddIfOtherThan(Color.Black, tag, col);

    public CfgEncoder Add_IfNotWhite(string tag, Color col) => AddIfOtherThan(Color.White, tag, col);

    public CfgEncoder Add_IfNotDefault(string tag, ICfg? cfg) => cfg is ICanBeDefaultCfg { IsDefault: true } ? this : Add(tag, cfg);

    public CfgEncoder Add_IfNotEmpty(string tag, string? val) => string.IsNullOrEmpty(val) ? this : Add_String(tag, val);

    /// <summary>Adds the object if it can be encoded, otherwise the first component on its scene object that can.</summary>
    public CfgEncoder TryAdd(string tag, object? obj) => Add(tag, TwEngine.TryGetInterfaceFrom<ICfg>(obj));

    internal static string TextOf(long number) => number.ToString(CultureInfo.InvariantCulture);

    private CfgEncoder AddIfOtherThan(Color usual, string tag, Color col) =>
        Vector4.DistanceSquared(col.AsVector, usual.AsVector) >= SameColorDistance ? Add(tag, col) : this;
}
