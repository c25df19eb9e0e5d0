namespace Tovlin.Engine.Figures;

/// <summary>
/// A figure as it is written in its file. Lengths are units of the drawing with y going down, turns are degrees clockwise.
/// Lines of an animation are curves, "time,value time,value ...", counted from the pose in which the figure was drawn.
/// </summary>
internal sealed record FigureFile
{
    public float[] Size { get; init; } = [];

    public List<Bone> Bones { get; init; } = [];

    /// <summary>What is drawn, from back to front. A slot hangs on the bone of its name.</summary>
    public List<string> Slots { get; init; } = [];

    /// <summary>Every picture with the point of it that lies on the bone, from its upper left corner.</summary>
    public Dictionary<string, float[]> Pictures { get; init; } = [];

    /// <summary>Pictures by slot, for each outfit. The one named "default" lies below all others.</summary>
    public Dictionary<string, Dictionary<string, string>> Skins { get; init; } = [];

    public Dictionary<string, Animation> Animations { get; init; } = [];

    public List<Habit> Habits { get; init; } = [];

    /// <param name="On">The bone that carries it.</param>
    /// <param name="At">Its place on that bone.</param>
    internal sealed record Bone(string Name, string? On, float[] At, float Turn);

    internal sealed record Animation
    {
        public float Seconds { get; init; }

        /// <summary>Curves for turn, x, y, wide and tall.</summary>
        public Dictionary<string, Dictionary<string, string>> Bones { get; init; } = [];

        public Dictionary<string, SlotLines> Slots { get; init; } = [];
    }

    /// <param name="Picture">"time,name" or "time,address"; without any the outfit's own picture is back.</param>
    /// <param name="Color">"time,#RRGGBB"</param>
    /// <param name="Forward">"time,places": how many slots it moves towards the viewer.</param>
    internal sealed record SlotLines(string? Picture, string? Color, string? Forward);

    /// <summary>What the figure does all by itself: without a span again and again, else after as many seconds.</summary>
    internal sealed record Habit(string Animation, float[]? Every);
}
