using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Immediate.Nodes;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Immediate;

// What hosts call. A control keeps no value: it shows what it is handed, and hands back what the user made of it.
public sealed partial class Gui
{
    private string? nextName;

    /// <summary>The name of the field that has the caret; empty for none. A name that no field has takes the caret away.</summary>
    public string FocusedName
    {
        get => Typing.FocusedName;
        set => Typing.FocusByName(value);
    }

    /// <summary>What stands in the next field as it was typed, when that field has the caret; else null.</summary>
    public string? NextFieldDraft => Typing.DraftOf(NextId(open?.Id.Owner, typeof(GuiField)));

    public void NameNextField(string name) => nextName = name;

    /// <summary>Controls go from left to right until <see cref="EndRow"/>. What finds no room goes on in the next line.</summary>
    public void BeginRow() => open = Add(new GuiRow(this));

    public void EndRow()
    {
        if (open is GuiRow)
            open = open.Parent;
    }

    public void Space(float width) => Add(new GuiPicture(this, null, new(width, 0)));

    public void Label(GuiContent content, GuiStyle? style = null, GuiLimit limit = default) =>
        Add(new GuiLabel(this, content, style ?? Skin.Label, limit));

    /// <summary>A plain box as wide as it may be.</summary>
    public void Box(GuiStyle style, GuiLimit limit = default) => Add(new GuiLabel(this, default, style, limit with { Expands = true }));

    /// <param name="blends">Without it, what is clear in the picture is black.</param>
    public void Picture(Sprite sprite, Vector2 size, bool blends = true) => Add(new GuiPicture(this, sprite, size, blends));

    /// <summary>True in the one pass after it was pressed and let go.</summary>
    public bool Button(GuiContent content, GuiStyle? style = null, GuiLimit limit = default) =>
        Edit(Add(new GuiButton(this, content, style ?? Skin.Button, limit)), false);

    public bool CheckBox(bool value, GuiLimit limit = default) => Edit(Add(new GuiCheckBox(this, value, limit)), value);

    /// <summary>The value comes back as it is unless the knob is being moved.</summary>
    public float Slider(float value, float min, float max, GuiLimit limit = default) =>
        Edit(Add(new GuiSlider(this, value, min, max, limit)), value);

    public string TextField(string text, GuiLimit limit = default) => Field(text, limit, isMultiline: false);

    public string TextArea(string text, GuiLimit limit = default) => Field(text, limit, isMultiline: true);

    /// <summary>A row of buttons of which one is chosen.</summary>
    public int Toolbar(int selected, IReadOnlyList<string> options)
    {
        var chosen = selected;
        BeginRow();
        for (var i = 0; i < options.Count; i++)
        {
            if (Button(new(options[i]), i == selected ? Skin.ChosenTab : null, new(0, Expands: true)))
                chosen = i;
        }

        EndRow();
        return chosen;
    }

    /// <summary>What follows scrolls up and down when it is higher than the limit. Returns how far it is scrolled now.</summary>
    public Vector2 BeginScroll(Vector2 offset, GuiLimit limit)
    {
        var scroll = Add(new GuiScroll(this, limit));
        open = scroll;
        scroll.Offset = Answer(scroll, offset.Y);
        return offset with { Y = scroll.Offset };
    }

    public void EndScroll() => Close<GuiScroll>();

    /// <summary>What follows stands in this place of the screen, on a ground that is as large as it needs.</summary>
    public void BeginArea(Rect place) => Open(new GuiLayer(this, place, Scale) { HasGround = true });

    public void EndArea() => Close<GuiLayer>();

    /// <summary>Draws a window with what the function calls in it. Returns where it stands now, as high as its content was last.</summary>
    /// <param name="owner">Tells this window from the others.</param>
    public Rect Window(object owner, Rect place, Action content, string title, GuiLimit limit)
    {
        var outer = open;
        var window = Open(new GuiLayer(this, place, Scale) { HasGround = true, Title = title, Limit = limit }, owner);
        var corner = Answer(window, place.Min);
        window.Room = place with { X = corner.X, Y = corner.Y };
        try
        {
            content();
        }
        finally
        {
            open = outer;
        }

        window.Arrange();
        return window.Rect;
    }

    /// <summary>The part of the open window, counted from its corner, by which it can be dragged. Controls that lie there win.</summary>
    public void DragWindow(Rect handle) => open?.Nearest<GuiLayer>()?.Handle = handle;

    private string Field(string text, GuiLimit limit, bool isMultiline)
    {
        var field = Add(new GuiField(this, limit, isMultiline) { Name = nextName ?? "" });
        nextName = null;
        var typed = Edit(field, text);
        field.Text = Typing.Follow(field, typed);
        return typed;
    }

    private T Edit<T>(GuiNode control, T value)
    {
        var edited = Answer(control, value);
        Changed |= !EqualityComparer<T>.Default.Equals(edited, value);
        return edited;
    }

    private T Answer<T>(GuiNode node, T otherwise) => answer is { Value: T value } given && given.Id == node.Id ? value : otherwise;
}
