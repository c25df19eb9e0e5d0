using System.Numerics;

namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>An echo that alternates between left and right and gets softer.</summary>
internal sealed class Echo(double seconds, float feedback)
{
    private readonly float[] left = new float[Math.Max(1, (int)(seconds * ScoreRenderer.Rate))];
    private readonly float[] right = new float[Math.Max(1, (int)(seconds * ScoreRenderer.Rate))];
    private int place;
    private float smoothLeft;
    private float smoothRight;

    public void AddTo(Block block)
    {
        for (var i = 0; i < block.Left.Length; i++)
        {
            var (l, r) = (left[place], right[place]);
            block.Left[i] += l;
            block.Right[i] += r;
            smoothLeft += 0.4f * (l - smoothLeft);
            smoothRight += 0.4f * (r - smoothRight);
            left[place] = block.Echo[i] * 0.5f + smoothRight * feedback;
            right[place] = smoothLeft * feedback;
            place = place + 1 < left.Length ? place + 1 : 0;
        }
    }
}

/// <summary>Reverberation from eight delay lines of different lengths that feed each other.</summary>
internal sealed class Room
{
    /// <summary>The share of each side that is also heard on the other one, as in a real room.</summary>
    private const float Crossfeed = 0.5f;

    /// <summary>By how many samples the delays vary up and down. With constant lengths the room would ring like a pipe.</summary>
    private const float Drift = 16;

    /// <summary>How often per second the first delay goes up and down; each further one is a little quicker.</summary>
    private const double DriftRate = 0.4;

    private static readonly int[] Lengths = [1423, 1637, 1861, 2053, 2293, 2521, 2777, 3011];
    private static readonly int[] Scatter = [241, 389, 557];

    private readonly DelayLine[] delays = [.. Lengths.Select(l => new DelayLine(l))];
    private readonly DelayLine[] scatter = [.. Scatter.Select(l => new DelayLine(l))];

    /// <summary>The share of its sound that each of the first four delay lines passes on, and each of the last four.</summary>
    private readonly Vector4 feedbackOfFirst;
    private readonly Vector4 feedbackOfLast;
    private readonly float smoothing;
    private readonly float[] drifts = [.. Lengths.Select(_ => Drift)];
    private readonly float[] driftSteps = new float[Lengths.Length];
    private double age;
    private Vector4 smoothFirst;
    private Vector4 smoothLast;

    public Room(double seconds, double tone)
    {
        float[] feedback = [.. Lengths.Select(l => (float)Math.Pow(0.001, l / (seconds * ScoreRenderer.Rate)))];
        (feedbackOfFirst, feedbackOfLast) = (new(feedback), new(feedback.AsSpan(4)));
        smoothing = (float)(1 - Math.Exp(-Math.Tau * tone / ScoreRenderer.Rate));
    }

    public void AddTo(Block block)
    {
        var lines = delays;
        var (first, last) = (smoothFirst, smoothLast);
        UpdateDrifts(block.Left.Length);
        var signs = new Vector4(1, 1, -1, -1);
        for (var i = 0; i < block.Left.Length; i++)
        {
            var input = Scattered(block.Room[i] * 0.35f);
            first += smoothing * (new Vector4(Next(0), Next(1), Next(2), Next(3)) - first);
            last += smoothing * (new Vector4(Next(4), Next(5), Next(6), Next(7)) - last);
            var (a, b) = (first * feedbackOfFirst, last * feedbackOfLast);
            var both = a + b;
            var rest = new Vector4(input - Vector4.Dot(both, Vector4.One) * (2f / 8));
            Push(lines.AsSpan(0, 4), a + rest);
            Push(lines.AsSpan(4), b + rest);

            // Delay lines go to the left and right by turns, and half of them are inverted.
            both *= signs;
            var (left, right) = (both.X + both.Z, both.Y + both.W);
            block.Left[i] += left + Crossfeed * right;
            block.Right[i] += right + Crossfeed * left;
        }

        (smoothFirst, smoothLast) = (first, last);
    }

    /// <summary>Calculates the change per sample that takes each delay to its next length within the given number of samples.</summary>
    private void UpdateDrifts(int samples)
    {
        age += (double)samples / ScoreRenderer.Rate;
        for (var i = 0; i < driftSteps.Length; i++)
        {
            var target = Drift * (1 + Math.Sin(Math.Tau * DriftRate * (1 + 0.13 * i) * age));
            driftSteps[i] = ((float)target - drifts[i]) / samples;
        }
    }

    private float Next(int path) => delays[path].After(drifts[path] += driftSteps[path]);

    private static void Push(Span<DelayLine> lines, Vector4 values)
    {
        lines[0].Push(values.X);
        lines[1].Push(values.Y);
        lines[2].Push(values.Z);
        lines[3].Push(values.W);
    }

    /// <summary>Spreads a short sound into many small repeats, so that no single echo can be heard.</summary>
    private float Scattered(float value)
    {
        foreach (ref var line in scatter.AsSpan())
        {
            var old = line.Oldest;
            var kept = value + 0.6f * old;
            line.Push(kept);
            value = old - 0.6f * kept;
        }

        return value;
    }

    private struct DelayLine(int length)
    {
        private readonly float[] values = new float[length];
        private int place;

        public readonly float Oldest => values[place];

        /// <summary>The value at a distance from the oldest one, in samples; fractions interpolate between two values.</summary>
        public readonly float After(float distance)
        {
            var whole = (int)distance;
            var index = place + whole;
            if (index >= values.Length)
                index -= values.Length;
            var next = index + 1 < values.Length ? index + 1 : 0;
            return values[index] + (values[next] - values[index]) * (distance - whole);
        }

        public void Push(float value)
        {
            values[place] = value;
            place = place + 1 < values.Length ? place + 1 : 0;
        }
    }
}
