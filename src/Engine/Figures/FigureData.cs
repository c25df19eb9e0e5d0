using System.Numerics;
using Newtonsoft.Json;

namespace Tovlin.Engine.Figures;

/// <summary>A joint to which pictures and other bones are attached. Position and rotation are relative to the parent bone.</summary>
internal sealed record Bone(string Name, int Parent, Vector2 At, float Turn);

/// <summary>A place in the drawing order that shows a picture on a bone.</summary>
internal sealed record Slot(string Name, int Bone);

/// <summary>An animation that the figure plays by itself, such as blinking.</summary>
/// <param name="Every">The shortest and the longest pause before it, in seconds. Null repeats it without a pause.</param>
internal sealed record Habit(FigureAnimation Animation, Vector2? Every);

/// <summary>A skeleton with its pictures, outfits and animations. It never changes, so many figures share it.</summary>
public sealed class FigureData
{
    private const string DefaultSkin = "default";

    private readonly Dictionary<string, FigurePicture> pictures;
    private readonly Skin common;

    private FigureData(string name, string folder, FigureFile file)
    {
        Name = name;
        Size = ToVector(file.Size, "size");
        foreach (var bone in file.Bones)
            Bones.Add(new(bone.Name, bone.On is null ? -1 : FindBone(bone.On), ToVector(bone.At, bone.Name), bone.Turn));
        Slots = [.. file.Slots.Select(s => new Slot(s, FindBone(s)))];
        var tone = Path.GetExtension(name);
        pictures = file.Pictures.ToDictionary(
            p => p.Key, p => new FigurePicture(Path.Combine(folder, p.Key), tone, ToVector(p.Value, p.Key)));
        Skins = file.Skins.ToDictionary(s => s.Key, s => new Skin(s.Key, s.Value.ToDictionary(p => p.Key, p => FindPicture(p.Value))));
        common = Skins.GetValueOrDefault(DefaultSkin) ?? new(DefaultSkin, new Dictionary<string, FigurePicture>());
        Animations = file.Animations.ToDictionary(a => a.Key, a => FigureAnimation.Read(a.Key, a.Value, this));
        Habits = [.. file.Habits.Select(h => new Habit(Animations[h.Animation], h.Every is null ? null : ToVector(h.Every, "every")))];
    }

    public string Name { get; }

    /// <summary>Size of the area in which the figure was drawn, in canvas units.</summary>
    public Vector2 Size { get; }

    public IReadOnlyDictionary<string, Skin> Skins { get; }

    public IReadOnlyDictionary<string, FigureAnimation> Animations { get; }

    /// <summary>The bones. Each one comes after its parent.</summary>
    internal List<Bone> Bones { get; } = [];

    internal Slot[] Slots { get; }

    internal Habit[] Habits { get; }

    /// <param name="name">The name of the figure, with its colour variant if it has one.</param>
    /// <param name="json">The contents of the figure's file.</param>
    /// <param name="folder">The folder of its pictures.</param>
    public static FigureData Parse(string name, string json, string folder) =>
        new(name, folder, JsonConvert.DeserializeObject<FigureFile>(json) ?? throw new FormatException("The file is empty."));

    internal int FindBone(string name)
    {
        var found = Bones.FindIndex(b => b.Name == name);
        return found >= 0 ? found : throw new FormatException($"There is no bone \"{name}\" above this line.");
    }

    internal int FindSlot(string name)
    {
        var found = Array.FindIndex(Slots, s => s.Name == name);
        return found >= 0 ? found : throw new FormatException($"There is no slot \"{name}\".");
    }

    internal FigurePicture FindPicture(string address) =>
        pictures.GetValueOrDefault(address) ?? throw new FormatException($"There is no picture \"{address}\".");

    /// <summary>
    /// Checks the name of a picture that an animation shows. Returns null for an empty name, and throws if there is no such picture.
    /// </summary>
    internal string? CheckPicture(string name)
    {
        if (name.Length == 0)
            return null;
        if (!Skins.Values.Any(s => s.Find(name) is not null))
            FindPicture(name);
        return name;
    }

    /// <summary>The outfit's picture with this name; otherwise that of the default outfit, or the picture at this address.</summary>
    internal FigurePicture? PictureOf(string name, Skin? skin) =>
        skin?.Find(name) ?? common.Find(name) ?? pictures.GetValueOrDefault(name);

    private static Vector2 ToVector(float[] numbers, string what) =>
        numbers is [var x, var y] ? new(x, y) : throw new FormatException($"\"{what}\" needs two numbers.");
}
