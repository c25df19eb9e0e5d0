namespace Tarnwick.Foundation.Collections;

/// <summary>The text form of an endless array of colours: each colour under its index.</summary>
public static class ExtensionsForGenericCountless
{
    public static CfgEncoder Encode(this Countless<Color>? colors) =>
        new CfgEncoder().With(colors, (body, color) => body.Add(CfgEncoder.TextOf(colors!.currentEnumerationIndex), color));

    public static void ToCountless(this CfgData data, out Countless<Color> colors)
    {
        colors = new();
        foreach (var (tag, color) in data.Entries())
            colors[CfgData.ToIntInternal(tag)] = color.ToColor();
    }
}
