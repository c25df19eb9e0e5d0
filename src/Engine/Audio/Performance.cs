using Tovlin.Engine.Audio.Synthesis;

namespace Tovlin.Engine.Audio;

/// <summary>
/// A piece of music while it is played. It is made beside the game, always a moment ahead, so that the players can follow
/// the speed of the game without leaving their key.
/// </summary>
internal sealed class Performance
{
    /// <summary>Samples on each side that are made in one go.</summary>
    private const int Ahead = ScoreRenderer.Rate * 2 / 5;

    private readonly Score score;
    private readonly double from;
    private ScoreRenderer? players;
    private short[] heard = [];
    private short[] coming = [];
    private double heardFrom;
    private double heardTo;
    private int used;
    private Task making;

    public Performance(Score score, double from, double tempo)
    {
        (this.score, this.from, Tempo) = (score, from, tempo);
        heardTo = from;
        making = Make();
    }

    /// <summary>1 is as written. It is heard within a second or two.</summary>
    public double Tempo { get; set; }

    /// <summary>How far the piece has been heard, in samples at the tempo that is written.</summary>
    public double Place => used == heard.Length ? heardTo : heardFrom + (heardTo - heardFrom) * used / heard.Length;

    /// <summary>The next samples, left and right by turns; false while they are still being made.</summary>
    public bool TryRead(Span<short> output)
    {
        if (!Has(output.Length))
            return false;
        var count = Math.Min(output.Length, heard.Length - used);
        heard.AsSpan(used, count).CopyTo(output);
        used += count;
        if (count == output.Length)
            return true;

        (heard, coming, used) = (coming, heard, 0);
        (heardFrom, heardTo) = (heardTo, players!.Place);
        making = Make();
        return TryRead(output[count..]);
    }

    /// <summary>So many samples can be read now.</summary>
    public bool Has(int count) => count <= heard.Length - used || making.IsCompletedSuccessfully;

    /// <summary>Nothing more will come. An error that reached the device's thread would end the program.</summary>
    public bool IsBroken => making.IsFaulted;

    /// <summary>The players, too, take their seats beside the game: the device's thread has no time for it.</summary>
    private Task Make() => Task.Run(() =>
    {
        players ??= new(score, from, ChooseGap(), (uint)Random.Shared.Next());
        players.Tempo = Tempo;
        if (coming.Length == 0)
            coming = new short[Ahead * 2];
        players.Fill(coming);
    });

    /// <summary>Nothing is as likely to be left out as each of the parts that may be.</summary>
    private (double Start, double End)? ChooseGap()
    {
        var choice = Random.Shared.Next(score.Optional.Count + 1);
        return choice > 0 && score.Optional[choice - 1] is var gap && gap.Start * ScoreRenderer.Rate > from ? gap : null;
    }
}
