/*
 * Uses a TextField as a player would: tapping to focus, typing, striking keys, dragging over text,
 * and reading the text, the caret and the drawn pixels. Typed text goes to the focused field, so
 * tests tap it or call Focus first. Points to tap are computed from the label that shows the text,
 * which keeps the tests free of letter widths.
 */
using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Input;
using Tovlin.Engine.Tests.Input;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Widgets;

public sealed class TextFieldTests : IDisposable
{
    private readonly World world = new();
    private readonly TextField entry = Stage.Box("Name", 0, 0, 600, 100).Add<TextField>();

    public void Dispose() => world.Dispose();

    private Label Shown => entry.Object.Find("Text")!.Get<Label>()!;

    [Fact]
    public void A_name_is_typed_after_a_tap_and_only_then()
    {
        var told = new List<string>();
        entry.TextChanged += told.Add;
        entry.CharacterLimit = 5;
        entry.Placeholder = "Your name";
        Assert.True(entry.Object.Find("Placeholder")!.Get<Label>()!.IsVisible);
        // Nothing has the focus yet, and Type refuses to work into the void.
        Assert.Throws<InvalidOperationException>(() => world.Type("Nobody"));

        world.Tap("Name");
        world.Type("Max <b>");
        // The limit of 5 cuts the rest. The < must reach the label as it is and not be read as
        // markup.
        Assert.Equal("Max <", entry.Text);
        Assert.Equal((entry.Text, false), (Shown.Text, entry.Object.Find("Placeholder")!.Get<Label>()!.IsVisible));
        world.Strike(Key.Backspace);
        // Typing several letters in one go is reported once, with the text already cut.
        Assert.Equal(["Max <", "Max "], told);
    }

    [Fact]
    public void The_caret_goes_where_the_pointer_is()
    {
        entry.Text = "one two three";
        TapBefore(4);
        world.Type("and ");
        Assert.Equal("one and two three", entry.Text);

        // A second tap right after the first is a double click, which selects the word.
        world.Run(1);
        TapBefore(9);
        TapBefore(9);
        world.Type("2");
        Assert.Equal("one and 2 three", entry.Text);

        world.Drag(PointBefore(0), PointBefore(8));
        world.Strike(Key.Cut);
        Assert.Equal(("2 three", "one and "), (entry.Text, world.Input.Clipboard.Text));
        world.Strike(Key.End);
        world.Strike(Key.Paste);
        Assert.Equal("2 threeone and ", entry.Text);
        // Pasting is one step, so a single undo removes it whole.
        world.Strike(Key.Undo);
        Assert.Equal("2 three", entry.Text);
    }

    [Fact]
    public void The_caret_moves_up_and_down_in_its_column()
    {
        entry.IsMultiline = true;
        entry.Object.Placement.SizeDelta = new(600, 400);
        entry.Text = "a long line\nx\nanother line";
        world.Tap("Name");
        // Column 7 of the first line. The second has one letter, but the caret must remember its
        // column and come out near 14 + 7 = 21 in the third; the range allows for letters of
        // different width.
        TapBefore(7);
        world.Strike(Key.Down);
        world.Strike(Key.Down);
        world.Type("|");
        Assert.InRange(entry.Text.IndexOf('|'), 19, 22);
        world.Strike(Key.Home);
        world.Type("2");
        world.Strike(Key.Up);
        world.Strike(Key.Up);
        // The third Up starts in the first line and goes to the very beginning, where "1" is then
        // typed.
        world.Strike(Key.Up);
        world.Type("1\n");
        Assert.StartsWith("1\na long line\nx\n2anothe", entry.Text);
    }

