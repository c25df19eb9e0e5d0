namespace Tovlin.Engine;

/// <summary>Draws random numbers. The same seed gives the same numbers on every machine.</summary>
public sealed class Chance
{
    public Chance(long seed) => Reseed(seed);

    /// <summary>The random numbers of the game that runs on this thread.</summary>
    public static Chance Shared => World.Current.Chance;

    /// <summary>The state of the generator. Setting an earlier value repeats the numbers that followed it.</summary>
    public ulong State { get; set; }

    public void Reseed(long seed) => State = (ulong)seed;

    /// <summary>A whole number from 0 up to, but not including, <paramref name="count"/>; 0 when there is nothing to choose from.</summary>
    public int Next(int count) => (int)((Draw() >> 32) * (ulong)Math.Max(count, 1) >> 32);

    /// <summary>A whole number from <paramref name="from"/> up to, but not including, <paramref name="to"/>.</summary>
    public int Next(int from, int to) => from + Next(to - from);

    /// <summary>A number from 0 up to, but not including, 1.</summary>
    public double NextDouble() => (Draw() >> 11) * (1.0 / (1UL << 53));

    /// <summary>A number between the two values, both of them included.</summary>
    public float Between(float a, float b)
    {
        var share = (Draw() >> 40) / (float)((1 << 24) - 1);
        return a * (1 - share) + b * share;
    }

    // SplitMix64: tiny, fast, and its whole state is one number.
    private ulong Draw()
    {
        var z = State += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }
}
