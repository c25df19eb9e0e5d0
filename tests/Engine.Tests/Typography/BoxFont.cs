/*
 * Builds a small TrueType font in memory and wraps it in a FontFamily. With turns the characters
 * into sorted code points, Build writes the tables for them, and Join puts a directory in front.
 * Words and Longs write each number big-endian, as the format requires.
 */
using System.Buffers.Binary;
using System.Text;
using SkiaSharp;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Tests.Typography;

/// <summary>Makes a font of the given characters, all of them boxes one em wide, so that tests need no font of the machine.</summary>
internal static class BoxFont
{
    private const int Em = 1000;

    public static FontFamily With(string characters)
    {
        // Runes keep a surrogate pair together as one code point. The cmap groups in Build must
        // ascend without repeats, hence Distinct and Order.
        var points = characters.EnumerateRunes().Select(r => r.Value).Distinct().Order().ToArray();
        using var data = SKData.CreateCopy(Build(points));
        var face = FontFace.Of(SKTypeface.FromData(data));
        return new("Boxes", _ => face);
    }

    private static byte[] Build(int[] points)
    {
        // Glyph 0 stands for missing characters, so the character at index i gets glyph i + 1.
        var count = points.Length + 1;
        // One contour of 4 points with relative 16-bit coordinates: 14 + 4 + 16 = 34 bytes.
        var box = Words(1, 0, 0, Em, Em, 3, 0).Concat<byte>([1, 1, 1, 1]).Concat(Words(0, Em, 0, -Em, 0, 0, Em, 0)).ToArray();
        var tables = new SortedDictionary<string, byte[]>(StringComparer.Ordinal)
        {
            ["cmap"] = [.. Words(0, 1, 3, 10, 0, 12, 12, 0),
                .. Longs([16 + 12 * points.Length, 0, points.Length, .. points.SelectMany((p, i) => new[] { p, p, i + 1 })])],
            ["glyf"] = box,
            ["head"] = [.. Longs(0x10000, 0, 0, 0x5F0F3CF5), .. Words(0, Em), .. new byte[16], .. Words(0, 0, Em, Em, 0, 8, 2, 1, 0)],
            ["hhea"] = [.. Longs(0x10000), .. Words(Em, 0, 0, Em, 0, 0, Em, 1, 0, 0, 0, 0, 0, 0, 0, count)],
            ["hmtx"] = Words([.. Enumerable.Repeat(new[] { Em, 0 }, count).SelectMany(m => m)]),
            ["loca"] = Longs([.. Enumerable.Repeat(0, count), box.Length]),
            ["maxp"] = [.. Longs(0x10000), .. Words(count, 4, 1, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0)],
        };
        return Join(tables);
    }

    private static byte[] Join(SortedDictionary<string, byte[]> tables)
    {
        List<byte> head = [.. Longs(0x10000), .. Words(tables.Count, 0, 0, 0)];
        List<byte> body = [];
        foreach (var (name, content) in tables)
        {
            // Offsets count from the start of the font: with 7 tables the first is 12 + 16 * 7 =
            // 124.
            head.AddRange([.. Encoding.ASCII.GetBytes(name), .. Longs(0, 12 + 16 * tables.Count + body.Count, content.Length)]);
            // Tables start at multiples of 4, so the 34 bytes of glyf get 2 more, which the stated
            // length leaves out.
            body.AddRange([.. content, .. new byte[(4 - content.Length % 4) % 4]]);
        }

        return [.. head, .. body];
    }

    private static byte[] Words(params int[] values) => [.. values.SelectMany(v => new[] { (byte)(v >> 8), (byte)v })];

    private static byte[] Longs(params int[] values)
    {
        var bytes = new byte[values.Length * 4];
        for (var i = 0; i < values.Length; i++)
            BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(i * 4), values[i]);
        return bytes;
    }
}