    [Fact]
    public void The_caret_stays_in_sight()
    {
        world.Tap("Name");
        world.Type(string.Concat(Enumerable.Repeat("wide words ", 20)));
        var box = entry.Placement.CanvasBounds();
        // The text is far wider than the field, so the caret can be near the right edge only if
        // the text has scrolled along.
        Assert.InRange(entry.CaretBounds.X, box.XMax - 60, box.XMax);
        world.Strike(Key.Home);
        Assert.InRange(entry.CaretBounds.X, box.XMin, box.XMin + 60);
    }

    /// <summary>The window keeps its pixels, and draws only what has changed.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Text_caret_and_selection_are_drawn_however_long_the_text_is(bool isMultiline)
    {
        entry.IsMultiline = isMultiline;
        using var pixels = new SKBitmap((int)world.PixelSize.X, (int)world.PixelSize.Y);
        using var window = new SKCanvas(pixels);
        world.Tap("Name");
        world.Type("a few words");

        // A graphic that has just appeared is drawn again in the next frame.
        Draw();
        Draw();
        world.Strike(Key.SelectAll);
        AssertSeen(1000);

        // Drops the selection; otherwise the typing would replace the text instead of adding to
        // it.
        world.Strike(Key.End);
        world.Type(string.Concat(Enumerable.Repeat(isMultiline ? "\nwide words" : " wide words", 20)));
        AssertSeen(200);
        world.Strike(Key.SelectAll);
        AssertSeen(1000);

        void AssertSeen(int atLeast)
        {
            Draw();
            using var anew = new SKBitmap(pixels.Width, pixels.Height);
            using var canvas = new SKCanvas(anew);
            world.Renderer.DrawAll(canvas);
            // The kept picture, patched with changes alone, must equal one drawn from nothing,
            // byte for byte. A difference means that a changed area was not drawn again.
            Assert.True(anew.Bytes.AsSpan().SequenceEqual(pixels.Bytes), "an old part of the picture has stayed");
            // The corner lies outside the field and serves as background. Pixels unlike it are
            // counted, so an empty picture cannot pass; a selection covers more, hence its higher
            // bound.
            var ground = anew.GetPixel(0, 0);
            Assert.InRange(anew.Pixels.Count(pixel => pixel != ground), atLeast, int.MaxValue);
        }

        void Draw()
        {
            world.Renderer.FindChanges();
            world.Renderer.DrawChanges(window);
        }
    }

    [Fact]
    public void Letters_are_no_commands_while_a_text_is_written()
    {
        var input = world.Input;
        entry.Focus();
        input.ReportKey(Key.Digit1, true);
        input.ReportKey(Key.Escape, true);
        world.Step();
        // The digit is withheld as a command because it is text, while Escape still comes through.
        // The digit is held nonetheless, and the last check sees it again once the focus is gone.
        Assert.Equal((false, true, true), (input.WentDown(Key.Digit1), input.WentDown(Key.Escape), input.IsAnythingHeld));

        var submitted = "";
        entry.Submitted += text => submitted = text;
        // In a field of one line the line break submits and does not enter the text.
        world.Type("done\n");
        Assert.Equal("done", submitted);
        world.TapAt(new(0, 500));
        Assert.False(entry.IsFocused);
        Assert.True(input.IsHeld(Key.Digit1));
    }

    [Fact]
    public void A_field_that_goes_away_takes_no_more_text()
    {
        entry.Focus();
        entry.Object.SetActive(false);
        Assert.Null(world.Input.TextTarget);
        entry.Object.SetActive(true);
        entry.Focus();
        entry.Object.Destroy();
        // Reported straight to the input, because Type throws when there is no target; the text
        // must vanish quietly.
        world.Input.ReportText("lost");
        world.Step();
        Assert.Null(world.Input.TextTarget);
    }

    private void TapBefore(int index) => world.TapAt(PointBefore(index));

    private Vector2 PointBefore(int index)
    {
        var caret = Shown.CaretAt(index);
        // One to the right of the boundary, so that rounding cannot put the point on the letter
        // before it.
        return Shown.Placement.ToCanvas(caret.Center) + new Vector2(1, 0);
    }
}
