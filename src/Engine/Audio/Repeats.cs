using Tovlin.Engine.Audio.Synthesis;

namespace Tovlin.Engine.Audio;

/// <summary>Varies the pitch and volume of a sound that is played repeatedly.</summary>
internal sealed class Repeats(Score score)
{
    /// <summary>The seconds without the sound after which its row of pitches starts again.</summary>
    private const double RowPause = 0.4;

    /// <summary>The largest random reduction of the volume, about one decibel.</summary>
    private const float VolumeRange = 0.12f;

    /// <summary>The seconds after which an earlier play counts only half when the volume is reduced.</summary>
    private const double HalfLife = 0.5;

    private Grain chance = new((uint)score.Notes.Count);
    private double lastPlay = double.NegativeInfinity;
    private double recentPlays;
    private int row;

    /// <summary>Factors for pitch and volume of the play that starts now.</summary>
    public (float Pitch, float Volume) Next(double now)
    {
        if (score.Vary == 0 && score.Climb.Length == 0)
            return (1, 1);
        recentPlays = 1 + recentPlays * Math.Pow(0.5, (now - lastPlay) / HalfLife);
        row = now - lastPlay < RowPause ? row + 1 : 0;
        lastPlay = now;
        var place = row % (score.Climb.Length + 1);
        var step = place > 0 ? score.Climb[place - 1] : 0;
        var height = step + score.Vary * chance.Next();

        // However quickly the plays follow each other, together they are hardly louder than one.
        var volume = score.Vary > 0 ? 1 - VolumeRange * Math.Abs(chance.Next()) : 1;
        return (MathF.Pow(2, height / 12), volume / (float)Math.Sqrt(recentPlays));
    }
}
