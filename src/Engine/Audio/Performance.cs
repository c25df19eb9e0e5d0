using Tovlin.Engine.Audio.Synthesis;

namespace Tovlin.Engine.Audio;

/// <summary>
/// A piece of music while it is played. A worker renders it shortly before it is heard, so that its tempo can follow the speed of the game
/// while the pitch stays.
/// </summary>
internal sealed class Performance
{
    /// <summary>Samples per channel that are rendered at once.</summary>
    private const int RenderedAtOnce = ScoreRenderer.Rate * 2 / 5;

    private readonly Score score;
    private readonly double from;
    private ScoreRenderer? renderer;

    /// <summary>The samples that are being read, and those that are rendered meanwhile.</summary>
    private short[] current = [];
    private short[] upcoming = [];
    private double currentStart;
    private double currentEnd;
    private int used;
    private Task rendering;

    public Performance(Score score, double from, double tempo)
    {
        (this.score, this.from, Tempo) = (score, from, tempo);
        currentEnd = from;
        rendering = RenderNext();
    }

    /// <summary>The speed; 1 is as written. A change is heard within a second or two.</summary>
    public double Tempo { get; set; }

    /// <summary>How far the piece has been heard, in samples at its written tempo.</summary>
    public double Place => used == current.Length ? currentEnd : currentStart + (currentEnd - currentStart) * used / current.Length;

    /// <summary>Reads the next samples, left and right interleaved. Returns false while they are still being rendered.</summary>
    public bool TryRead(Span<short> output)
    {
        if (!Has(output.Length))
            return false;
        var count = Math.Min(output.Length, current.Length - used);
        current.AsSpan(used, count).CopyTo(output);
        used += count;
        if (count == output.Length)
            return true;

        (current, upcoming, used) = (upcoming, current, 0);
        (currentStart, currentEnd) = (currentEnd, renderer!.Place);
        rendering = RenderNext();
        return TryRead(output[count..]);
    }

    /// <summary>Whether <paramref name="count"/> values can be read now.</summary>
    public bool Has(int count) => count <= current.Length - used || rendering.IsCompletedSuccessfully;

    /// <summary>
    /// Whether rendering has failed, so that no more samples will come. A flag, because an exception on the device's thread would end the
    /// program.
    /// </summary>
    public bool IsBroken => rendering.IsFaulted;

    /// <summary>
    /// Renders the next samples on a worker. The renderer is created there, too, because the device's thread has no time for it.
    /// </summary>
    private Task RenderNext() => Task.Run(() =>
    {
        renderer ??= new(score, from, ChooseGap(), (uint)Random.Shared.Next());
        renderer.Tempo = Tempo;
        if (upcoming.Length == 0)
            upcoming = new short[RenderedAtOnce * 2];
        renderer.Fill(upcoming);
    });

    /// <summary>Chooses an optional part to leave out, or none. Each choice is equally likely.</summary>
    private (double Start, double End)? ChooseGap()
    {
        var choice = Random.Shared.Next(score.Optional.Count + 1);
        return choice > 0 && score.Optional[choice - 1] is var gap && gap.Start * ScoreRenderer.Rate > from ? gap : null;
    }
}
