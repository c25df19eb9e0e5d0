using System.Reflection;
using SkiaSharp;

namespace Tovlin.Engine.Typography;

/// <summary>
/// Loads the font Inter from the resource of a library whose code is never run. The resource begins with a list of its files and their
/// positions.
/// </summary>
internal static class InterFont
{
    private static readonly Lazy<FontFace>[] Faces =
    [
        new(() => Load("Regular")),
        new(() => Load("Medium")),
        new(() => Load("SemiBold")),
        new(() => Load("Bold")),
    ];

    /// <summary>Returns the face with the nearest available weight, from 400 to 700.</summary>
    public static FontFace Face(int weight) => Faces[Math.Clamp((weight - 350) / 100, 0, Faces.Length - 1)].Value;

    private static FontFace Load(string weight)
    {
        var library = Assembly.LoadFile(Path.Combine(AppContext.BaseDirectory, "fonts", "Inter.dll"));
        using var resource = library.GetManifestResourceStream("!AvaloniaResources")!;
        using var reader = new BinaryReader(resource);
        var listLength = reader.ReadInt32();
        _ = reader.ReadInt32();
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var path = reader.ReadString();
            var (offset, size) = (reader.ReadInt32(), reader.ReadInt32());
            if (!path.EndsWith($"-{weight}.ttf", StringComparison.Ordinal))
                continue;
            resource.Position = sizeof(int) + listLength + offset;
            using var data = SKData.CreateCopy(reader.ReadBytes(size));
            return FontFace.Of(SKTypeface.FromData(data));
        }

        throw new InvalidDataException($"Inter {weight} is missing in fonts/Inter.dll");
    }
}
