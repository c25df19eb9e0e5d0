using System.Numerics;

namespace Tarnwick.Codec;

// Writes lists, arrays and dictionaries. Kinds differ in whether an empty or missing collection gets an entry; existing texts depend on
// this.
public sealed partial class CfgEncoder
{
    public CfgEncoder Add(string tag, List<int>? list) => AddEach(tag, list, static (body, e) => body.Add(ListElementTag, e));

    public CfgEncoder Add(string tag, List<uint>? list) => AddEach(tag, list, static (body, e) => body.Add(ListElementTag, e));

    public CfgEncoder Add(string tag, List<Color>? list) => AddEach(tag, list, static (body, e) => body.Add(ListElementTag, e));

    public CfgEncoder Add(string tag, List<Matrix4x4>? list) => AddEach(tag, list, static (body, e) => body.Add(ListElementTag, e));

    public CfgEncoder Add(string tag, IReadOnlyList<string?>? list) =>
        AddEach(tag, list, static (body, e) => body.Add_String(ListElementTag, e));

    public CfgEncoder Add(string tag, Matrix4x4[]? array) =>
        array is null
            ? this
            : Add(tag, new CfgEncoder().Add(LengthTag, array.Length).With(array, static (body, e) => body.Add(ListElementTag, e)));

    public CfgEncoder Add(string tag, Dictionary<int, string>? dic) => Add(tag, dic?.Encode());

    public CfgEncoder Add(string tag, Dictionary<string, string>? dic) => Add(tag, dic.Encode());

    public CfgEncoder Add(string tag, Dictionary<string, int>? dic) => Add(tag, dic.Encode());

    public CfgEncoder Add(string tag, Dictionary<string, CfgData>? dic) => Add(tag, dic.Encode());

    public CfgEncoder Add<T>(string tag, List<T>? list)
        where T : ICfg? => AddEach(tag, list, static (body, e) => body.AddElement(e));

    public CfgEncoder Add<T>(string tag, T[]? array)
        where T : ICfg? => Add(tag, array.Encode());

    public CfgEncoder Add<T>(string tag, Dictionary<string, T>? dic)
        where T : ICfg? => Add(tag, dic.Encode());

    public CfgEncoder Add_IfNotEmpty(string tag, IReadOnlyList<string?>? list) => list is { Count: > 0 } ? Add(tag, list) : this;

    public CfgEncoder Add_IfNotEmpty(string tag, List<int>? list) => list is { Count: > 0 } ? Add(tag, list) : this;

    public CfgEncoder Add_IfNotEmpty(string tag, List<uint>? list) => list is { Count: > 0 } ? Add(tag, list) : this;

    public CfgEncoder Add_IfNotEmpty(string tag, Dictionary<int, string>? dic) => dic is { Count: > 0 } ? Add(tag, dic) : this;

    public CfgEncoder Add_IfNotEmpty(string tag, Dictionary<string, string>? dic) => dic is { Count: > 0 } ? Add(tag, dic) : this;

    public CfgEncoder Add_IfNotEmpty(string tag, Dictionary<string, CfgData>? dic) => dic is { Count: > 0 } ? Add(tag, dic) : this;

    public CfgEncoder Add_IfNotEmpty<T>(string tag, List<T>? list)
        where T : ICfg? => list is { Count: > 0 } ? Add(tag, list) : this;

    /// <summary>Writes a list of lists without the empty ones.</summary>
    public CfgEncoder Add_IfNotEmpty<T>(string tag, List<List<T>>? lists)
        where T : ICfg? =>
        lists is { Count: > 0 } ? AddEach(tag, lists, static (body, inner) => body.Add_IfNotEmpty(ListElementTag, inner)) : this;

    /// <summary>Writes each element under the tag of its class.</summary>
    public CfgEncoder Add_Abstract<T>(string tag, List<T>? list)
        where T : IGotClassTag?, ICfg? =>
        list is { Count: > 0 } ? AddEach(tag, list, static (body, e) => body.AddElement(e, e?.ClassTag)) : this;

    public CfgEncoder Add_Abstract<T>(string tag, T? typeTag)
        where T : IGotClassTag?, ICfg? => typeTag is null ? this : Add(tag, new CfgEncoder().Add(typeTag.ClassTag, typeTag.Encode()));

    /// <summary>
    /// Writes each element under the tag of its class. The classes aren't needed here; the parameter only matches that of the reading
    /// method.
    /// </summary>
    public CfgEncoder Add<T>(string tag, List<T>? list, TaggedTypes.DerrivedList? classes)
        where T : IGotClassTag?, ICfg? => Add_Abstract(tag, list);

    public CfgEncoder Add_IfNotEmpty<T>(string tag, List<T>? list, TaggedTypes.DerrivedList? classes)
        where T : IGotClassTag?, ICfg? => Add_Abstract(tag, list);

    public CfgEncoder Add<T>(string tag, T? typeTag, TaggedTypes.DerrivedList? classes)
        where T : IGotClassTag?, ICfg? => Add_Abstract(tag, typeTag);

    /// <summary>Writes an element. Its tag is the position of its exact class in the given list.</summary>
    public CfgEncoder Add<T>(T? element, List<Type> types)
        where T : ICfg?
    {
        var index = element is null ? -1 : types.IndexOf(element.GetType());
        return AddElement(element, index < 0 ? UnrecognizedTag : TextOf(index));
    }

    /// <summary>Writes a list whose base class names its subclasses in a <see cref="DerivedListAttribute"/>.</summary>
    public CfgEncoder Add_Derrived<T>(string tag, List<T>? list)
        where T : ICfg?
    {
        if (list is null)
            return this;
        if (typeof(T).TryGetDerivedClasses() is { } types)
            return AddEach(tag, list, (body, e) => body.Add(e, types));
        Log.Error(TwGeneral.F("{0} doesn't have Derrived Classes", typeof(T)));
        return this;
    }

    public CfgEncoder Add_IfNotEmpty_Derrived<T>(string tag, List<T>? list)
        where T : ICfg? => list is { Count: > 0 } ? Add_Derrived(tag, list) : this;

    /// <summary>Writes an element. A null element gets an entry too, so that it keeps its position.</summary>
    internal CfgEncoder AddElement(ICfg? element, string? tag = ListElementTag) =>
        element is null ? Add_String(NullTag, null) : Add(tag!, element);

    internal CfgEncoder With<T>(IEnumerable<T>? elements, Action<CfgEncoder, T> add)
    {
        foreach (var element in elements ?? [])
            add(this, element);
        return this;
    }

    private CfgEncoder AddEach<T>(string tag, IEnumerable<T>? elements, Action<CfgEncoder, T> add) =>
        elements is null ? this : Add(tag, new CfgEncoder().With(elements, add));
}
