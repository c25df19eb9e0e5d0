namespace Tarnwick.Inspector;

public static partial class tavi
{
    /// <summary>A widget that edits a variable.</summary>
    public delegate ChangesToken Widget<T>(ref T value);

    /// <summary>
    /// Edits a property, which can't be passed by reference. It is written and reported only if its value has changed. The widget's own
    /// result isn't reliable for this, as it also reports earlier changes on the page.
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

    /// <summary>Draws a switch for a property.</summary>
    public static ChangesToken Switch(this TextLabel label, bool isOn, Action<bool> write) =>
        Through(isOn, write, (ref value) => label.ToggleIcon(ref value));

    /// <summary>Draws a number field for a property.</summary>
    public static ChangesToken Number(this TextLabel label, float number, Action<float> write) =>
        Through(number, write, (ref value) => label.Edit(ref value));

    /// <summary>Draws the icon at the end of a row that opens the row's page.</summary>
    public static void ClickEnter(ref int edited, int index)
    {
        if (Icon.Enter.Click())
            edited = index;
    }
}
