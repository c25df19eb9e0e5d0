using Tovlin.Engine.Audio.Synthesis;

namespace Tovlin.Engine.Audio;

/// <summary>Makes a sound that comes again and again a little different each time.</summary>
internal sealed class Repeats(Score score)
{
    /// <summary>Seconds without it after which a row begins anew.</summary>
    private const double Rest = 0.4;

    /// <summary>About a decibel.</summary>
    private const float Softer = 0.12f;

    private Grain chance = new((uint)score.Notes.Count);
    private double last = double.NegativeInfinity;
    private int row;

    /// <summary>Factors for height and strength.</summary>
    public (float Pitch, float Volume) Next(double now)
    {
        row = now - last < Rest ? row + 1 : 0;
        last = now;
        var turn = row % (score.Climb.Length + 1);
        var step = turn > 0 ? score.Climb[turn - 1] : 0;
        var height = step + score.Vary * chance.Next();
        return (MathF.Pow(2, height / 12), score.Vary > 0 ? 1 - Softer * Math.Abs(chance.Next()) : 1);
    }
}
