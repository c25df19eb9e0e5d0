namespace Tovlin.Engine.Figures;

/// <summary>
/// The format of a figure's file. Lengths are units of the drawing with y going down, rotations are degrees clockwise. Animations contain
/// curves, "time,value time,value ...", relative to the pose in which the figure was drawn.
/// </summary>
internal sealed record FigureFile
{
    public float[] Size { get; init; } = [];

    public List<Bone> Bones { get; init; } = [];

    /// <summary>The slots from back to front. Each is attached to the bone with the same name.</summary>
    public List<string> Slots { get; init; } = [];

    /// <summary>For each picture, the point that lies on the bone, from the picture's upper left corner.</summary>
    public Dictionary<string, float[]> Pictures { get; init; } = [];

    /// <summary>For each outfit, the picture of each slot. Slots that an outfit doesn't list use the one named "default".</summary>
    public Dictionary<string, Dictionary<string, string>> Skins { get; init; } = [];

    public Dictionary<string, Animation> Animations { get; init; } = [];

    public List<Habit> Habits { get; init; } = [];

    /// <param name="On">The parent bone; null for none.</param>
    /// <param name="At">The position on the parent bone.</param>
    internal sealed record Bone(string Name, string? On, float[] At, float Turn);

    internal sealed record Animation
    {
        public float Seconds { get; init; }

        /// <summary>For each bone, curves for turn, x, y, wide and tall.</summary>
        public Dictionary<string, Dictionary<string, string>> Bones { get; init; } = [];

        public Dictionary<string, SlotLines> Slots { get; init; } = [];
    }

    /// <param name="Picture">"time,name" or "time,address"; with an empty name the slot shows its own picture again.</param>
    /// <param name="Color">"time,#RRGGBB"</param>
    /// <param name="Forward">"time,places": how many slots it moves towards the viewer.</param>
    internal sealed record SlotLines(string? Picture, string? Color, string? Forward);

    /// <summary>
    /// An animation that the figure plays by itself. Without <paramref name="Every"/> it repeats without a pause; otherwise each pause
    /// lasts between two numbers of seconds.
    /// </summary>
    internal sealed record Habit(string Animation, float[]? Every);
}
