using System.Globalization;
using System.Text;
using Tovlin.Engine.Input;

namespace Tovlin.Engine.Widgets;

/// <summary>
/// A text with a caret and a selection, and the effects of keys on it. Positions are indexes into the text, and never lie inside what a
/// reader sees as one character.
/// </summary>
internal sealed class TextEditor
{
    private readonly Stack<(string Text, int Caret)> redoStates = new();
    private readonly Stack<(string Text, int Caret)> undoStates = new();
    private bool isTyping;

    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>The fixed end of the selection. Equals the caret if nothing is selected.</summary>
    public int Anchor { get; private set; }

    public int Limit { get; set; }

    public bool IsMultiline { get; set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public string Selected => Text[Start..End];

    /// <summary>Sets a new text from code. It may exceed the limit; nothing can then be typed until it is shorter.</summary>
    public void SetText(string text)
    {
        Text = Clean(text);
        Caret = Anchor = Text.Length;
        undoStates.Clear();
        redoStates.Clear();
        isTyping = false;
    }

    /// <summary>
    /// Takes over a text that the owner has changed after typing. The caret keeps its distance from the end, and undo still works.
    /// </summary>
    public void Follow(string text)
    {
        if (text == Text)
            return;
        var clean = Clean(text);
        var wasAll = Text.Length > 0 && Selected.Length == Text.Length;
        (Caret, Anchor) = wasAll ? (clean.Length, 0) : (Moved(Caret), Moved(Anchor));
        Text = clean;

        int Moved(int place)
        {
            var moved = Math.Clamp(place + clean.Length - Text.Length, 0, clean.Length);
            return moved < clean.Length && char.IsLowSurrogate(clean[moved]) ? moved + 1 : moved;
        }
    }

    /// <summary>Applies a key, except for keys whose effect depends on how the text is broken into lines.</summary>
    public void Strike(KeyPress press, IClipboard clipboard)
    {
        switch (press.Key)
        {
            case Key.Left or Key.Right:
                Move(press.Key == Key.Left ? -1 : 1, press.Shift, press.Control);
                break;
            case Key.Backspace or Key.Delete:
                Delete(press.Key == Key.Backspace ? -1 : 1, press.Control);
                break;
            case Key.Return when IsMultiline:
                Insert("\n");
                break;
            case Key.SelectAll:
                Select(0, Text.Length);
                break;
            case Key.Copy or Key.Cut when Selected.Length > 0:
                clipboard.Text = Selected;
                if (press.Key == Key.Cut)
                    Delete(-1);
                break;
            case Key.Paste:
                Insert(clipboard.Text);
                break;
            case Key.Undo:
                Undo();
                break;
            case Key.Redo:
                Redo();
                break;
        }
    }

    /// <summary>Replaces the selection by a text, cut to what the limit allows.</summary>
    public void Insert(string text)
    {
        var added = Clean(text);
        if (Limit > 0)
        {
            var room = Math.Max(0, Limit - Count(Text) + Count(Selected));
            added = Count(added) > room ? new StringInfo(added).SubstringByTextElements(0, room) : added;
        }

        if (added.Length == 0)
            return;

        // Letters typed in a row are undone together, word by word.
        var isLetter = Count(added) == 1 && !char.IsWhiteSpace(added[0]);
        Remember(isTyping && isLetter && Start == End);
        isTyping = isLetter;
        Replace(Start, End, added);
    }

    /// <summary>Deletes the selection or, if nothing is selected, the character before (-1) or after (1) the caret.</summary>
    public void Delete(int direction, bool byWord = false)
    {
        var other = Start == End ? Next(Caret, direction, byWord) : Anchor;
        if (other == Caret)
            return;
        Remember(false);
        Replace(Math.Min(Caret, other), Math.Max(Caret, other), "");
    }

    /// <summary>Moves the caret. If a selection isn't extended, the caret goes to its edge in that direction.</summary>
    public void Move(int direction, bool extends = false, bool byWord = false)
    {
        if (Start != End && !extends && !byWord)
            MoveTo(direction < 0 ? Start : End);
        else
            MoveTo(Next(Caret, direction, byWord), extends);
    }

    public void MoveTo(int index, bool extends = false)
    {
        isTyping = false;
        Caret = Math.Clamp(index, 0, Text.Length);
        if (!extends)
            Anchor = Caret;
    }

    public void Select(int start, int end)
    {
        MoveTo(start);
        MoveTo(end, true);
    }

    /// <summary>Selects the word, or the space between words, at a position.</summary>
    public void SelectWord(int index)
    {
        if (Text.Length == 0)
            return;
        var inside = Math.Clamp(index, 0, Text.Length - 1);
        var isGap = char.IsWhiteSpace(Text[inside]);
        var (start, end) = (inside, inside);
        while (start > 0 && char.IsWhiteSpace(Text[start - 1]) == isGap)
            start--;
        while (end < Text.Length && char.IsWhiteSpace(Text[end]) == isGap)
            end++;
        Select(start, end);
    }

    public void Undo() => GoTo(undoStates, redoStates);

    public void Redo() => GoTo(redoStates, undoStates);

    private static int Count(string text) => new StringInfo(text).LengthInTextElements;

    private void GoTo(Stack<(string Text, int Caret)> from, Stack<(string Text, int Caret)> to)
    {
        if (!from.TryPop(out var state))
            return;
        to.Push((Text, Caret));
        (Text, Caret) = state;
        Anchor = Caret;
        isTyping = false;
    }

    private void Remember(bool joinsLast)
    {
        redoStates.Clear();
        if (!joinsLast)
            undoStates.Push((Text, Caret));
        isTyping = false;
    }

    private void Replace(int start, int end, string added)
    {
        Text = Text[..start] + added + Text[end..];
        Caret = Anchor = start + added.Length;
    }

    private int Next(int index, int direction, bool byWord)
    {
        if (byWord)
            return NextWord(index, direction);
        if (direction > 0)
            return index < Text.Length ? index + StringInfo.GetNextTextElementLength(Text, index) : index;
        return StringInfo.ParseCombiningCharacters(Text).LastOrDefault(start => start < index);
    }

    private int NextWord(int index, int direction)
    {
        var i = index;
        while (IsIn(i) && char.IsWhiteSpace(At(i)))
            i += direction;
        while (IsIn(i) && !char.IsWhiteSpace(At(i)))
            i += direction;
        return i;

        bool IsIn(int at) => direction > 0 ? at < Text.Length : at > 0;

        char At(int at) => direction > 0 ? Text[at] : Text[at - 1];
    }

    /// <summary>Removes control characters and incomplete characters, and unifies line breaks.</summary>
    private string Clean(string text)
    {
        var lines = text.ReplaceLineEndings("\n");
        if (!IsMultiline)
            lines = lines.Trim('\n').Replace('\n', ' ');
        var clean = new StringBuilder(lines.Length);
        foreach (var rune in lines.Replace('\t', ' ').EnumerateRunes())
        {
            if (rune.Value == '\n' || (!Rune.IsControl(rune) && rune != Rune.ReplacementChar))
                clean.Append(rune);
        }

        return clean.ToString();
    }
}
