using System.Collections;
using System.Globalization;

namespace Tarnwick.Codec;

/// <summary>Reads a Cfg text once, from start to end: each tag, then its data. Throws if the text is damaged.</summary>
public sealed class CfgDecoder(string? data) : IEnumerable<string>
{
    /// <summary>The deepest nesting of a text. No object comes near it, and a deeper text could overflow the stack.</summary>
    public const int DeepestNesting = 256;

    [ThreadStatic]
    private static bool _ignoreErrors;

    [ThreadStatic]
    private static int _nesting;

    private readonly string _data = data ?? "";
    private int _position;
    private bool _expectingGetData;

    public CfgDecoder(CfgData data)
        : this(data.ToString())
    {
    }

    public delegate void DecodeDelegate(string tag, CfgData data);

    public static string ListElementTag => CfgEncoder.ListElementTag;

    public string? CurrentTag { get; set; }

    /// <summary>The number of tags read since the enumeration began.</summary>
    public int currentTagIndex { get; private set; }

    public bool GotData => _position < _data.Length;

    /// <summary>Reads the next tag. Returns null if there are no more entries.</summary>
    public string? GetNextTag()
    {
        if (!GotData)
            return null;
        ExpectTag();
        _expectingGetData = true;
        if (ToNextSplitter() is not { Length: > 0 } tag)
        {
            Log.Error(TwGeneral.F(
                "Tag was empty after [{1}] tag. Position: {2} Length: {3}  {0} {4}",
                Environment.NewLine, CurrentTag, CfgEncoder.TextOf(_position), CfgEncoder.TextOf(_data.Length), _data));
            throw new FormatException("Tag length was 0");
        }

        currentTagIndex++;
        return CurrentTag = tag;
    }

    public CfgData GetData()
    {
        if (!_expectingGetData)
            throw new InvalidOperationException("Was expecting Get Tag");
        _expectingGetData = false;
        var lengthText = ToNextSplitter();
        if (!int.TryParse(lengthText, CultureInfo.InvariantCulture, out var length) || length < 0 || length > _data.Length - _position)
        {
            Log.Error(TwGeneral.F("Couldn't get next splitter section [{0}] of {1}", CurrentTag, _data));
            throw new FormatException($"\"{lengthText}\" can't be the length of [{CurrentTag}]");
        }

        var found = _data.Substring(_position, length);
        _position += length + 1;
        return new(found);
    }

    /// <summary>Returns the remaining tags. The data of each must be read before the next tag.</summary>
    public IEnumerator<string> GetEnumerator()
    {
        currentTagIndex = 0;
        for (ExpectTag(); GetNextTag() is { } tag; ExpectTag())
            yield return tag;
    }

    public void DecodeTagsFor(DecodeDelegate decodeDelegate)
    {
        using var level = GoDeeper();
        foreach (var tag in this)
            decodeDelegate(tag, GetData());
    }

    public T? DecodeTagsFor<T>(T? std)
        where T : class, ICfgDecode
    {
        if (std is null)
            Log.Warn("Decode Target is Null");
        else if (_ignoreErrors)
            DecodeTagsFor((tag, entry) => TryDecodeTag(std, tag, entry));
        else
            DecodeTagsFor(std.DecodeTag);
        return std;
    }

    /// <summary>Reads into an object or a value type. Errors are always thrown.</summary>
    public void DecodeTagsFor<T>(ref T std)
        where T : ICfg
    {
        using var level = GoDeeper();
        foreach (var tag in this)
            std.DecodeTag(tag, GetData());
    }

    /// <summary>Reads all entries. An entry that fails is logged and skipped, also in nested objects.</summary>
    public void DecodeTagsIgnoreErrors<T>(T? std)
        where T : class, ICfgDecode
    {
        _ignoreErrors = true;
        try
        {
            DecodeTagsFor(std);
        }
        catch (Exception e)
        {
            Log.Exception(e, "reading a Cfg text");
        }
        finally
        {
            _ignoreErrors = false;
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Counts a level of nesting until the result is disposed. Throws if there are too many.</summary>
    internal static Level GoDeeper()
    {
        if (_nesting >= DeepestNesting)
            throw new FormatException($"the text is nested more than {DeepestNesting} levels deep");
        _nesting++;
        return default;
    }

    private void TryDecodeTag(ICfgDecode target, string tag, CfgData entry)
    {
        try
        {
            target.DecodeTag(tag, entry);
        }
        catch (Exception e)
        {
            Log.Error(_data + Environment.NewLine + e);
        }
    }

    private void ExpectTag()
    {
        if (_expectingGetData)
            throw new InvalidOperationException("Was expecting Get Data");
    }

    private string ToNextSplitter()
    {
        var end = _data.IndexOf(CfgEncoder.Splitter, _position);
        if (end < 0)
            throw new FormatException($"the text ends in the middle of an entry, after {_position} letters");
        var piece = _data[_position..end];
        _position = end + 1;
        return piece;
    }

    internal readonly struct Level : IDisposable
    {
        public void Dispose() => _nesting--;
    }
}
