using System.Runtime.CompilerServices;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Drawing;

/// <summary>Finds the game's pictures by address: the path below <c>assets/sprites</c> without the file ending.</summary>
public sealed class SpriteLibrary(World world)
{
    private readonly Dictionary<string, Sprite?> sprites = [];

    /// <summary>The picture that is shown in place of a missing one.</summary>
    public Sprite Missing { get; } = new(new MissingMark { Name = "MissingSprite" });

    /// <summary>The picture with that address, or null if it is missing, which is logged once.</summary>
    public Sprite? Find(string address)
    {
        if (!sprites.TryGetValue(address, out var sprite))
            sprites[address] = sprite = Read(address);
        return sprite;
    }

    /// <summary>The picture with that address, or <see cref="Missing"/>.</summary>
    public Sprite Get(string address) => Find(address) ?? Missing;

    /// <summary>Whether there is a picture with that address. Logs nothing.</summary>
    public bool Has(string address) =>
        sprites.TryGetValue(address, out var sprite) ? sprite is not null : File.Exists(PathOf(address));

    /// <summary>
    /// Releases the pictures that nothing else refers to; they are loaded again when needed. Runs a full garbage collection.
    /// </summary>
    public void UnloadUnused()
    {
        var released = Release();
        GC.Collect();
        foreach (var (address, reference) in released)
        {
            if (reference.Target is Sprite held)
                sprites[address] = held;
        }

        // A separate method, so that no local variable keeps a picture alive during the collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        List<(string, WeakReference)> Release()
        {
            var references = sprites.Select(entry => (entry.Key, new WeakReference(entry.Value))).ToList();
            sprites.Clear();
            return references;
        }
    }

    /// <summary>The pictures that lie directly in a folder, or null if there is no such folder.</summary>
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
