/*
 * Turns the text of an animation into typed keys and writes their state at a given time into a
 * pose. Read resolves the names of bones and slots to indices through FigureData and fills the
 * four lists, which Apply then only reads. Bones follow a Curve and colours blend between two
 * keys, while pictures and drawing order jump at each key.
 */
using System.Globalization;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Motion;

namespace Tovlin.Engine.Figures;

/// <summary>A named animation: curves for bones, and changes of pictures, colours and drawing order for slots.</summary>
public sealed class FigureAnimation
{
    private readonly List<BoneLine> bones = [];
    private readonly List<(int Slot, List<(float Time, string? Value)> Keys)> pictures = [];
    private readonly List<(int Slot, List<(float Time, Color Value)> Keys)> colors = [];
    private readonly List<(int Slot, List<(float Time, int Value)> Keys)> forwards = [];

    private FigureAnimation(string name, float seconds) => (Name, Seconds) = (name, seconds);

    /// <summary>
    /// The names are the channel keys of the figure's file, matched without regard to case, so
    /// renaming one breaks existing files.
    /// </summary>
    private enum Channel
    {
        Turn,
        X,
        Y,
        Wide,
        Tall,
    }

    public string Name { get; }

    public float Seconds { get; }

    /// <summary>
    /// FigureData calls this from its own constructor, so its bones, slots, pictures and skins must
    /// be set before its animations.
    /// </summary>
    internal static FigureAnimation Read(string name, FigureFile.Animation file, FigureData data)
    {
        try
        {
            var animation = new FigureAnimation(name, file.Seconds);
            foreach (var (bone, lines) in file.Bones)
            {
                foreach (var (channel, curve) in lines)
                    animation.bones.Add(new(data.FindBone(bone), Enum.Parse<Channel>(channel, true), Curve.Parse(curve)));
            }

            foreach (var (slot, lines) in file.Slots)
                animation.ReadSlot(data.FindSlot(slot), lines, data);
            return animation;
        }
        catch (Exception e) when (e is FormatException or ArgumentException)
        {
            // An unknown channel arrives here as ArgumentException, which FigureLibrary doesn't
            // catch; as FormatException it is logged.
            throw new FormatException($"animation \"{name}\": {e.Message}", e);
        }
    }

    /// <summary>Writes the state at the given time into a pose. Everything that the animation doesn't change stays as it is.</summary>
    internal void Apply(Pose pose, float time)
    {
        // Values are assigned, not added: of several animations applied to one pose, the last to
        // set a channel wins.
        foreach (var line in bones)
        {
            ref var bone = ref pose.Bones[line.Bone];
            var value = line.Curve.At(time);
            _ = line.Channel switch
            {
                Channel.Turn => bone.Turn = value,
                Channel.X => bone.X = value,
                Channel.Y => bone.Y = value,
                Channel.Wide => bone.Wide = value,
                _ => bone.Tall = value,
            };
        }

        foreach (var (slot, keys) in pictures)
            pose.Slots[slot].Picture = LastValue(keys, time);
        foreach (var (slot, keys) in forwards)
            pose.Slots[slot].Forward = LastValue(keys, time);
        foreach (var (slot, keys) in colors)
            pose.Slots[slot].Color = Between(keys, time).AsVector;
    }

    /// <summary>
    /// Searches from the end, so keys must be in ascending time. Before the first key it gives the
    /// default: null, the slot's own picture, or 0 places forwards.
    /// </summary>
    private static T? LastValue<T>(List<(float Time, T Value)> keys, float time)
    {
        var last = keys.Count - 1;
        while (last >= 0 && keys[last].Time > time)
            last--;
        return last < 0 ? default : keys[last].Value;
    }

    private static Color Between(List<(float Time, Color Value)> keys, float time)
    {
        var next = 0;
        while (next < keys.Count && keys[next].Time <= time)
            next++;
        if (next == 0 || next == keys.Count)
            return keys[Math.Max(next - 1, 0)].Value;
        // Here a.Time <= time < b.Time, so the divisor is above zero. With keys at 1 and 3, time
        // 1.5 gives 0.25.
        var (a, b) = (keys[next - 1], keys[next]);
        return Color.Lerp(a.Value, b.Value, (time - a.Time) / (b.Time - a.Time));
    }

    private static List<(float Time, T Value)> Keys<T>(string text, Func<string, T> read) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(key =>
        {
            // Only the first comma splits a key, and the value may be empty: "0.2," as a picture
            // becomes (0.2, null).
            var comma = key.IndexOf(',');
            return comma < 0
                ? throw new FormatException($"\"{key}\" is no key like \"time,value\"")
                : (float.Parse(key.AsSpan(0, comma), CultureInfo.InvariantCulture), read(key[(comma + 1)..]));
        })];

    private void ReadSlot(int slot, FigureFile.SlotLines lines, FigureData data)
    {
        // A line that is absent adds no entry, so Apply leaves that property of the slot alone.
        if (lines.Picture is not null)
            pictures.Add((slot, Keys(lines.Picture, name => data.CheckPicture(name))));
        if (lines.Color is not null)
            colors.Add((slot, Keys(lines.Color, Color.Parse)));
        if (lines.Forward is not null)
            forwards.Add((slot, Keys(lines.Forward, t => int.Parse(t, CultureInfo.InvariantCulture))));
    }

    private sealed record BoneLine(int Bone, Channel Channel, Curve Curve);
}
