namespace Tarnwick.Foundation.Collections;

/// <summary>Writes an unlimited array of colours as Cfg text, with the index as the tag of each colour, and reads it.</summary>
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
