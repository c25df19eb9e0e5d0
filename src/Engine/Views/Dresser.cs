/*
 * Looks up a named style in the theme and applies it to the components of a scene object. Dress
 * picks the kind of style by element name; labels, buttons and sliders must already have their
 * widget, and a button its row. AddIcon and AddText build children of a button. AddText links its
 * label to the ButtonDress that DressButton adds, so a styled button must be dressed before it
 * gets its text.
 */
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Views;

/// <summary>Applies the style that an element names to its object.</summary>
internal static class Dresser
{
    public static void Dress(SceneObject o, string element, string style, Theme theme)
    {
        switch (element)
        {
            case "label":
                o.Get<Label>()!.Style = theme.Texts.Find(style);
                break;
            case "button":
                DressButton(o, theme.Buttons.Find(style));
                break;
            case "slider":
                DressBar(o, theme.Bars.Find(style));
                break;
            default:
                o.GetOrAdd<Panel>().Look = theme.Panels.Find(style);
                break;
        }
    }

    /// <summary>Adds the picture that a button's style or attribute names.</summary>
    public static void AddIcon(SceneObject button, Sprite sprite, float size)
    {
        var icon = new SceneObject(button.World, "Icon", button, true);
        var image = icon.Add<Image>();
        (image.Sprite, image.KeepAspect, image.CatchesPointer) = (sprite, true, false);
        var item = icon.Add<LayoutItem>();
        (item.PreferredWidth, item.PreferredHeight) = (size, size);
    }

    /// <summary>Adds the text of a button.</summary>
    public static Label AddText(SceneObject button, ButtonStyle style)
    {
        var label = new SceneObject(button.World, "Text", button, true).Add<Label>();
        (label.Style, label.CatchesPointer) = (style.Text, false);
        (label.Align, label.ShrinkToFit) = (TextAlign.Center, true);
        // Setting Words lets the ButtonDress restyle the label, also when the button is disabled.
        // Without one, the label keeps the style given here.
        if (button.Get<ButtonDress>() is { } dress)
            dress.Words = label;
        return label;
    }

    private static void DressButton(SceneObject o, ButtonStyle style)
    {
        var look = style.Panel;
        o.Add<Panel>();
        // The panel must be added before this, because the Style setter passes the look only to a
        // panel that is already there.
        o.Add<ButtonDress>().Style = style;
        var row = o.Get<RowLayout>()!;
        var item = o.Add<LayoutItem>();
        (item.MinWidth, item.MinHeight) = (style.MinWidth, style.MinHeight);
        // The panel's edges are added to the style's padding: 20 at the left with a side edge of 4
        // gives 24.
        var room = style.Padding;
        row.Padding = new(room.Left + look.SideEdge, room.Top + look.TopEdge, room.Right + look.SideEdge, room.Bottom + look.Lip);
    }

    private static void DressBar(SceneObject o, BarStyle style)
    {
        var slider = o.Get<Slider>()!;
        o.Add<Panel>().Look = style.Track;
        o.Add<LayoutItem>().PreferredHeight = style.Height;
        // A style without a handle gives a bar that shows a value but can't be operated.
        slider.Interactable = style.Handle is not null;
        var room = new SceneObject(o.World, "Room", o, true);
        room.Placement.Fill();
        // Insets of 4 at the left and 6 at the right become offsets of 4 and -6, so both edges
        // move inwards.
        room.Placement.OffsetMin = new(style.Inset.Left, style.Inset.Bottom);
        room.Placement.OffsetMax = new(-style.Inset.Right, -style.Inset.Top);
        slider.Fill = AddPart(room, "Fill", style.Fill);
        slider.Fill.Placement.Fill();
        if (style.Handle is not { } look)
            return;
        slider.Handle = AddPart(room, "Handle", look);
        slider.Handle.Placement.SizeDelta = new(style.HandleSize);
    }

    private static SceneObject AddPart(SceneObject parent, string name, PanelLook look)
    {
        var part = new SceneObject(parent.World, name, parent, true);
        var panel = part.Add<Panel>();
        (panel.Look, panel.CatchesPointer) = (look, false);
        return part;
    }
}
