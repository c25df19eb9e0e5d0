using System.Buffers.Binary;
using System.Numerics;
using Tovlin.Engine.Audio;

namespace Tarnwick.Foundation.Scenes;

// Functions for pixels, meshes, sounds and bytes.
public static partial class TwEngine
{
    /// <summary>Returns the pixels of a texture in another size, without smoothing. The bottom row comes first.</summary>
    public static Color32[] GetPixels32(PixelTexture texture, int width, int height)
    {
        var (source, sourceWidth) = (texture.GetPixels(), (int)texture.Width);
        var (stepX, stepY) = (texture.Width / width, texture.Height / height);
        var pixels = new Color32[width * height];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = source[(int)(stepY * (i / width)) * sourceWidth + (int)(stepX * (i % width))];
        return pixels;
    }

    public static Color[] GetPixels(PixelTexture texture, int width, int height) =>
        Array.ConvertAll(GetPixels32(texture, width, height), pixel => (Color)pixel);

    /// <summary>Copies pixels from a drawn texture, starting at the lower left corner.</summary>
    public static PixelTexture? CopyFrom(PixelTexture? texture, DrawnTexture? renderTexture)
    {
        if (texture.Exists() && renderTexture.Exists())
            texture.ReadPixels(renderTexture);
        return texture;
    }

    public static bool TextureHasAlpha(Texture? texture) => texture.Exists() && texture.HasAlpha;

    /// <summary>Returns the texture of the atlas's first sprite.</summary>
    public static Texture? TryGeTexture(SpriteAtlas? atlas) =>
        atlas is { SpriteNames: [var first, ..] } ? atlas.GetSprite(first)?.Texture : null;

    /// <summary>Sets the colour of all points of a mesh. This lasts until the mesh is built again.</summary>
    public static void SetColor(MeshImage? image, Color color) => Repaint(image, _ => color);

    /// <summary>Sets the colour of all points of a mesh and keeps their opacity.</summary>
    public static void SetColor_RGB(MeshImage? image, Color color) => Repaint(image, old => color.WithAlpha(old.A));

    public static void SetAlpha(MeshImage? image, float alpha) => Repaint(image, old => old.WithAlpha(alpha));

    /// <summary>
    /// Returns the index of the part of a mesh that contains a triangle. If several parts contain it, the first is returned.
    /// </summary>
    public static int GetSubMeshNumber(Mesh? mesh, int triangleIndex)
    {
        if (mesh is null or { SubMeshStarts: [] })
            return 0;
        var first = mesh.Triangles.IndexOf(mesh.Triangles[triangleIndex]);
        return mesh.SubMeshStarts.Count(start => start <= first);
    }

    /// <summary>Makes the image react to the pointer only where the mesh covers it.</summary>
    public static void AssignMeshAsCollider(MeshImage image, Mesh mesh) => image.Collider = mesh;

    /// <summary>Plays a sound once. Other sounds continue.</summary>
    public static void Play(SoundClip? clip, float volume = 1) => World.Current.Root.GetOrAdd<AudioSource>().PlayOnce(clip, volume);

    /// <summary>Plays a sound once. The position has no effect, since the scene is flat.</summary>
    public static void Play(SoundClip? clip, Vector3 position, float volume = 1) => Play(clip, volume);

    /// <summary>Returns a new sound with everything after a time in seconds.</summary>
    public static SoundClip? Cut(SoundClip? clip, float cutPoint) =>
        clip is null ? null : Cut(clip, cutPoint, (float)clip.Length - cutPoint);

    /// <summary>Returns a new sound with a part of this one. It is shorter than requested if the sound ends before.</summary>
    public static SoundClip Cut(SoundClip clip, float cutPoint, float duration)
    {
        var data = clip.GetData();
        var start = Math.Clamp(ValuesIn(cutPoint), 0, data.Length);
        var kept = Math.Clamp(ValuesIn(duration), 0, data.Length - start);
        return new(clip.Name, data[start..(start + kept)], clip.Channels, clip.Frequency);

        int ValuesIn(float seconds) => (int)MathF.Round(seconds * clip.Frequency) * clip.Channels;
    }

    public static float GetLoudestPointInSeconds(SoundClip? clip) => GetFirstLoudPointInSeconds(clip, 1);

    /// <summary>Returns the time of the last sample that is louder than the previously chosen one by this factor.</summary>
    public static float GetFirstLoudPointInSeconds(SoundClip? clip, float increase = 3)
    {
        if (clip is null)
            return 0;
        var (chosen, threshold) = (0, 0f);
        foreach (var (position, value) in clip.GetData().Index())
        {
            if (Math.Abs(value) > threshold)
                (chosen, threshold) = (position, Math.Abs(value) * increase);
        }

        return (float)chosen / (clip.Frequency * clip.Channels);
    }

    /// <summary>Writes a number as four bytes, the lowest first.</summary>
    public static void Write(MemoryStream stream, int value) => Write(stream, unchecked((uint)value));

    public static void Write(MemoryStream stream, uint value)
    {
        Span<byte> bytes = stackalloc byte[sizeof(uint)];
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, value);
        stream.Write(bytes);
    }

    public static void Write(MemoryStream stream, byte[] bytes) => stream.Write(bytes);

    private static void Repaint(MeshImage? image, Func<Color, Color> paint)
    {
        if (!image.Exists())
            return;
        var vertices = image.Mesh.Vertices;
        for (var i = 0; i < vertices.Count; i++)
            vertices[i] = vertices[i] with { Color = paint(vertices[i].Color) };
        image.Object.Changed();
    }
}
