namespace Tovlin.Core.Utils;

/// <summary>Colours with which texts stress something.</summary>
public enum ColorName
{
    Black = 0,
    TextGreen = 1,
    TextBlue = 2,
}

public static class ColorUtils
{
    /// <summary>The colour as it is written in the colour tag of a text.</summary>
    public static string GetHTML(ColorName name) => name switch
    {
        ColorName.Black => "#000000ff",
        ColorName.TextGreen => "#018E17",
        ColorName.TextBlue => "#2483E5",
        _ => throw new ArgumentOutOfRangeException(nameof(name), name, null),
    };

    public static Color GetColor(ColorName name) => Color.Parse(GetHTML(name));
}
