namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>Repeats that wander from side to side and grow softer.</summary>
internal sealed class Echo(double seconds, float feedback)
{
    private readonly float[] left = new float[Math.Max(1, (int)(seconds * ScoreRenderer.Rate))];
    private readonly float[] right = new float[Math.Max(1, (int)(seconds * ScoreRenderer.Rate))];
    private int place;
    private float softLeft;
    private float softRight;

    public void AddTo(Block block)
    {
        for (var i = 0; i < block.Left.Length; i++)
        {
            var (l, r) = (left[place], right[place]);
            block.Left[i] += l;
            block.Right[i] += r;
            softLeft += 0.4f * (l - softLeft);
            softRight += 0.4f * (r - softRight);
            left[place] = block.Echo[i] * 0.5f + softRight * feedback;
            right[place] = softLeft * feedback;
            place = place + 1 < left.Length ? place + 1 : 0;
        }
    }
}

/// <summary>The sound of a room: eight paths of different length that hand their sound on to each other.</summary>
internal sealed class Room
{
    private const int Paths = 8;

    private static readonly int[] Lengths = [1423, 1637, 1861, 2053, 2293, 2521, 2777, 3011];
    private static readonly int[] Scatter = [241, 389, 557];

    private readonly DelayLine[] paths = [.. Lengths.Select(l => new DelayLine(l))];
    private readonly DelayLine[] scatter = [.. Scatter.Select(l => new DelayLine(l))];
    private readonly float[] keep;
    private readonly float[] soft = new float[Paths];
    private readonly float softness;

    public Room(double seconds, double tone)
    {
        keep = [.. Lengths.Select(l => (float)Math.Pow(0.001, l / (seconds * ScoreRenderer.Rate)))];
        softness = (float)(1 - Math.Exp(-Math.Tau * tone / ScoreRenderer.Rate));
    }

    public void AddTo(Block block)
    {
        Span<float> heard = stackalloc float[Paths];
        for (var i = 0; i < block.Left.Length; i++)
        {
            var input = Scattered(block.Room[i] * 0.35f);
            var sum = 0f;
            for (var p = 0; p < Paths; p++)
            {
                soft[p] += softness * (paths[p].Oldest - soft[p]);
                heard[p] = soft[p] * keep[p];
                sum += heard[p];
            }

            for (var p = 0; p < Paths; p++)
                paths[p].Push(input + heard[p] - sum * (2f / Paths));
            block.Left[i] += heard[0] - heard[2] + heard[4] - heard[6];
            block.Right[i] += heard[1] - heard[3] + heard[5] - heard[7];
        }
    }

    /// <summary>Blurs a knock into many small ones, so that no single repeat can be heard.</summary>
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

        public void Push(float value)
        {
            values[place] = value;
            place = place + 1 < values.Length ? place + 1 : 0;
        }
    }
}
