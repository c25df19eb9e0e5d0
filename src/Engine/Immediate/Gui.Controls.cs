using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Immediate.Nodes;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Immediate;

// The methods that hosts call. A control keeps no value: it shows the one that it is given, and returns the one that the user has set.
public sealed partial class Gui
{
    private string? nextName;

    /// <summary>The name of the field with the caret; empty for none. Setting a name that no field has removes the caret.</summary>
    public string FocusedName
    {
        get => Typing.FocusedName;
        set => Typing.FocusByName(value);
    }

    /// <summary>The text of the next field as the user has typed it, if that field has the caret; otherwise null.</summary>
    public string? NextFieldDraft => Typing.DraftOf(NextId(openGroup?.Id.Owner, typeof(GuiField)));

    public void NameNextField(string name) => nextName = name;

    /// <summary>Places controls from left to right until <see cref="EndRow"/>. Those that don't fit continue in the next line.</summary>
    public void BeginRow() => openGroup = Add(new GuiRow(this));

    public void EndRow()
    {
        if (openGroup is GuiRow)
            openGroup = openGroup.Parent;
    }

    public void Space(float width) => Add(new GuiPicture(this, null, new(width, 0)));

    public void Label(GuiContent content, GuiStyle? style = null, GuiLimit limit = default) =>
        Add(new GuiLabel(this, content, style ?? Skin.Label, limit));

    /// <summary>A plain box, as wide as possible.</summary>
    public void Box(GuiStyle style, GuiLimit limit = default) => Add(new GuiLabel(this, default, style, limit with { Expands = true }));

    /// <param name="blends">If false, transparent parts of the picture are black.</param>
    public void Picture(Sprite sprite, Vector2 size, bool blends = true) => Add(new GuiPicture(this, sprite, size, blends));

    /// <summary>Returns true in the one pass after the button was pressed and released.</summary>
    public bool Button(GuiContent content, GuiStyle? style = null, GuiLimit limit = default) =>
        Edit(Add(new GuiButton(this, content, style ?? Skin.Button, limit)), false);

    public bool CheckBox(bool value, GuiLimit limit = default) => Edit(Add(new GuiCheckBox(this, value, limit)), value);

    /// <summary>Returns the given value, unless the user is moving the knob.</summary>
    public float Slider(float value, float min, float max, GuiLimit limit = default) =>
        Edit(Add(new GuiSlider(this, value, min, max, limit)), value);

    public string TextField(string text, GuiLimit limit = default) => Field(text, limit, isMultiline: false);

    public string TextArea(string text, GuiLimit limit = default) => Field(text, limit, isMultiline: true);

    /// <summary>A row of buttons of which one is selected. Returns the index of that one.</summary>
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

    /// <summary>Starts a column that scrolls vertically if it is higher than the limit. Returns its current offset.</summary>
    public Vector2 BeginScroll(Vector2 offset, GuiLimit limit)
    {
        var scroll = Add(new GuiScroll(this, limit));
        openGroup = scroll;
        scroll.Offset = NewValueOr(scroll, offset.Y);
        return offset with { Y = scroll.Offset };
    }

    public void EndScroll() => Close<GuiScroll>();

    /// <summary>Starts an area at this position of the screen, on a ground that is as large as its content.</summary>
    public void BeginArea(Rect place) => Open(new GuiLayer(this, place, Scale) { HasGround = true });

    public void EndArea() => Close<GuiLayer>();

    /// <summary>
    /// Draws a window with the controls that <paramref name="content"/> calls. Returns its current rectangle, whose height follows the
    /// content.
    /// </summary>
    /// <param name="owner">Identifies the window from pass to pass.</param>
    public Rect Window(object owner, Rect place, Action content, string title, GuiLimit limit)
    {
        var outer = openGroup;
        var window = Open(new GuiLayer(this, place, Scale) { HasGround = true, Title = title, Limit = limit }, owner);
        var corner = NewValueOr(window, place.Min);
        window.Room = place with { X = corner.X, Y = corner.Y };
        try
        {
            content();
        }
        finally
        {
            openGroup = outer;
        }

        window.Arrange();
        return window.Rect;
    }

    /// <summary>
    /// Sets the part of the open window by which it can be dragged, relative to the window's corner. Controls in that part take precedence.
    /// </summary>
    public void DragWindow(Rect handle) => openGroup?.Nearest<GuiLayer>()?.Handle = handle;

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
        var edited = NewValueOr(control, value);
        Changed |= !EqualityComparer<T>.Default.Equals(edited, value);
        return edited;
    }

    private T NewValueOr<T>(GuiNode node, T otherwise) => newValue is { Value: T value } given && given.Id == node.Id ? value : otherwise;
}
