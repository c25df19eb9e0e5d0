/*
 * Collects code as text and keeps track of its indentation and line count, so that the example can
 * be drawn at the right height. Tabs are not written at a line break but by the next Append, which
 * lets In, Out and the indent methods still change the level of a line that has not begun.
 */
using System.Text;

namespace Tarnwick.Inspector.Examples;

/// <summary>Builds an example of code, line by line.</summary>
internal sealed class CodeStringBuilder
{
    public const string TAB = "\t";

    private readonly StringBuilder _sb = new();
    private int _indented;
    /// <summary>
    /// Counts line breaks, so text after the last break is not included.
    /// </summary>
    private int _lines;
    private bool _newLineRequested;

    /// <summary>
    /// Only the start of the text is indented, not lines inside it. An empty string also counts as
    /// a start and writes the tabs.
    /// </summary>
    public CodeStringBuilder Append(string text)
    {
        CheckPreviousLine();
        _sb.Append(text);
        return this;
    }

    public CodeStringBuilder Append(char letter) => Append($"{letter}");

    public CodeStringBuilder AppendLine(string text) => Append(text).AppendLine();

    public CodeStringBuilder AppendLine(char letter) => Append(letter).AppendLine();

    /// <summary>Adds a line break. An empty line gets no tabs, even inside a block.</summary>
    public CodeStringBuilder AppendLine()
    {
        _sb.AppendLine();
        return nl();
    }

    public CodeStringBuilder In() => AppendLine('{').Indent();

    /// <summary>
    /// The level drops first, so the closing brace lines up with the one that In wrote before
    /// raising it.
    /// </summary>
    public CodeStringBuilder Out() => UnIndent().AppendLine('}');

    public CodeStringBuilder Indent() => Shift(1);

    public CodeStringBuilder UnIndent() => Shift(-1);

    public CodeStringBuilder Tab() => Append(TAB);

    /// <summary>Counts a line whose line break is already in the text.</summary>
    public CodeStringBuilder nl()
    {
        (_newLineRequested, _lines) = (true, _lines + 1);
        return this;
    }

    public void DrawExample()
    {
        using var indented = tavi.Indent();
        ToString().TaviLabel(tavi.Styles.FoldedOutLabel).Write_ForCopy_Big(lines: _lines).Nl();
    }

    public override string ToString() => _sb.ToString();

    private CodeStringBuilder Shift(int levels)
    {
        // Stops at 0, so a surplus Out leaves the text at the left edge and the count for Insert
        // is never negative.
        _indented = Math.Max(0, _indented + levels);
        return this;
    }

    private void CheckPreviousLine()
    {
        // False until the first line break, so the very first line gets no tabs even after Indent.
        if (_newLineRequested)
            _sb.Insert(_sb.Length, TAB, _indented);
        _newLineRequested = false;
    }
}
