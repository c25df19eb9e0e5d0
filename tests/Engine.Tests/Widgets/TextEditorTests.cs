/*
 * Checks TextEditor, the editing logic without any drawing, through a small notation in which a
 * string shows text, caret and selection together. Read turns such a string into an editor, Strike
 * performs one key on it, and Show writes the state back for comparison. New cases therefore need
 * no more than another line of data.
 */
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Widgets;

public class TextEditorTests
{
    /// <summary>
    /// The caret is |, a selection runs from [ to the caret. Keys: &lt; and &gt; move, w makes a step a word, s selects on the way,
    /// b and d delete before and behind, U and R take back and do again, anything in quotes is inserted, with _ for a blank.
    /// </summary>
    [Theory]
    [InlineData("ab|c", "<", "a|bc")]
    [InlineData("|abc", "<", "|abc")]
    [InlineData("abc|", ">", "abc|")]
    [InlineData("a[bc|d", "<", "a|bcd")]
    [InlineData("a[bc|d", ">", "abc|d")]
    [InlineData("a|bcd", "s> s>", "a[bc|d")]
    [InlineData("a[bc|d", "b", "a|d")]
    [InlineData("a[bc|d", "'x'", "ax|d")]
    [InlineData("ab|cd", "b d", "a|d")]
    [InlineData("|ab", "b", "|ab")]
    [InlineData("one  two| three", "w<", "one  |two three")]
    [InlineData("one| two three", "w>", "one two| three")]
    [InlineData("one two| three", "wb wb", "| three")]
    [InlineData("a👨‍👩‍👧|b", "b", "a|b")]
    [InlineData("ae\u0301|b", "<", "a|e\u0301b")]
    [InlineData("a|", "'b' 'c' U", "a|")]
    [InlineData("a|", "'b' '_' 'c' U", "ab |")]
    [InlineData("a|", "'b' '_' 'c' U U U U", "a|")]
    [InlineData("a|", "'b' < 'c' U U R", "a|b")]
    [InlineData("a[b|", "b U", "ab|")]
    [InlineData("a|", "'b' U 'c' R", "ac|")]
    public void Keys_do_what_writers_expect(string before, string keys, string after)
    {
        // Undo takes back a run of typing as one step, and a blank ends the run: after b, blank, c
        // it leaves "ab ". Moving the caret ends it too. Surplus undos do nothing, and typing
        // after an undo discards what could be done again.
        var editor = Read(before);
        foreach (var key in keys.Split(' '))
            Strike(editor, key);
        Assert.Equal(after, Show(editor));
    }

    [Theory]
    [InlineData(5, false, "abc|", "'defg'", "abcde|")]
    [InlineData(3, false, "abc|", "'d'", "abc|")]
    [InlineData(3, false, "a[bc|", "'defg'", "ade|")]
    [InlineData(3, false, "a|", "'👨‍👩‍👧👍👍'", "a👨‍👩‍👧👍|")]
    [InlineData(2, false, "long|", "'x' b", "lon|")]
    [InlineData(0, false, "a|", "'1\r\n2\n'", "a1 2|")]
    [InlineData(0, true, "a|", "'1\r\n2\n'", "a1\n2\n|")]
    [InlineData(0, true, "a|", "'\u0007\ud83dx\t.'", "ax .|")]
    public void Typed_text_is_cut_to_the_limit_and_cleaned(int limit, bool isMultiline, string before, string keys, string after)
    {
        // Set after the text, so "long" may stand with a limit of 2: typing is refused, deleting
        // still works. A limit of 0 means none. A selection about to be replaced frees its room,
        // and a joined emoji counts as one character.
        var editor = Read(before);
        (editor.Limit, editor.IsMultiline) = (limit, isMultiline);
        foreach (var key in keys.Split(' '))
            Strike(editor, key);
        Assert.Equal(after, Show(editor));
    }

    [Theory]
    [InlineData("one two", 0, "[one| two")]
    [InlineData("one two", 3, "one[ |two")]
    [InlineData("one two", 7, "one [two|")]
    [InlineData("", 0, "|")]
    public void A_double_click_selects_a_word(string text, int index, string after)
    {
        var editor = Read(text + "|");
        // On a blank, index 3, the blank itself is selected; at the end of the text the last word
        // is; an empty text gives no selection.
        editor.SelectWord(index);
        Assert.Equal(after, Show(editor));
    }

    private static void Strike(TextEditor editor, string key)
    {
        // Comes first, since quoted text may itself contain w, s or a command letter.
        if (key[0] == '\'')
        {
            // Keys are split at blanks, so a blank in the text has to be written as _ and is
            // restored here.
            editor.Insert(key[1..^1].Replace('_', ' '));
            return;
        }

        var byWord = key.Contains('w');
        var extends = key.Contains('s');
        // The last letter names the action; w and s stand before it, as in "wb".
        switch (key[^1])
        {
            case '<' or '>':
                editor.Move(key[^1] == '<' ? -1 : 1, extends, byWord);
                break;
            case 'b' or 'd':
                editor.Delete(key[^1] == 'b' ? -1 : 1, byWord);
                break;
            case 'U':
                editor.Undo();
                break;
            case 'R':
                editor.Redo();
                break;
        }
    }

    private static TextEditor Read(string marked)
    {
        var editor = new TextEditor();
        var plain = marked.Replace("[", "").Replace("|", "");
        editor.SetText(plain);
        // The [ is taken out first because it stands before the caret and would shift its index:
        // "a[bc|d" gives anchor 1 and caret 3, not 4.
        var caret = marked.Replace("[", "").IndexOf('|');
        var anchor = marked.IndexOf('[');
        editor.Select(anchor < 0 ? caret : anchor, caret);
        return editor;
    }

    private static string Show(TextEditor editor)
    {
        // The caret mark goes in first. As the anchor lies before it, the anchor's index still
        // fits the longer string.
        var shown = editor.Text.Insert(editor.Caret, "|");
        return editor.Anchor == editor.Caret ? shown : shown.Insert(editor.Anchor, "[");
    }
}
