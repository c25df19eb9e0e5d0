namespace Tovlin.Engine.Typography;

/// <summary>Tells where a line may end: after spaces and hyphens, and between Chinese and Japanese characters.</summary>
internal static class LineBreaks
{
    private const char NoBreakSpace = '\u00A0';
    private const char WordJoiner = '\u2060';
    private const char ZeroWidthSpace = '\u200B';

    private const int MaxOpeningLength = 4;
    private const int MaxNumeralLength = 3;

    private const string NeverFirst =
        "、。，．・：；？！）」』】〉》〕］｝〗〙〛’”…‥—ー々〻゛゜ヽヾゝゞぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ％°%)]}!?,.:;";

    private const string WideEnds = "。！？";

    private const string NeverLast = "（「『【〈《〔［｛〖〘〚‘“￥＄＃([{$€£¥₽₴₹#";

    /// <summary>Whether a new line may begin with the character at this place.</summary>
    public static bool MayBreak(string text, int place)
    {
        if (place <= 0 || place >= text.Length)
            return false;
        var (before, after) = (text[place - 1], text[place]);
        if (after is ' ' or NoBreakSpace or WordJoiner || before is NoBreakSpace or WordJoiner)
            return false;
        if (before == ' ')
            return !KeepsNumberTogether(text, place) && !IsNumeralOfName(text, place);
        if (before is ZeroWidthSpace)
            return true;
        if (IsHyphen(before))
            return place > 1 && char.IsLetterOrDigit(text[place - 2]) && char.IsLetter(after);
        if (!IsWide(before) && !IsWide(after))
            return false;
        return !char.IsLowSurrogate(after) && !char.IsDigit(before) && !NeverFirst.Contains(after) && !NeverLast.Contains(before);
    }

    /// <summary>Whether a new sentence begins at this place. "Mr. Farthing" and "12 tys. monet" don't count as two sentences.</summary>
    public static bool IsNewSentence(string text, int place)
    {
        if (WideEnds.Contains(text[place - 1]) || (place > 1 && text[place - 1] == ' ' && WideEnds.Contains(text[place - 2])))
            return text[place] != ' ' && !NeverFirst.Contains(text[place]);
        if (place < 5 || text[place - 1] != ' ' || text[place] == ' ' || char.IsLower(text[place]))
            return false;
        return text[place - 2] is '!' or '?' or '…' or '।' || text[place - 2] == '.' && text[place - 4] != ' ' && text[place - 5] != ' ';
    }

    /// <summary>
    /// Finds a short word that begins a sentence just before a line break, as it would look lost there: "She needs a loan. She / would
    /// rather not say". Returns where the word begins, or 0 if there is none.
    /// </summary>
    public static int LostOpening(string text, int place)
    {
        var start = place - 1;
        while (start > 0 && char.IsLetter(text[start - 1]))
            start--;
        var length = place - 1 - start;
        return length is > 0 and <= MaxOpeningLength && start > 1 && text[start - 1] == ' ' && text[start - 2] is '.' or '!' or '?' or '…'
            ? start
            : 0;
    }

    /// <summary>
    /// Whether a space is part of a number like "10 000", or lies between a picture and its number. The line must not break there.
    /// </summary>
    private static bool KeepsNumberTogether(string text, int place)
    {
        if (place < 2 || !char.IsDigit(text[place]))
            return false;
        if (text[place - 2] == TagReader.PictureMark)
            return true;
        var digits = 0;
        while (place + digits < text.Length && char.IsDigit(text[place + digits]))
            digits++;
        return digits == 3 && char.IsDigit(text[place - 2]);
    }

    /// <summary>
    /// Whether a name's number follows the space, as in "Persuasion II" or "job 13", and ends the text or a part of a sentence. The number
    /// would mean nothing on a line of its own.
    /// </summary>
    private static bool IsNumeralOfName(string text, int place)
    {
        var end = place;
        while (end < text.Length && text[end] is 'I' or 'V' or 'X')
            end++;
        if (end == place)
        {
            while (end < text.Length && char.IsAsciiDigit(text[end]))
                end++;
        }

        return end - place is > 0 and <= MaxNumeralLength && place > 1 && char.IsLetter(text[place - 2])
            && (end == text.Length || text[end] is '\n' or '.' or ',' or '!' or '?' or '”' or '»');
    }

    private static bool IsHyphen(char c) => c is '-' or '\u2010' or '\u2013' or '\u2014';

    /// <summary>Whether this is a Chinese or Japanese character or punctuation mark. Korean breaks at its spaces.</summary>
    private static bool IsWide(char c) =>
        c is >= '\u3000' and <= '\u30FF' or >= '\u3400' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF01' and <= '\uFF9F'
            or >= '\uD840' and <= '\uD88F';
}
