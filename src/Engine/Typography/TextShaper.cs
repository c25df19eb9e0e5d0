/*
 * Places all characters of a text on one endless line, which the layout later cuts into lines by
 * comparing pen positions. Shape walks through the looks in order and hands the pen from one part
 * to the next: PlacePicture reserves room for a picture, and ShapePart splits text into runs of
 * one font and script, which ShapeRun passes to HarfBuzz. The results are gathered in ShapedText:
 * glyphs with their places, runs that point to ranges of glyphs, and for each character its pen
 * position and whether the caret can stop there. All sizes are those before the text is reduced to
 * fit.
 */
using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Tovlin.Engine.Typography;

/// <summary>
/// Turns characters into positioned glyphs. The text is split by look, font and script, and each part is shaped separately.
/// </summary>
internal sealed class TextShaper(FontLibrary fonts)
{
    /// <summary>The height of an inline picture as a factor of the font size. It equals a line of text without extra space.</summary>
    public const float PictureHeight = 1.2f;

    /// <summary>The space between an inline picture and a word next to it, as a share of the font size.</summary>
    private const float PictureSpace = 0.16f;

    /// <summary>
    /// The extra space between letters that are thickened, as a share of the thickness. Fonts with real heavy weights are wider too.
    /// </summary>
    private const float SpaceForThickness = 0.4f;

    private static readonly Feature[] NoFeatures = [];
    /// <summary>
    /// The OpenType feature that gives all digits the same width, in fonts that have it.
    /// </summary>
    private static readonly Feature[] TabularNumbers = [new(new Tag('t', 'n', 'u', 'm'), 1)];
    private static readonly Language Language = new("en");

    /// <summary>
    /// Reused for every run, so one shaper can't shape two texts at the same time.
    /// </summary>
    private readonly Buffer buffer = new();

    public ShapedText Shape(TaggedText tagged, TextStyle style)
    {
        var shaped = new ShapedText(tagged);
        var pen = 0f;
        for (var i = 0; i < tagged.Looks.Count; i++)
        {
            var (start, look) = tagged.Looks[i];
            var end = i + 1 < tagged.Looks.Count ? tagged.Looks[i + 1].Start : tagged.Text.Length;
            pen = look.Picture is null ? ShapePart(shaped, start, end, look, style, pen) : PlacePicture(shaped, start, look, style, pen);
        }

        shaped.Pens[^1] = pen;
        shaped.Stops[^1] = true;
        // Characters that start no cluster, such as the second half of a surrogate pair or a
        // joined accent, take the pen of the character before. Going upwards carries it through
        // longer clusters: if 4 is a stop and 5 and 6 aren't, both get the pen of 4.
        for (var i = 1; i < shaped.Stops.Length; i++)
        {
            if (!shaped.Stops[i])
                shaped.Pens[i] = shaped.Pens[i - 1];
        }

        return shaped;
    }

    private float PlacePicture(ShapedText shaped, int start, TagLook look, TextStyle style, float pen)
    {
        var size = look.SizeIn(style);
        var picture = fonts.Pictures.Find(look.Picture!);
        // The range of glyphs is empty, as the painter draws the sprite instead, but the run still
        // covers its one character.
        shaped.Runs.Add(new(start, start + 1, shaped.Glyphs.Count, shaped.Glyphs.Count, null, size, look) { Picture = picture });
        var room = fonts.Pictures.IsLetter(look.Picture!) ? 0 : size * PictureSpace;
        // The gap before the picture is part of its pen position, so it vanishes when the picture
        // starts a line. At size 30, a square picture between two words takes 4.8 + 36 + 4.8 =
        // 45.6.
        shaped.Pens[start] = pen + (IsWordAt(shaped.Text, start - 1) ? room : 0);
        shaped.Stops[start] = true;
        return shaped.Pens[start] + size * PictureHeight * picture.Size.X / picture.Size.Y + (IsWordAt(shaped.Text, start + 1) ? room : 0);
    }

    /// <summary>
    /// Indexes outside the text count as no word. Neither does another picture, so adjacent
    /// pictures get no gap.
    /// </summary>
    private static bool IsWordAt(string text, int index) =>
        index >= 0 && index < text.Length && !char.IsWhiteSpace(text[index]) && text[index] != TagReader.PictureMark;

