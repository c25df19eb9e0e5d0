/*
 * Draws buttons, bars and text fields on a single sheet, in states that are hard to catch by hand.
 * Everything is placed by `At`, in units from the upper left corner, and `Box` adds a panel look
 * from the theme. The order of the calls matters: the background comes first, and the presses in
 * `Buttons` must be the last to run before little more time passes, or their animations would be
 * over. One world serves the whole test and is disposed with the class.
 */
using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Input;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Pictures;

/// <summary>Buttons on their way down and up, bars, and text fields with caret and selection, to be looked at.</summary>
public sealed class WidgetPictures : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    [Trait("Category", "Pictures")]
    public void Widgets()
    {
        Box("panel", 0, 0, 1080, 1920);
        Buttons();
        Bars();
        TextFields();
        world.Save("widgets");
    }

    /// <summary>Each column was pressed a little earlier than the one before; the last is disabled.</summary>
    private void Buttons()
    {
        var buttons = Enumerable.Range(0, 6).Select(i => AddButton(i, 60, "button-blue")).ToList();
        var icons = Enumerable.Range(0, 6).Select(i => AddIcon(i)).ToList();
        buttons[5].Interactable = false;
        // Runs backwards so that the leftmost column is pressed last. When the loop ends, column 4
        // was pressed 0.20 seconds ago and column 0 only 0.04. Column 5 is left out: its button is
        // disabled and its icon stays at rest.
        for (var i = 4; i >= 0; i--)
        {
            foreach (var middle in new[] { buttons[i].Placement, icons[i].Placement }.Select(p => p.ToCanvas(p.Rect.Center)))
            {
                world.Input.ReportDown(middle);
                world.Input.ReportUp(middle);
            }

            world.Step(0.04);
        }
    }

    private void Bars()
    {
        string[] styles = ["health", "joy", "work", "progress", "goal", "amount"];
        for (var i = 0; i < styles.Length; i++)
        {
            // The four values show an empty bar, one with so little that the ends of the fill may
            // not fit, a half and a full one. Bars are 220 wide and start 245 apart.
            for (var j = 0; j < 4; j++)
                AddBar(styles[i], 60 + j * 245, 480 + i * 100, 220, new[] { 0, 0.04f, 0.5f, 1 }[j]);
        }
    }

    private void TextFields()
    {
        var empty = AddField(60, 1120, 460, 100);
        empty.Placeholder = "Your name";
        var typed = AddField(560, 1120, 460, 100);
        typed.Text = "A name that is far too long for its box";
        var selected = AddField(60, 1260, 960, 100);
        selected.Text = "Not at the same time as the others";
        var lines = AddField(60, 1400, 960, 400);
        lines.IsMultiline = true;
        lines.Text = "The cat under the bridge is the best part of the game.\n\nPlease give it a name, a hat and its own bank account, "
            + "and let it ride on the bicycle.";
        // The field needs the focus before the key is reported, and the step after it lets the
        // selection show in the picture.
        lines.Focus();
        world.Input.ReportKey(Key.SelectAll, true);
        world.Step();
    }

    private Button AddButton(int i, float y, string look)
    {
        var face = Box(look, 60 + i * 162, y, 150, 124);
        var label = new SceneObject("Text", face.Object).Add<Label>();
        (label.Text, label.Style, label.Align) = ("Buy", world.Views.Theme.Texts["button"], TextAlign.Center);
        // The label covers the whole face, so it must let presses through to the button below it.
        label.CatchesPointer = false;
        label.Placement.Fill();
        return face.Object.Add<Button>();
    }

    private Button AddIcon(int i)
    {
        var icon = At<Image>(60 + i * 162, 230, 140, 140);
        icon.Sprite = world.Sprites.Find("icons/gift");
        return icon.Object.Add<Button>();
    }

    private void AddBar(string name, float x, float y, float width, float value)
    {
        var style = world.Views.Theme.Bars[name];
        var slider = Box("track", x, y, width, style.Height).Object.Add<Slider>();
        slider.Get<Panel>()!.Look = style.Track;
        // Fill and handle live in a smaller area within the track. With insets of 4 it starts 4
        // from the left and lower edges and ends 4 before the right and upper ones, hence the
        // minus signs.
        var room = new SceneObject("Room", slider.Object);
        room.Placement.Fill();
        room.Placement.OffsetMin = new(style.Inset.Left, style.Inset.Bottom);
        room.Placement.OffsetMax = new(-style.Inset.Right, -style.Inset.Top);
        slider.Fill = Part(room, style.Fill);
        slider.Fill.Placement.Fill();
        if (style.Handle is { } handle)
        {
            slider.Handle = Part(room, handle);
            slider.Handle.Placement.SizeDelta = new(style.HandleSize);
        }

        // Going to 1 first makes the next assignment a real change even for a bar at 0.
        slider.Value = 1;
        slider.Value = value;
    }

    private TextField AddField(float x, float y, float width, float height) =>
        Box("field", x, y, width, height).Object.Add<TextField>();

    private static SceneObject Part(SceneObject parent, PanelLook look)
    {
        var part = new SceneObject("Part", parent);
        part.Add<Panel>().Look = look;
        return part;
    }

    private Panel Box(string look, float x, float y, float width, float height)
    {
        var panel = At<Panel>(x, y, width, height);
        panel.Look = world.Views.Theme.Panels[look];
        return panel;
    }

    /// <summary>
    /// Anchors and pivot are in the upper left corner and y points upwards, so a thing 60 down gets
    /// -60. The object belongs to no parent.
    /// </summary>
    private static T At<T>(float x, float y, float width, float height)
        where T : Graphic, new()
    {
        var thing = new SceneObject(typeof(T).Name);
        var place = thing.Placement;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (new(0, 1), new(0, 1), new(0, 1));
        (place.SizeDelta, place.AnchoredPosition) = (new Vector2(width, height), new(x, -y));
        return thing.Add<T>();
    }
}
