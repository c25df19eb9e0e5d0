/*
 * Checks how a label finds fonts for its characters. Each test makes a world, turns off AsksSystem
 * and empties the fallbacks, so that fonts of the machine play no part. Then it lays out a label
 * and compares its width or the logged errors.
 */
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Tests.Typography;

public class FontTests
{
    [Fact]
    public void A_text_on_the_screen_changes_with_the_fallback_fonts()
    {
        using var world = new World();
        world.Fonts.Fallbacks.Clear();
        var label = new SceneObject("label").Add<Label>();
        (label.Text, label.FontSize, label.Weight) = ("桥桥桥", 40, 400);
        label.Measure(1000);
        world.Fonts.AsksSystem = false;
        var before = label.Measure(1000);
        // Three characters of one em at size 40 are 120 wide, so any other width shows that the
        // boxes are not in use yet.
        Assert.NotEqual(120, before.X, 1);

        world.Fonts.Register("Boxes", BoxFont.With("桥"));
        var load = world.Assets.Load<FontFamily>("Boxes");
        world.Run(0.2);
        world.Fonts.Fallbacks.Add(load.Result!);
        Assert.Equal(120, label.Measure(1000).X, 1);
        world.Fonts.Fallbacks.Clear();
        Assert.Equal(before, label.Measure(1000));
    }

    [Fact]
    public void A_character_that_no_font_has_is_logged_once()
    {
        using var world = new World();
        world.Fonts.AsksSystem = false;
        world.Fonts.Fallbacks.Clear();
        var errors = new List<string>();
        void Listen(LogEntry entry) => errors.Add($"{entry.Level} {entry.Text}");
        Log.Written += Listen;
        var label = new SceneObject("label").Add<Label>();
        foreach (var text in new[] { "a桥b\U0001F600", "桥桥 tab\tend\u200B", "all here: é ₴ ∞ Ж" })
        {
            label.Text = text;
            _ = label.Layout;
        }

        Log.Written -= Listen;
        // 桥 stands three times in two texts but is logged once, and the surrogate pair counts as
        // one character.
        Assert.Equal(["Error no font has the character 桥 (U+6865)", "Error no font has the character 😀 (U+1F600)"], errors);
    }
}