    private float ShapePart(ShapedText shaped, int start, int end, TagLook look, TextStyle style, float pen)
    {
        // Bold is relative to the style but at least 700: 400 and 500 become 700, 600 becomes 800,
        // and 800 becomes 900.
        var weight = look.IsBold ? Math.Clamp(style.Weight + 200, 700, 900) : style.Weight;
        var size = look.SizeIn(style);
        var features = style.TabularNumbers ? TabularNumbers : NoFeatures;
        FontFace? face = null;
        var script = Script.Common;
        var from = start;
        for (var i = start; i < end;)
        {
            // An unpaired surrogate is treated as the replacement character, which is one UTF-16
            // unit long, so the loop still moves on by one.
            var character = Rune.TryGetRuneAt(shaped.Text, i, out var rune) ? rune : Rune.ReplacementChar;
            var isControl = Rune.IsControl(character);
            var next = isControl ? null : FaceFor(character, weight, face);
            var own = isControl ? Script.Common : ScriptOf(character);
            // Digits, spaces and punctuation have no script of their own and never split a run;
            // the run takes the first real script it meets. "12 abc" can thus be shaped as one
            // Latin run.
            var isNewScript = own != Script.Common && script != Script.Common && own != script;
            if (next != face || isNewScript)
            {
                Flush(i);
                (face, script, from) = (next, Script.Common, i);
            }

            if (own != Script.Common)
                script = own;
            // Control characters such as line breaks get no glyph and no width, only a caret stop.
            // The null face has already flushed the text before them, so the pen is up to date
            // here.
            if (isControl)
            {
                shaped.Pens[i] = pen;
                shaped.Stops[i] = true;
            }

            i += character.Utf16SequenceLength;
        }

        Flush(end);
        return pen;

        void Flush(int to)
        {
            if (face is null || to == from)
                return;
            var thickness = face.Thicken(weight) * size;
            var first = shaped.Glyphs.Count;
            pen = ShapeRun(shaped, from, to, face, script, features, size, thickness, pen);
            shaped.Runs.Add(new(from, to, first, shaped.Glyphs.Count, face, size, look) { Thickness = thickness });
        }
    }

    private float ShapeRun(
        ShapedText shaped, int start, int end, FontFace face, Script script, Feature[] features, float size, float thickness, float pen)
    {
        // This also resets direction, script and language, so they must be set again for each run.
        buffer.ClearContents();
        // The whole text is passed with a range, so that cluster values are indexes into the whole
        // text and can be used directly for Pens and Stops.
        buffer.AddUtf16(shaped.Text.AsSpan(), start, end - start);
        buffer.Direction = Direction.LeftToRight;
        buffer.Script = script;
        buffer.Language = Language;
        face.Shaping.Shape(buffer, features);

        // Converts font units to canvas units: with 0.001 em per unit and size 30, an advance of
        // 500 becomes 15.
        var unit = size * face.EmPerUnit;
        var space = thickness * SpaceForThickness;
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var last = -1;
        for (var i = 0; i < infos.Length; i++)
        {
            var character = (int)infos[i].Cluster;
            // Only the first glyph of a cluster sets the pen and the stop, so the caret can't land
            // between a letter and its separate accent glyph.
            if (character != last)
            {
                shaped.Pens[character] = pen;
                shaped.Stops[character] = true;
                last = character;
            }

            shaped.Glyphs.Add((ushort)infos[i].Codepoint);
            shaped.Characters.Add(character);
            // Half of the extra space goes before the glyph, so that it sits in the middle of its
            // widened advance. HarfBuzz's y goes up, hence the minus.
            shaped.Places.Add(new(pen + space / 2 + positions[i].XOffset * unit, -positions[i].YOffset * unit));
            var advance = positions[i].XAdvance;
            // Glyphs without an advance, such as accents, add no extra space, or accented letters
            // would be wider than plain ones.
            pen += advance == 0 ? 0 : advance * unit + space;
        }

        return pen;
    }

    /// <summary>
    /// Returns the font face for a character. Spaces, accents and joiners keep the font of the character before them, so that no syllable
    /// is split.
    /// </summary>
    private FontFace FaceFor(Rune character, int weight, FontFace? current)
    {
        if (character.IsAscii && character.Value != ' ')
            return fonts.FaceFor(character.Value, weight);
        var isFormat = Rune.GetUnicodeCategory(character) == UnicodeCategory.Format || character.Value is >= 0xFE00 and <= 0xFE0F;
        // At the start of a part or after a control character there is no font to keep, so an
        // invisible format character gets the font for a space.
        if (current is null)
            return fonts.FaceFor(isFormat ? ' ' : character.Value, weight);
        // Format characters keep the current font even if it lacks them; spaces and accents keep
        // it only if it has them.
        return isFormat || Attaches(character) && current.Has(character.Value) ? current : fonts.FaceFor(character.Value, weight);
    }

    private static bool Attaches(Rune character) => character.Value == ' ' || Rune.GetUnicodeCategory(character)
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;

    private static Script ScriptOf(Rune character)
    {
        if (character.IsAscii)
            return char.IsAsciiLetter((char)character.Value) ? Script.Latin : Script.Common;
        var script = UnicodeFunctions.Default.GetScript(character.Value);
        // Japanese mixes kana with Han characters within words, so they count as one script and
        // aren't split into separate runs.
        if (script == Script.Hiragana || script == Script.Katakana)
            return Script.Han;
        return script == Script.Inherited || script == Script.Unknown ? Script.Common : script;
    }
}
