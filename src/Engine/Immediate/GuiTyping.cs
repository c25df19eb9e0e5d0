using System.Numerics;
using Tovlin.Engine.Immediate.Nodes;
using Tovlin.Engine.Input;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Immediate;

/// <summary>Manages which field has the caret, and connects that field with the text editor.</summary>
internal sealed class GuiTyping(Gui gui, World world) : ITextTarget
{
    private const double DoubleClickTime = 0.4;

    private string? wantedName;
    private (double Time, Vector2 Point) lastPress = (double.NegativeInfinity, default);
    private int presses;

    public TextEditor Editor { get; } = new();

    /// <summary>The field with the caret, as the latest pass has created it.</summary>
    public GuiField? Field { get; private set; }

    /// <summary>How far the field's text is scrolled to keep the caret in sight.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>
    /// Whether the text scrolls with the caret. Off after the wheel has scrolled the text, until the caret is used again.
    /// </summary>
    public bool FollowsCaret { get; set; }

    public string FocusedName => Field?.Name ?? "";

    public Rect CaretBounds => Field is { } focused
        ? Rect.FromCorners(
            gui.ToCanvas(focused.ToScreen(new(focused.Rect.X, focused.Rect.YMax))),
            gui.ToCanvas(focused.ToScreen(new(focused.Rect.XMax, focused.Rect.Y))))
        : default;

    public string? DraftOf(GuiId id) => Field?.Id == id ? Editor.Text : null;

    /// <summary>
    /// Returns the text that a field shows for its caller's value. In the field with the caret, the editor adopts the value and keeps the
    /// caret.
    /// </summary>
    public string Follow(GuiField field, string text)
    {
        if (Field?.Id != field.Id)
            return text;
        (Field, Editor.IsMultiline) = (field, field.IsMultiline);
        Editor.Follow(text);
        return Editor.Text;
    }

    public void FocusByName(string name)
    {
        if (name.Length > 0 && name == FocusedName)
            return;
        Unfocus();
        wantedName = name.Length > 0 ? name : null;
    }

    public void Unfocus()
    {
        Field = null;
        if (world.Input.TextTarget == this)
            world.Input.TextTarget = null;
    }

    public void AfterPass()
    {
        if (Field is not null && gui.Find(Field.Id) != Field)
            Unfocus();
        if (wantedName is not null)
            FocusWanted();
    }

    public void Press(GuiField field, int index)
    {
        var now = world.Clock.UnscaledElapsed;
        var isAgain = Field?.Id == field.Id && now - lastPress.Time < DoubleClickTime && Vector2.Distance(gui.Pointer, lastPress.Point) < 4;
        (presses, lastPress) = (isAgain ? presses + 1 : 1, (now, gui.Pointer));
        Focus(field);
        if (presses == 1)
            Editor.MoveTo(index, world.Input.IsShiftHeld);
        else if (presses == 2)
            Editor.SelectWord(index);
        else
            Editor.Select(0, Editor.Text.Length);
    }

    public void DragTo(int index)
    {
        if (presses == 1)
            Editor.MoveTo(index, extends: true);
    }

    public void Insert(string text)
    {
        var old = Editor.Text;
        if (Field is not null)
            Editor.Insert(text);
        DeliverChange(old);
    }

    /// <summary>
    /// Handles a key in the field with the caret. Returns true if the key has changed the text or was used otherwise; the hosts get all
    /// other keys.
    /// </summary>
    public bool Strike(KeyPress press)
    {
        if (Field is not { } field)
            return false;
        var old = Editor.Text;
        switch (press.Key)
        {
            case Key.Escape:
                Unfocus();
                return true;
            case Key.Tab:
                FocusNext(field, press.Shift ? -1 : 1);
                return true;
            case Key.Home or Key.End or Key.Up or Key.Down:
                Editor.MoveTo(field.IndexAfter(press, Editor.Caret), press.Shift);
                break;
            default:
                Editor.Strike(press, world.Input.Clipboard);
                break;
        }

        return DeliverChange(old);
    }

    void ITextTarget.OnText(string text) => gui.OfferText(text);

    void ITextTarget.OnKey(KeyPress press) => gui.OfferKey(press);

    void ITextTarget.OnTextTargetLost() => Field = null;

    private bool DeliverChange(string old)
    {
        FollowsCaret = true;
        if (Field is null || Editor.Text == old)
            return false;
        gui.Deliver(Field, Editor.Text);
        return true;
    }

    private void Focus(GuiField field)
    {
        FollowsCaret = true;
        if (Field?.Id == field.Id)
            return;
        (Field, Shift, Editor.IsMultiline) = (field, default, field.IsMultiline);
        Editor.SetText(field.Text);
        field.Text = Editor.Text;
        world.Input.TextTarget = this;
    }

    private void FocusWanted()
    {
        if (gui.Nodes.OfType<GuiField>().FirstOrDefault(field => field.Name == wantedName) is { } wanted)
            Focus(wanted);
        wantedName = null;
    }

    private void FocusNext(GuiField from, int direction)
    {
        var fields = gui.Nodes.OfType<GuiField>().ToList();
        var next = fields[(fields.IndexOf(from) + direction + fields.Count) % fields.Count];
        Focus(next);
        Editor.Select(0, Editor.Text.Length);
        gui.Reveal(next);
    }
}
