namespace Tarnwick.Inspector;

public static partial class tavi
{
    /// <summary>A widget that edits a variable.</summary>
    public delegate ChangesToken Widget<T>(ref T value);

    /// <summary>
    /// Edits a property, which can't be handed on as a variable. It is written, and reported, only when it has changed: a widget's
    /// own token is also set after any change before it on the page.
    /// </summary>
    public static ChangesToken Through<T>(T value, Action<T> write, Widget<T> widget)
    {
        var before = value;
        widget(ref value);
        if (EqualityComparer<T>.Default.Equals(before, value))
            return ChangesToken.False;
        write(value);
        return ChangesToken.True;
    }

    /// <summary>A toggle for a property.</summary>
    public static ChangesToken Switch(this TextLabel label, bool isOn, Action<bool> write) =>
        Through(isOn, write, (ref value) => label.ToggleIcon(ref value));

    /// <summary>A number field for a property.</summary>
    public static ChangesToken Number(this TextLabel label, float number, Action<float> write) =>
        Through(number, write, (ref value) => label.Edit(ref value));

    /// <summary>The icon at the end of a row that opens its page.</summary>
    public static void ClickEnter(ref int edited, int index)
    {
        if (Icon.Enter.Click())
            edited = index;
    }
}
