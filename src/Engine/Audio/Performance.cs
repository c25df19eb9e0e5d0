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
    private short[] heard = [];
    private short[] coming = [];
    private double heardFrom;
    private double heardTo;
    private int used;
    private Task rendering;

    public Performance(Score score, double from, double tempo)
    {
        (this.score, this.from, Tempo) = (score, from, tempo);
        heardTo = from;
        rendering = RenderNext();
    }

    /// <summary>The speed; 1 is as written. A change is heard within a second or two.</summary>
    public double Tempo { get; set; }

    /// <summary>How far the piece has been heard, in samples at its written tempo.</summary>
    public double Place => used == heard.Length ? heardTo : heardFrom + (heardTo - heardFrom) * used / heard.Length;

    /// <summary>Reads the next samples, left and right interleaved. Returns false while they are still being rendered.</summary>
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
        (heardFrom, heardTo) = (heardTo, renderer!.Place);
        rendering = RenderNext();
        return TryRead(output[count..]);
    }

    /// <summary>Whether <paramref name="count"/> values can be read now.</summary>
    public bool Has(int count) => count <= heard.Length - used || rendering.IsCompletedSuccessfully;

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
        if (coming.Length == 0)
            coming = new short[RenderedAtOnce * 2];
        renderer.Fill(coming);
    });

    /// <summary>Chooses an optional part to leave out, or none. Each choice is equally likely.</summary>
    private (double Start, double End)? ChooseGap()
    {
        var choice = Random.Shared.Next(score.Optional.Count + 1);
        return choice > 0 && score.Optional[choice - 1] is var gap && gap.Start * ScoreRenderer.Rate > from ? gap : null;
    }
}
