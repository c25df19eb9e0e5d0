using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Immediate;

internal readonly record struct GuiFont(int Size, GuiFontStyle Style, bool ReadsTags);

/// <summary>A text broken into lines, ready to be measured and drawn.</summary>
internal sealed class GuiText(TextLayout layout, TextStyle style) : IDisposable
{
    private TextPainter? painter;

    public TextLayout Layout { get; } = layout;

    public TextStyle Style { get; } = style;

    public bool IsInUse { get; set; }

    public TextPainter Painter => painter ??= new(Layout);

    public float Width => MathF.Ceiling(Layout.Size.X);

    public float Height => MathF.Ceiling(Layout.Size.Y);

    public float LongestWord => field > 0 ? field : field = FindLongestWord(Layout.Shaped);

    public void Dispose() => painter?.Dispose();

    private static float FindLongestWord(ShapedText shaped)
    {
        var longest = 0f;
        foreach (var word in shaped.Text.AsSpan().SplitAny(" \n"))
            longest = Math.Max(longest, shaped.Width(word.Start.Value, word.End.Value));
        return MathF.Ceiling(longest);
    }
}

/// <summary>
/// Caches texts with their layout, because pages pass the same texts again in every pass. A text that a frame doesn't use is removed.
/// </summary>
internal sealed class GuiTexts(World world) : IDisposable
{
    private readonly Dictionary<(string Text, GuiFont Font, TextRoom Room), GuiText> known = [];

    /// <summary>The text without a limit of its width, so that it isn't wrapped.</summary>
    public GuiText Unbroken(string text, GuiFont font) => Get(text, font, float.PositiveInfinity);

    public GuiText Get(string text, GuiFont font, float width, bool wraps = false, bool clips = false, TextAlign align = default)
    {
        var overflow = clips && !wraps ? TextOverflow.Ellipsis : TextOverflow.Overflow;
        var room = new TextRoom(new(Math.Max(1, width), float.PositiveInfinity), align, wraps, overflow, 0, 1);
        if (!known.TryGetValue((text, font, room), out var found))
            known[(text, font, room)] = found = Make(text, font, room);
        found.IsInUse = true;
        return found;
    }

    /// <summary>Removes the texts that weren't used since the last call.</summary>
    public void Sweep()
    {
        foreach (var (key, text) in known)
        {
            if (!text.IsInUse && known.Remove(key))
                text.Dispose();
            text.IsInUse = false;
        }
    }

    public void Dispose()
    {
        foreach (var text in known.Values)
            text.Dispose();
        known.Clear();
    }

    private GuiText Make(string text, GuiFont font, TextRoom room)
    {
        var style = new TextStyle { Size = font.Size, Weight = font.Style is GuiFontStyle.Bold or GuiFontStyle.BoldAndItalic ? 700 : 500 };
        var tagged = font.ReadsTags ? TagReader.Read(text) : TagReader.AsWritten(text);
        if (font.Style is GuiFontStyle.Italic or GuiFontStyle.BoldAndItalic)
            tagged = tagged with { Looks = [.. tagged.Looks.Select(part => (part.Start, part.Look with { IsItalic = true }))] };
        var shaper = world.Fonts.Shaper;
        return new(new(shaper.Shape(tagged, style), style, room, () => shaper.Shape(TagReader.AsWritten("…"), style)), style);
    }
}
