using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// A vector picture in the format that the build writes and the game loads, so that the game needs no SVG parser.
/// Slices are the widths of the outer strips (left, top, right, bottom) if only the middle of the picture is stretched.
/// </summary>
public sealed record PictureFile(float Width, float Height, float[] Slices, SKPicture Picture)
{
    public const string Ending = ".picture";

    private const int Mark = 0x31435054;
    private const int HeadLength = 28;

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream);
        writer.Write(Mark);
        writer.Write(Width);
        writer.Write(Height);
        foreach (var slice in Slices)
            writer.Write(slice);
        using var data = Picture.Serialize();
        writer.Write(data.AsSpan());
    }

    public static PictureFile Read(string path)
    {
        var bytes = File.ReadAllBytes(path);
        using var reader = new BinaryReader(new MemoryStream(bytes));
        if (bytes.Length <= HeadLength || reader.ReadInt32() != Mark)
            throw new InvalidDataException("this is no picture file");
        var (width, height) = (reader.ReadSingle(), reader.ReadSingle());
        float[] slices = [reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()];
        var picture = SKPicture.Deserialize(bytes.AsSpan(HeadLength)) ?? throw new InvalidDataException("the picture is damaged");
        return new(width, height, slices, picture);
    }
}
