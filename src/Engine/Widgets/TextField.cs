using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Input;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Widgets;

/// <summary>
/// A field in which the player writes text, with caret, selection, clipboard and undo. It creates its own labels; the box around them is a
/// graphic on the same object. The text may contain tags: elsewhere, show it with <see cref="Label.ReadsTags"/> off.
/// </summary>
public sealed class TextField : Behaviour, ITextTarget, IPointerDown, IDrag, IPointerShaper
{
    /// <summary>
    /// The longest time between two presses of a double click, in seconds. The second press selects a word, the third everything.
    /// </summary>
    private const double DoubleClickTime = 0.4;

    private readonly TextEditor editor = new();
    private TextFieldPage? page;
    private float? column;
    private (double Time, Vector2 Point) lastPress = (double.NegativeInfinity, default);
    private int presses;

    /// <summary>Raised for every new text, whether typed or set by code.</summary>
    public event Action<string>? TextChanged;

    /// <summary>Raised when Return is pressed in a single-line field.</summary>
    public event Action<string>? Submitted;

    public string Text
    {
        get => editor.Text;
        set
        {
            var old = editor.Text;
            editor.SetText(value);
            Update(old);
        }
    }

    /// <summary>The highest number of characters that can be typed, counted as a reader sees them; 0 for no limit.</summary>
    public int CharacterLimit
    {
        get => editor.Limit;
        set => editor.Limit = value;
    }

    public bool IsMultiline
    {
        get => editor.IsMultiline;
        set
        {
            editor.IsMultiline = value;
            page?.Dress(this);
        }
    }

    /// <summary>The text that is shown while the field is empty.</summary>
    public string Placeholder
    {
        get;
        set
        {
            field = value;
            page?.Dress(this);
        }
    } = "";

    public TextStyle Style
    {
        get;
        set
        {
            field = value;
            page?.Dress(this);
        }
    } = new() { Size = 38, Weight = 700, Color = Color.Parse("#3E2A52") };

    /// <summary>The space between the box and the text.</summary>
    public Insets Padding
    {
        get;
        set
        {
            field = value;
            page?.Dress(this);
        }
    } = new(28, 16, 28, 16);

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            if (!value)
                Unfocus();
        }
    } = true;

    /// <summary>Whether typed text goes to this field.</summary>
    public bool IsFocused => Object is not null && World.Input.TextTarget == this;

    public Rect CaretBounds => page?.CaretBounds(editor.Caret) ?? default;

    /// <summary>Starts text input in this field, as a tap would.</summary>
    public void Focus()
    {
        if (!Interactable || !IsActiveAndEnabled)
            return;
        World.Input.TextTarget = this;
        Refresh();
    }

    public void Unfocus()
    {
        if (IsFocused)
            World.Input.TextTarget = null;
    }

    public void SelectAll()
    {
        editor.Select(0, Text.Length);
        Refresh();
    }

    PointerShape IPointerShaper.PointerShape => Interactable ? PointerShape.Beam : PointerShape.Arrow;

    void ITextTarget.OnText(string text) => Edit(() => editor.Insert(text));

    void ITextTarget.OnKey(KeyPress press)
    {
        var isVertical = press.Key is Key.Up or Key.Down;
        if (!isVertical)
            column = null;
        Edit(() => HandleKey(press));
    }

    void ITextTarget.OnTextTargetLost() => Refresh();

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (!Interactable)
            return;
        Focus();
        var now = World.Clock.UnscaledElapsed;
        var isAgain = now - lastPress.Time < DoubleClickTime && Vector2.Distance(e.Position, lastPress.Point) < World.Input.DragThreshold;
        presses = isAgain ? presses + 1 : 1;
        lastPress = (now, e.Position);
        var index = page!.IndexAt(e.Position);
        if (presses == 1)
            editor.MoveTo(index, World.Input.IsShiftHeld);
        else if (presses == 2)
            editor.SelectWord(index);
        else
            editor.Select(0, Text.Length);
        Refresh();
    }

    void IDrag.OnDragPrepared(PointerEvent e)
    {
    }

    void IDrag.OnDragBegin(PointerEvent e)
    {
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (!IsFocused)
            return;
        editor.MoveTo(page!.IndexAt(e.Position), true);
        Refresh();
    }

    void IDrag.OnDragEnd(PointerEvent e)
    {
    }

    protected override void OnWake()
    {
        if (Get<Graphic>() is null)
            Object.Add<TapTarget>();
        page = new(Object);
        page.Dress(this);
        Refresh();
    }

    protected override void OnDisabled() => Unfocus();

    protected internal override void OnFrame()
    {
        if (IsFocused)
            page?.Blink(World.Clock.UnscaledDelta);
    }

    private void Edit(Action edit)
    {
        var old = Text;
        edit();
        Update(old);
    }

    private void Update(string old)
    {
        Refresh();
        if (Text != old)
            TextChanged?.Invoke(Text);
    }

    private void Refresh() => page?.Show(editor, IsFocused);

    private void HandleKey(KeyPress press)
    {
        switch (press.Key)
        {
            case Key.Up or Key.Down:
                MoveByLine(press.Key == Key.Up ? -1 : 1, press.Shift);
                break;
            case Key.Home:
                editor.MoveTo(press.Control ? 0 : page!.LineAt(editor.Caret).Start, press.Shift);
                break;
            case Key.End:
                editor.MoveTo(press.Control ? Text.Length : page!.LineAt(editor.Caret).End, press.Shift);
                break;
            case Key.Return when !IsMultiline:
                Submitted?.Invoke(Text);
                break;
            default:
                editor.Strike(press, World.Input.Clipboard);
                break;
        }
    }

    /// <summary>Moves the caret up or down. It keeps to the column in which it started, even across shorter lines.</summary>
    private void MoveByLine(int direction, bool extends)
    {
        column ??= page!.ColumnOf(editor.Caret);
        editor.MoveTo(page!.IndexInNextLine(editor.Caret, direction, column.Value), extends);
    }
}
