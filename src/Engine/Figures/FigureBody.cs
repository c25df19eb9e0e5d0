using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Figures;

/// <summary>The current pose of one figure, and the code that draws it.</summary>
internal sealed class FigureBody
{
    /// <summary>By how many pixels a part must have moved for a new drawing.</summary>
    private const float SmallestMove = 0.5f;

    /// <summary>
    /// Replaces <see cref="SmallestMove"/> until <see cref="SlowMoveSeconds"/> have passed since the last drawing. Slow movements such as
    /// breathing are thus drawn only about six times a second.
    /// </summary>
    private const float SlowMove = 2;

    private const float SlowMoveSeconds = 0.15f;

    /// <summary>Half the length of a typical part. It converts a rotation to the distance that the end of the part moves.</summary>
    private const float HalfPartLength = 60;

    private readonly Chance chance;
    private readonly Pose pose;
    private readonly Pose formerPose;
    private readonly Pose drawn;
    private readonly Matrix3x2[] joints;
    private readonly Matrix3x2[] previousJoints;
    private readonly Matrix3x2[] drawnJoints;
    private readonly int[] order;
    private readonly FigurePart[] parts;
    private readonly bool[] isEmpty;
    private readonly float[] habitTimes;
    private SKRect reach;
    private float secondsSinceDrawn;
    private float mixTime;
    private float mixSeconds;
    private bool wasDrawn;
    private bool hasRequestedDrawing;
    private bool isPosed;
    private float pixelsPerUnit = 1;

    public FigureBody(FigureData data, Chance chance)
    {
        (Data, this.chance) = (data, chance);
        (pose, formerPose, drawn) = (new(data), new(data), new(data));
        joints = new Matrix3x2[data.Bones.Count];
        previousJoints = new Matrix3x2[data.Bones.Count];
        drawnJoints = new Matrix3x2[data.Bones.Count];
        order = new int[data.Slots.Length];
        parts = new FigurePart[data.Slots.Length];
        isEmpty = new bool[data.Slots.Length];
        habitTimes = [.. data.Habits.Select(h => h.Every is { } span ? -RandomPause(span) : chance.Between(0, h.Animation.Seconds))];
    }

    public FigureData Data { get; }

    /// <summary>
    /// The area in which the held pose differs from the previous one. While the figure breathes, its legs aren't part of it.
    /// </summary>
    public SKRect Moved { get; private set; }

    /// <summary>Starts a transition from the current pose to that of a new animation, which takes <paramref name="seconds"/>.</summary>
    public void ChangeSoftly(float seconds)
    {
        // A pose that was never drawn needs no transition.
        mixSeconds = wasDrawn ? seconds : 0;
        mixTime = 0;
        if (mixSeconds > 0)
            formerPose.CopyFrom(pose);
        isPosed = false;
    }

    public void Advance(float seconds, List<FigureTrack?> tracks)
    {
        mixTime += seconds;
        secondsSinceDrawn += seconds;
        for (var i = 0; i < habitTimes.Length; i++)
            habitTimes[i] = AdvanceHabit(Data.Habits[i], habitTimes[i] + seconds);
        joints.CopyTo(previousJoints, 0);
        UpdatePose(tracks);
    }

    /// <summary>How far the fastest part has moved in the last step, in units of the drawing.</summary>
    public float WayMoved() => LargestMove(previousJoints, joints);

    /// <summary>
    /// Whether the figure has moved far enough since its last drawing to be drawn again. This is true only once until the next drawing, so
    /// that a figure out of sight doesn't request one in every frame.
    /// </summary>
    public bool WantsDrawing(bool isInCorner)
    {
        if (hasRequestedDrawing)
            return false;
        var tolerance = isInCorner ? 2 : 1;
        var limit = tolerance * (secondsSinceDrawn < tolerance * SlowMoveSeconds ? SlowMove : SmallestMove) / Math.Max(pixelsPerUnit, 0.1f);
        return hasRequestedDrawing = !drawn.Slots.AsSpan().SequenceEqual(pose.Slots) || LargestMove(drawnJoints, joints) > limit;
    }

    public Vector2 JointOf(string bone, List<FigureTrack?> tracks)
    {
        EnsurePose(tracks);
        return joints[Data.FindBone(bone)].Translation;
    }

    /// <summary>Fixes the current pose for drawing. Returns the area that its parts cover, in units of the drawing.</summary>
    public SKRect Hold(Skin? skin, List<FigureTrack?> tracks)
    {
        EnsurePose(tracks);
        (wasDrawn, hasRequestedDrawing, secondsSinceDrawn) = (true, false, 0);
        drawn.CopyFrom(pose);
        joints.CopyTo(drawnJoints, 0);
        SortSlots();
        reach = Moved = SKRect.Empty;
        for (var place = 0; place < order.Length; place++)
        {
            var slot = order[place];
            var part = new FigurePart(PictureIn(slot, skin), drawnJoints[Data.Slots[slot].Bone], drawn.Slots[slot].Color);
            reach = Join(reach, part.Area);
            if (part != parts[place])
                Moved = Join(Join(Moved, part.Area), parts[place].Area);
            (parts[place], isEmpty[slot]) = (part, part.Picture is null);
        }

        return reach;
    }

