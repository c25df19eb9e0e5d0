using Tovlin.Engine.Audio.Synthesis;

namespace Tovlin.Engine.Audio;

/// <summary>Makes a sound that comes again and again a little different each time.</summary>
internal sealed class Repeats(Score score)
{
    /// <summary>Seconds without it after which a row begins anew.</summary>
    private const double Rest = 0.4;

    /// <summary>About a decibel.</summary>
    private const float Softer = 0.12f;

    /// <summary>Seconds in which an ear gets over half of what it has heard.</summary>
    private const double Forgetting = 0.5;

    private Grain chance = new((uint)score.Notes.Count);
    private double last = double.NegativeInfinity;
    private double heard;
    private int row;

    /// <summary>Factors for height and strength.</summary>
    public (float Pitch, float Volume) Next(double now)
    {
        if (score.Vary == 0 && score.Climb.Length == 0)
            return (1, 1);
        heard = 1 + heard * Math.Pow(0.5, (now - last) / Forgetting);
        row = now - last < Rest ? row + 1 : 0;
        last = now;
        var turn = row % (score.Climb.Length + 1);
        var step = turn > 0 ? score.Climb[turn - 1] : 0;
        var height = step + score.Vary * chance.Next();

        // However quickly they follow each other, all of them together are hardly louder than one.
        var touch = score.Vary > 0 ? 1 - Softer * Math.Abs(chance.Next()) : 1;
        return (MathF.Pow(2, height / 12), touch / (float)Math.Sqrt(heard));
    }
}
