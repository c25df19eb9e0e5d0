using System.Runtime.CompilerServices;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Drawing;

/// <summary>The game's pictures by address: the path below <c>assets/sprites</c> without its ending.</summary>
public sealed class SpriteLibrary(World world)
{
    private readonly Dictionary<string, Sprite?> sprites = [];

    /// <summary>A plain mark that stands in for a picture that isn't there.</summary>
    public Sprite Missing { get; } = new(new MissingMark { Name = "MissingSprite" });

    /// <summary>A picture, or null when there is none; what is missing is logged once.</summary>
    public Sprite? Find(string address)
    {
        if (!sprites.TryGetValue(address, out var sprite))
            sprites[address] = sprite = Read(address);
        return sprite;
    }

    /// <summary>A picture, or <see cref="Missing"/>: for what the player is meant to see.</summary>
    public Sprite Get(string address) => Find(address) ?? Missing;

    /// <summary>Whether there is such a picture, without a word in the log.</summary>
    public bool Has(string address) =>
        sprites.TryGetValue(address, out var sprite) ? sprite is not null : File.Exists(PathOf(address));

    /// <summary>Lets go of the pictures that nobody else holds; they are read again when asked for. Takes a full collection.</summary>
    public void UnloadUnused()
    {
        var loose = Loosen();
        GC.Collect();
        foreach (var (address, reference) in loose)
        {
            if (reference.Target is Sprite held)
                sprites[address] = held;
        }

        // Apart, so that no local of the caller keeps a picture alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        List<(string, WeakReference)> Loosen()
        {
            var references = sprites.Select(entry => (entry.Key, new WeakReference(entry.Value))).ToList();
            sprites.Clear();
            return references;
        }
    }

    /// <summary>The pictures that lie directly in a folder, or null when there is no such folder.</summary>
    public SpriteAtlas? FindAtlas(string folder)
    {
        var path = Path.Combine(world.Options.AssetsFolder, "sprites", folder);
        if (!Directory.Exists(path))
            return null;
        var names = Directory.EnumerateFiles(path, "*" + PictureFile.Ending).Select(f => Path.GetFileName(f)[..^PictureFile.Ending.Length]);
        return new(this, folder, [.. names.Order(StringComparer.Ordinal)]);
    }

    private string PathOf(string address) =>
        Path.Combine(world.Options.AssetsFolder, "sprites", address + PictureFile.Ending);

    private Sprite? Read(string address)
    {
        var path = PathOf(address);
        if (!File.Exists(path))
        {
            Log.Error($"picture \"{address}\" is missing ({path})");
            return null;
        }

        try
        {
            var file = PictureFile.Read(path);
            var slices = new Slices(file.Slices[0], file.Slices[1], file.Slices[2], file.Slices[3]);
            return new(new PictureTexture(file) { Name = address }, slices);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"picture \"{address}\" can't be read: {e.Message}");
            return null;
        }
    }

    private sealed class MissingMark : VectorTexture
    {
        public override float Width => 96;

        public override float Height => 96;

        public override void Paint(SKCanvas canvas)
        {
            using var paint = new SKPaint { IsAntialias = true, Color = new(0xC8, 0xBB, 0xD3) };
            canvas.DrawRoundRect(8, 8, 80, 80, 20, 20, paint);
            paint.Color = new(0x95, 0x86, 0xA6);
            paint.IsStroke = true;
            paint.StrokeWidth = 6;
            paint.StrokeCap = SKStrokeCap.Round;
            canvas.DrawRoundRect(8, 8, 80, 80, 20, 20, paint);
            canvas.DrawLine(34, 34, 62, 62, paint);
            canvas.DrawLine(62, 34, 34, 62, paint);
        }
    }
}
