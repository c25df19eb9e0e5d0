/*
 * Reads a JSON text letter by letter and cuts it into the values of its outermost list or object.
 * Read feeds the letters to Take, which acts on the current stage and returns a message to stop at
 * an error. Names and values collect in one buffer; TakeData stores a value when its comma or
 * closing bracket arrives. Nested layers stay text until another JsonLayer reads them. Nothing is
 * reset, so an instance is good for one Read.
 */
using System.Text;

namespace Tarnwick.Inspector.Json;

/// <summary>Splits the outermost layer of a JSON text into the texts of its values, which keep their quotes and spaces.</summary>
internal sealed class JsonLayer(string text)
{
    private readonly StringBuilder _buffer = new();
    private readonly List<JsonProperty> _properties = [];
    private List<JsonBase>? _values;
    private JsonDecodingStage _stage;
    private string _name = "";
    private bool _isInText;
    private int _depth;

    /// <summary>
    /// An object such as {"a":1} passes through the stages in this order and returns to
    /// ExpectingVariableName after the value. A list goes straight to ReadingData and stays there.
    /// </summary>
    private enum JsonDecodingStage
    {
        DataTypeDecision = 0,
        ExpectingVariableName = 1,
        ReadingVariableName = 2,
        ExpectingTwoDots = 3,
        ReadingData = 4,
    }

    /// <summary>Returns a list or an object, or null for anything else. Errors in the text are logged.</summary>
    public JsonBase? Read()
    {
        for (var i = 0; i < text.Length; i++)
        {
            if (Take(text[i], i) is not { } complaint)
                continue;
            JsonString.LogError(complaint);
            return null;
        }

        // An empty list gives a JsonList without values, but an object without properties gives
        // null, so JsonString.Decode then treats {} as a plain value.
        return _values is not null ? new JsonList(_values) : _properties.Count > 0 ? new JsonClass(_properties) : null;
    }

    /// <summary>Processes a letter. Returns an error message if the text is invalid.</summary>
    private string? Take(char c, int at)
    {
        // The order of the cases matters. Data and names come first because spaces, quotes or
        // brackets can belong to them; only after that may spaces be skipped.
        switch (_stage, c)
        {
            case (JsonDecodingStage.ReadingData, _):
                TakeData(c);
                return null;
            case (JsonDecodingStage.ReadingVariableName, '"'):
                _name = _buffer.ToString();
                return GoTo(JsonDecodingStage.ExpectingTwoDots);
            case (JsonDecodingStage.ReadingVariableName, _):
                _buffer.Append(c);
                return null;
            case (_, ' '):
                return null;
            case (JsonDecodingStage.ExpectingTwoDots, _):
                return c == ':' ? GoTo(JsonDecodingStage.ReadingData) : "Was Expecting two dots " + text[at..];
            case (_, '"'):
                return GoTo(JsonDecodingStage.ReadingVariableName);
            case (JsonDecodingStage.DataTypeDecision, '{'):
                return GoTo(JsonDecodingStage.ExpectingVariableName);
            case (JsonDecodingStage.DataTypeDecision, '['):
                _values = [];
                return GoTo(JsonDecodingStage.ReadingData);
            case (JsonDecodingStage.DataTypeDecision, _):
                return "Is not collection. First symbol: " + c;
            // The count includes the bracket itself. The message is only logged and reading goes
            // on, as null means no complaint.
            case (_, '}' or ']'):
                if (text.Length - at is > 5 and var left)
                    JsonString.LogError(TwGeneral.F("End of collection detected a bit too early. Left {0} symbols: {1}", left, text[at..]));
                return null;
            default:
                return TwGeneral.F("Was expecting variable name: {0} ", text[at..]);
        }
    }

    /// <summary>
    /// Empties the buffer, so a finished name or value has to be taken out before the call. Returns
    /// null so that Take can pass it on as "no error".
    /// </summary>
    private string? GoTo(JsonDecodingStage stage)
    {
        (_stage, _isInText) = (stage, false);
        _buffer.Clear();
        return null;
    }

    private void TakeData(char c)
    {
        // Between quotes, commas and brackets are ordinary letters and don't touch the depth.
        _isInText ^= c == '"';
        if (_isInText || !EndsValue(c))
        {
            _buffer.Append(c);
            return;
        }

        // An object keeps a property with an empty value, while a list drops empty ones, which is
        // why [] has no elements.
        if (_values is null)
            _properties.Add(new(_name, _buffer.ToString()));
        else if (_buffer.Length > 0)
            _values.Add(new JsonString(_buffer.ToString()));
        GoTo(_values is null ? JsonDecodingStage.ExpectingVariableName : JsonDecodingStage.ReadingData);
    }

    private bool EndsValue(char c)
    {
        // The bracket that opened this layer isn't counted, so the one that closes it brings the
        // depth to -1. In [1,[2,3]] the first comma ends "1" at depth 0, the second stands at
        // depth 1 and stays in the text, and the last bracket ends "[2,3]".
        _depth += c switch { '[' or '{' => 1, ']' or '}' => -1, _ => 0 };
        return c == ',' ? _depth <= 0 : c is ']' or '}' && _depth < 0;
    }
}