    /// <param name="fit">Converts from the drawing's units to those of the context.</param>
    public void Draw(in DrawContext context, Matrix3x2 fit, Color tint)
    {
        var canvas = context.Canvas;
        pixelsPerUnit = fit.M11 * context.PixelScale;
        var saved = canvas.Save();
        canvas.Concat(fit.ToSkia());

        // Parts overlap at the joints, so tint and opacity are applied to the whole figure.
        using var whole = tint == Color.White ? null : PaintOf(tint);

        // FigureSheet needs a margin of at least a pixel around each part, which a tiny figure doesn't have.
        if (canvas.Context is null && pixelsPerUnit * FigurePicture.Margin >= 1)
            FigureSheet.Draw(context, parts, reach, whole);
        else
            DrawParts(context with { Alpha = 1 }, whole);
        canvas.RestoreToCount(saved);
    }

    private static SKRect Join(SKRect a, SKRect b) => a.IsEmpty ? b : b.IsEmpty ? a : SKRect.Union(a, b);

    private static float Distance(in Matrix3x2 a, in Matrix3x2 b) =>
        MathF.Abs(a.M31 - b.M31) + MathF.Abs(a.M32 - b.M32)
        + HalfPartLength * (MathF.Abs(a.M11 - b.M11) + MathF.Abs(a.M12 - b.M12) + MathF.Abs(a.M21 - b.M21) + MathF.Abs(a.M22 - b.M22));

    /// <summary>The longest distance that any visible part moves between two poses.</summary>
    private float LargestMove(Matrix3x2[] from, Matrix3x2[] to)
    {
        var largest = 0f;
        for (var i = 0; i < Data.Slots.Length; i++)
        {
            if (!isEmpty[i])
                largest = Math.Max(largest, Distance(from[Data.Slots[i].Bone], to[Data.Slots[i].Bone]));
        }

        return largest;
    }

    private static SKPaint PaintOf(Color color)
    {
        var paint = new SKPaint { ColorF = new(1, 1, 1, color.A) };
        if (color.WithAlpha(1) != Color.White)
            paint.ColorFilter = SKColorFilter.CreateBlendMode((SKColor)new SKColorF(color.R, color.G, color.B), SKBlendMode.Modulate);
        return paint;
    }

    private float RandomPause(Vector2 span) => chance.Between(span.X, span.Y);

    /// <summary>Advances the time of a habit. A negative time is the pause before it.</summary>
    private float AdvanceHabit(Habit habit, float time)
    {
        if (time < habit.Animation.Seconds)
            return time;
        return habit.Every is { } span ? -RandomPause(span) : time % habit.Animation.Seconds;
    }

    private void EnsurePose(List<FigureTrack?> tracks)
    {
        if (!isPosed)
            UpdatePose(tracks);
    }

    private void UpdatePose(List<FigureTrack?> tracks)
    {
        isPosed = true;
        pose.Rest();
        for (var i = 0; i < habitTimes.Length; i++)
        {
            if (habitTimes[i] >= 0)
                Data.Habits[i].Animation.Apply(pose, habitTimes[i]);
        }

        foreach (var track in tracks)
            track?.Apply(pose);
        if (mixTime < mixSeconds)
            pose.ComeFrom(formerPose, mixTime / mixSeconds);
        for (var i = 0; i < joints.Length; i++)
            joints[i] = JointOf(Data.Bones[i], pose.Bones[i]);
    }

    private Matrix3x2 JointOf(Bone bone, in BonePose now)
    {
        var own = Matrix3x2.CreateScale(now.Wide, now.Tall)
            * Matrix3x2.CreateRotation((bone.Turn + now.Turn) * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(bone.At.X + now.X, bone.At.Y + now.Y);
        return bone.Parent < 0 ? own : own * joints[bone.Parent];
    }

    /// <summary>Sorts the slots from back to front. The pose tells how many others a slot passes forwards.</summary>
    private void SortSlots()
    {
        for (var i = 0; i < order.Length; i++)
        {
            var place = i;
            for (; place > 0 && Height(order[place - 1]) > Height(i); place--)
                order[place] = order[place - 1];
            order[place] = i;
        }

        int Height(int slot) => slot + pose.Slots[slot].Forward;
    }

    private FigurePicture? PictureIn(int slot, Skin? skin) => Data.PictureOf(drawn.Slots[slot].Picture ?? Data.Slots[slot].Name, skin);

    private void DrawParts(in DrawContext context, SKPaint? whole)
    {
        if (whole is not null)
            context.Canvas.SaveLayer(SKRect.Inflate(reach, 4, 4), whole);
        foreach (var part in parts)
            part.Draw(context);
        if (whole is not null)
            context.Canvas.Restore();
    }
}
