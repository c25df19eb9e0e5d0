/*
 * Turns an SVG file into a picture file, either whole, with one optional part left out, or in one
 * tone with its own shapes and colours. OptionalThings and YearsIn search the raw text to tell
 * AssetTree and Tones which versions a file needs. AssetTree then runs Convert for the outdated
 * ones in parallel, so calls must not share changing state. Convert lets Read remove shapes, swap
 * colours and record the drawing, then writes the result.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;
using Tovlin.Engine.Drawing;

namespace Tovlin.Tools;

/// <summary>Converts an SVG file to a picture file.</summary>
static partial class PictureWriter
{
    private const string Optional = "data-optional";
    private const string InsteadOf = "data-instead-of";
    private const string Years = "data-years";

    /// <summary>Returns the names of the picture's optional parts. A version without each of them is built too.</summary>
    public static IEnumerable<string> OptionalThings(string svgPath) =>
        OptionalMark().Matches(File.ReadAllText(svgPath)).Select(mark => mark.Groups[1].Value).Distinct();

    /// <summary>Returns the tones for which the picture has additional parts.</summary>
    public static HashSet<string> YearsIn(string svg) => [.. YearsMark().Matches(svg).SelectMany(mark => mark.Groups[1].Value.Split(' '))];

    /// <summary>
    /// Converts a picture. If the SVG file can't be read, a warning appears in the build's output, and there is no picture.
    /// </summary>
    public static void Convert(string svgPath, string picturePath, string? leftOut, string tone, Dictionary<string, string>? colors)
    {
        try
        {
            // The picture is completed in memory first, so a failure in Read leaves no
            // half-written file.
            using var stream = new MemoryStream();
            Read(svgPath, leftOut, tone, colors ?? []).Write(stream);
            File.WriteAllBytes(picturePath, stream.ToArray());
        }
        catch (Exception e)
        {
            // An older picture goes too. As it is then missing, AssetTree queues it again in the
            // next build.
            File.Delete(picturePath);
            Console.WriteLine($"{svgPath} : warning TVL001: this picture can't be read: {e.Message.ReplaceLineEndings(" ")}");
        }
    }

    [GeneratedRegex(Optional + "=\"([a-z]+)\"")]
    private static partial Regex OptionalMark();

    [GeneratedRegex(Years + "=\"([a-z -]+)\"")]
    private static partial Regex YearsMark();

    [GeneratedRegex("#[0-9A-F]{6}")]
    private static partial Regex ColorCode();

    private static PictureFile Read(string path, string? leftOut, string tone, Dictionary<string, string> colors)
    {
        var root = XDocument.Load(path).Root!;
        // If leftOut is null, nothing goes here, but the next step removes all replacements. If it
        // is "hat", shapes marked "hat" go and only their replacements stay.
        root.Descendants().Where(shape => shape.Attribute(Optional) is { } mark && mark.Value == leftOut).Remove();
        root.Descendants().Where(shape => shape.Attribute(InsteadOf) is { } mark && mark.Value != leftOut).Remove();
        root.Descendants().Where(shape => shape.Attribute(Years) is { } mark && !mark.Value.Split(' ').Contains(tone)).Remove();
        var box = Numbers(root, "viewBox");
        var (width, height) = (box[2], box[3]);
        using var svg = new SKSvg();
        // One pass over the text lets two colours trade places. Keys must be upper-case six-digit
        // codes such as "#FFAA00", or they are not found.
        var text = ColorCode().Replace(root.ToString(), code => colors.GetValueOrDefault(code.Value, code.Value));
        using var drawn = svg.FromSvg(text) ?? throw new InvalidDataException("it holds no picture");

        // The parser has already brought the view box to the file's own width and height.
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new(0, 0, width, height));
        canvas.ClipRect(new(0, 0, width, height));
        // With a view box 24 wide and a width of 48, this scales by 24 / 48 = 0.5.
        canvas.Scale(width / Number(root, "width", width), height / Number(root, "height", height));
        canvas.DrawPicture(drawn);
        return new(
            width, height, root.Attribute("data-slices") is null ? new float[4] : Numbers(root, "data-slices"), recorder.EndRecording());
    }

    private static float Number(XElement root, string name, float fallback) =>
        root.Attribute(name) is { } attribute ? Parse(attribute.Value) : fallback;

    private static float[] Numbers(XElement root, string name)
    {
        var text = root.Attribute(name)?.Value ?? throw new InvalidDataException($"the attribute {name} is missing");
        var numbers = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Parse).ToArray();
        return numbers.Length == 4 ? numbers : throw new InvalidDataException($"{name} needs four numbers, not \"{text}\"");
    }

    /// <summary>
    /// "24px" gives 24; other units throw, which Convert turns into a warning.
    /// </summary>
    private static float Parse(string text) => float.Parse(text.Replace("px", ""), CultureInfo.InvariantCulture);
}
