/*
 * Supplies the sample classes that the codec and collection tests write and read. Mark is a small
 * tagged class whose subclasses differ in how they are registered, which lets tests tell listed
 * classes from unlisted ones. Tree combines many kinds of value and nests itself. Its Random
 * method builds one from a Chance, and its text form allows two trees to be compared without
 * relying on the codec under test.
 */
using System.Numerics;

namespace Tarnwick.Tests.Codec;

/// <summary>Writes one number, under the tag x.</summary>
[DerivedList(typeof(Sharp), typeof(Soft))]
internal class Mark : ICfg, IGotClassTag, ITAVI
{
    /// <summary>
    /// The expected texts in several tests contain this default as x|1|5|, so changing it breaks
    /// them.
    /// </summary>
    public int X = 5;

    public virtual string ClassTag => "none";

    public virtual CfgEncoder Encode() => new CfgEncoder().Add("x", X);

    /// <summary>
    /// An unknown key leaves X as it is, and so does boom, because the exception comes before the
    /// assignment.
    /// </summary>
    public void DecodeTag(string key, CfgData data) => X = key switch
    {
        "x" => data.ToInt(),
        "boom" => throw new InvalidOperationException("an entry that fails"),
        _ => X,
    };

    public void Inspect()
    {
    }
}

[TaggedTypes.Tag("sharp", "Sharp mark", allowDuplicates: false)]
internal class Sharp : Mark
{
    public override string ClassTag => "sharp";
}

[TaggedTypes.Tag("blur")]
internal sealed class Soft : Mark
{
    public override string ClassTag => "blur";
}

/// <summary>A class that no <c>DerivedList</c> names, though one names its parent.</summary>
internal sealed class Stranger : Sharp
{
    /// <summary>
    /// The tag sharp is inherited, but y is a key that DecodeTag ignores, so X is not carried over
    /// by this text.
    /// </summary>
    public override CfgEncoder Encode() => new CfgEncoder().Add("y", 2);
}

/// <summary>Holds a value of every kind that the codec writes, and further trees.</summary>
internal sealed class Tree : ICfg
{
    public string? Name;
    public Vector3 Place;
    public Color Tint;
    public Matrix4x4[] Turns = [];
    public Dictionary<int, string> Notes = [];
    public List<Mark?> Marks = [];
    public CountlessInt Counts = new();
    public List<Tree> Children = [];

    /// <summary>
    /// Children get one level less and stop at 0, which bounds the recursion. All values are drawn
    /// from the one Chance, so the same state gives the same tree.
    /// </summary>
    public static Tree Random(Chance chance, int levels)
    {
        return new()
        {
            Name = Word(),
            Place = new(Eighths(), Eighths(), Eighths()),
            Tint = new(Eighths(), Eighths(), Eighths(), Eighths()),
            Turns = [.. Some(() => Matrix4x4.CreateTranslation(Eighths(), 0, Eighths()))],
            Notes = Some(Word).Index().ToDictionary(),
            Marks = [.. Some<Mark?>(() => chance.Next(3) switch { 0 => null, 1 => new Soft { X = chance.Next(99) }, _ => new Sharp() })],
            Counts = new() { [chance.Next(9999)] = chance.Next(-9, 9) },
            Children = levels == 0 ? [] : [.. Some(() => Random(chance, levels - 1))],
        };

        // Eighths are exact in binary and have at most three decimals, so they can be compared
        // after a trip through text.
        float Eighths() => chance.Next(-16, 16) / 8f;

        // The letters include the codec's own separator, a digit that could pass for a length, a
        // non-ASCII letter and a line break. The word may also be empty.
        string Word() => string.Concat(Enumerable.Range(0, chance.Next(6)).Select(_ => "|1e_ä\n"[chance.Next(6)]));

        // Gives 0 to 2 elements, made lazily. Each caller has to store the result at once, because
        // a second enumeration would draw new numbers.
        IEnumerable<T> Some<T>(Func<T> make) => Enumerable.Range(0, chance.Next(3)).Select(_ => make());
    }

    /// <summary>All values of the tree as text, written without the codec.</summary>
    public override string ToString() =>
        $"({Name} {Place} {Tint} {string.Concat(Turns)} {string.Concat(Notes)} {string.Concat(Marks.Select(m => $"{m?.ClassTag}{m?.X},"))} "
        + $"{string.Concat(Counts.Select(count => $"{Counts.currentEnumerationIndex}={count}"))} {string.Concat(Children)})";

    /// <summary>
    /// Each tag must match a case in DecodeTag. Marks go through Add_Abstract, which records the
    /// class, as a mark may be a Soft, a Sharp or null.
    /// </summary>
    public CfgEncoder Encode() => new CfgEncoder()
        .Add_String("n", Name).Add("p", Place).Add("c", Tint).Add("t", Turns).Add("no", Notes)
        .Add_Abstract("m", Marks).Add("cn", Counts).Add("ch", Children);

    public void DecodeTag(string key, CfgData data)
    {
        switch (key)
        {
            case "n": Name = data.ToString(); break;
            case "p": Place = data.ToVector3(); break;
            case "c": Tint = data.ToColor(); break;
            case "t": Turns = data.ToArray(out _); break;
            case "no": data.ToDictionary(out Notes); break;
            // The list of derived types turns each stored tag back into its class.
            case "m": data.ToList(out Marks, TaggedTypes<Mark>.DerrivedList!); break;
            case "cn": Counts.Decode(data); break;
            case "ch": data.ToList(out Children); break;
        }
    }
}
