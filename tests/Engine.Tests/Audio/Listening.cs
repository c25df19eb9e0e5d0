using Tovlin.Engine.Audio.Synthesis;

namespace Tovlin.Engine.Tests.Audio;

/// <summary>Measures what small speakers leave of a sound. Samples come 48,000 a second for each side, left and right in turn.</summary>
internal sealed class Listening(short[] samples)
{
    /// <summary>Moments that are this many decibels quieter than the loudest one are too soft to be missed, and aren't compared.</summary>
    private const double ComparedDecibels = 10;

    private readonly Loudness loudness = new(samples);

    /// <summary>The part of the sound's power above 2000 hertz, from 0 to 1. Metal, glass and paper have more of it than wood.</summary>
    public double Colour => Power(Above(2000)) / Power(samples);

    /// <summary>The decibels that the sound loses on a telephone's speaker, which plays nothing below 250 hertz.</summary>
    public double LostOnSmallSpeaker => loudness.Loudest - new Loudness(Above(250)).Loudest;

    /// <summary>The most decibels that the sound loses at any moment when one speaker plays both sides.</summary>
    public double LostOnOneSpeaker
    {
        get
        {
            var mono = new short[samples.Length];
            for (var i = 0; i < samples.Length - 1; i += 2)
                mono[i] = mono[i + 1] = (short)((samples[i] + samples[i + 1]) / 2);
            var (wide, single) = (loudness.Course.ToList(), new Loudness(mono).Course.ToList());
            return wide.Zip(single).Where(pair => pair.First > loudness.Loudest - ComparedDecibels).Max(pair => pair.First - pair.Second);
        }
    }

    private static double Power(short[] values) => values.Sum(static value => (double)value * value);

    private short[] Above(double frequency)
    {
        var made = new short[samples.Length];
        for (var side = 0; side < 2; side++)
        {
            var (first, second) = (new Filter(), new Filter());
            first.Tune(frequency);
            second.Tune(frequency);
            for (var i = side; i < samples.Length; i += 2)
                made[i] = (short)second.High(first.High(samples[i]));
        }

        return made;
    }
}
