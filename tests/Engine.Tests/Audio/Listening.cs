using Tovlin.Engine.Audio.Synthesis;

namespace Tovlin.Engine.Tests.Audio;

/// <summary>What is left of a sound where it is really heard: 48,000 samples a second, left and right by turns.</summary>
internal sealed class Listening(short[] samples)
{
    /// <summary>What lies this far below the loudest moment isn't missed.</summary>
    private const double Unheard = 10;

    private readonly Loudness whole = new(samples);

    /// <summary>The part of its power above 2000 hertz, where metal, glass and paper differ from wood: from 0 to 1.</summary>
    public double Colour => Power(Above(2000)) / Power(samples);

    /// <summary>Decibels that a telephone's speaker takes from it, which gives nothing below 250 hertz.</summary>
    public double LostOnSmallSpeaker => whole.Loudest - new Loudness(Above(250)).Loudest;

    /// <summary>Decibels that go, at the worst moment, when one speaker plays both sides.</summary>
    public double LostOnOneSpeaker
    {
        get
        {
            var mono = new short[samples.Length];
            for (var i = 0; i < samples.Length - 1; i += 2)
                mono[i] = mono[i + 1] = (short)((samples[i] + samples[i + 1]) / 2);
            var (wide, single) = (whole.Course.ToList(), new Loudness(mono).Course.ToList());
            return wide.Zip(single).Where(pair => pair.First > whole.Loudest - Unheard).Max(pair => pair.First - pair.Second);
        }
    }

    private static double Power(short[] values) => values.Sum(static value => (double)value * value);

    private short[] Above(double height)
    {
        var made = new short[samples.Length];
        for (var side = 0; side < 2; side++)
        {
            var (first, second) = (new Filter(), new Filter());
            first.Tune(height);
            second.Tune(height);
            for (var i = side; i < samples.Length; i += 2)
                made[i] = (short)second.High(first.High(samples[i]));
        }

        return made;
    }
}
