using System.Numerics;
using Tovlin.Engine.Immediate.Nodes;
using Tovlin.Engine.Input;

namespace Tovlin.Engine.Headless;

public enum GuiControlKind
{
    Label,
    Button,
    CheckBox,
    Slider,
    Field,
}

/// <summary>An immediate-mode control, as it was in the last pass.</summary>
/// <param name="Picture">The last part of its picture's address; empty without a picture.</param>
public sealed record GuiControl(GuiControlKind Kind, string Text, string Picture, string ToolTip)
{
    internal GuiId Id { get; init; }

    /// <summary>The name by which tests find the control: its text, or else its picture in angle brackets, like "&lt;Exit&gt;".</summary>
    public string Caption => Picture.Length > 0 && Text.Length == 0 ? $"<{Picture}>" : Text;
}

/// <summary>
/// Operates the immediate-mode controls of a manually stepped world through pointer and keys. It scrolls to a control before using it.
/// </summary>
public static class GuiHand
{
    /// <summary>All controls in the order of their calls, including those that are scrolled out of sight.</summary>
    public static List<GuiControl> Controls(this World world) => [.. world.Gui.Nodes.Select(Describe).OfType<GuiControl>()];

    /// <summary>Taps the button with this caption or tooltip.</summary>
    /// <param name="skip">How many buttons with the same caption to skip.</param>
    public static void TapCaption(this World world, string caption, int skip = 0)
    {
        var buttons = world.Controls().FindAll(control => control.Kind == GuiControlKind.Button);
        var named = buttons.FindAll(button => button.Caption == caption);
        var found = (named.Count > 0 ? named : buttons.Where(button => button.ToolTip == caption)).ElementAtOrDefault(skip);
        world.Tap(found ?? throw Missing(world, $"button \"{caption}\""));
    }

    /// <param name="across">Where to tap, from the left end (0) to the right end (1).</param>
    public static void Tap(this World world, GuiControl control, float across = 0.5f) => world.TapAt(world.PointOn(control, across));

    /// <summary>The first control of a kind at or after a caption; without a caption, the first of all.</summary>
    public static GuiControl ControlAfter(this World world, string? caption, GuiControlKind kind, int skip = 0) =>
        world.Controls().SkipWhile(control => caption is not null && control.Caption != caption)
            .Where(control => control.Kind == kind).ElementAtOrDefault(skip)
        ?? throw Missing(world, $"{kind} after \"{caption}\"");

    /// <summary>Replaces the text of a field, letter by letter; a line break presses the return key.</summary>
    public static void TypeInto(this World world, GuiControl field, string text)
    {
        world.Tap(field);
        world.Strike(Key.SelectAll);
        if (text.Length == 0)
            world.Strike(Key.Delete);
        foreach (var letter in text.EnumerateRunes())
            world.Type(letter.ToString());
    }

    /// <summary>A canvas point on a control. Scrolls the control into sight first.</summary>
    public static Vector2 PointOn(this World world, GuiControl control, float across = 0.5f)
    {
        var gui = world.Gui;
        gui.Reveal(Find());
        var node = Find();
        var point = new Vector2(node.Rect.X + Math.Clamp(node.Rect.Width * across, 0.5f, node.Rect.Width - 0.5f), node.Rect.Center.Y);
        return gui.ToCanvas(node.ToScreen(point));

        GuiNode Find() => gui.Find(control.Id) ?? throw Missing(world, $"\"{control.Caption}\" any more");
    }

    private static GuiControl? Describe(GuiNode node) => node switch
    {
        GuiLabel { Content: var shown } => new(
            node is GuiButton ? GuiControlKind.Button : GuiControlKind.Label,
            shown.Text ?? "", Path.GetFileName(shown.Image?.Name ?? ""), shown.ToolTip ?? "")
        { Id = node.Id },
        GuiField field => new(GuiControlKind.Field, field.Text, "", "") { Id = node.Id },
        GuiCheckBox => new(GuiControlKind.CheckBox, "", "", "") { Id = node.Id },
        GuiSlider => new(GuiControlKind.Slider, "", "", "") { Id = node.Id },
        _ => null,
    };

    private static InvalidOperationException Missing(World world, string what) =>
        new($"There is no {what}. To be seen: {string.Join(" | ", world.Controls().Select(control => control.Caption))}");
}
