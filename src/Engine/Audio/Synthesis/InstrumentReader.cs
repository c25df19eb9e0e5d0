/*
 * Applies one setting of a score's voice, given as a name and its words, to an Instrument. Set
 * sends "wave" to SetWave and "pitch" to ScoreReader.ReadPitch, and reads the words of other
 * settings as plain numbers. SetWave either picks a kind of wave or stores a list of partials,
 * which Series computes for the named shapes. Settings should be complete before the first note,
 * because the instrument keeps the wave tables it builds from its partials and body.
 */
namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>Reads the lines below "voice" in a score.</summary>
internal static class InstrumentReader
{
    /// <summary>
    /// The words exclude the name and must be at least as many as the setting reads; further ones
    /// are parsed but ignored, except by "body", which keeps them all.
    /// </summary>
    public static void Set(Instrument voice, string name, string[] words)
    {
        if (name == "wave")
        {
            SetWave(voice, words);
            return;
        }

        if (name == "pitch")
        {
            voice.Pitch = ScoreReader.ReadPitch(words[0]);
            return;
        }

        var values = words.Select(w => (float)ScoreReader.Number(w)).ToArray();
        switch (name)
        {
            case "attack":
                voice.Attack = values[0];
                break;
            case "decay":
                voice.Decay = values[0];
                break;
            // Without a second number the release keeps its earlier value.
            case "sustain":
                (voice.Sustain, voice.Release) = (values[0], values.Length > 1 ? values[1] : voice.Release);
                break;
            // Unlike the release above, a missing second number resets the resonance to 0.
            case "low":
                (voice.LowPass, voice.Resonance) = (values[0], values.Length > 1 ? values[1] : 0);
                break;
            case "sweep":
                (voice.Sweep, voice.SweepTime) = (values[0], values[1]);
                break;
            case "high":
                voice.HighPass = values[0];
                break;
            case "detune":
                voice.Detune = values[0];
                break;
            case "slide":
                (voice.Slide, voice.SlideTime) = (values[0], values[1]);
                break;
            case "vibrato":
                (voice.VibratoRate, voice.VibratoDepth) = (values[0], values[1]);
                break;
            case "volume":
                voice.Volume = values[0];
                break;
            case "pan":
                voice.Pan = values[0];
                break;
            case "echo":
                voice.EchoSend = values[0];
                break;
            case "room":
                voice.RoomSend = values[0];
                break;
            case "body":
                voice.Body = values;
                break;
            case "touch":
                (voice.Touch, voice.TouchHeight) = (values[0], values[1]);
                break;
            case "swell":
                voice.Swell = values[0];
                break;
            case "legato":
                voice.Legato = values[0];
                break;
            case "damp":
                voice.Damp = values[0];
                break;
            case "loose":
                voice.Loose = values[0];
                break;
            default:
                throw new FormatException($"\"{name}\" is no setting of a voice");
        }
    }

    private static void SetWave(Instrument voice, string[] words)
    {
        // The first word names the wave, so the numbers start at the second; "bell" needs three of
        // them.
        var values = words.Skip(1).Select(w => (float)ScoreReader.Number(w)).ToArray();
        switch (words[0])
        {
            case "noise":
                voice.Wave = Wave.Noise;
                break;
            case "string":
                voice.Wave = Wave.String;
                break;
            case "bell":
                voice.Wave = Wave.Bell;
                (voice.BellRatio, voice.BellDepth, voice.BellTime) = (values[0], values[1], values[2]);
                break;
            // The shapes from here on set only the partials and rely on Wave being Table, its
            // default.
            case "sine":
                voice.Partials = [1];
                break;
            case "triangle":
                // Odd partials fall with the square of their number and alternate in sign: 1, 0,
                // -1/9, 0, 1/25.
                voice.Partials = Series(15, n => n % 2 == 0 ? 0 : (n % 4 == 1 ? 1f : -1f) / (n * n));
                break;
            case "square":
                // Odd partials only, all positive: 1, 0, 1/3, 0, 1/5.
                voice.Partials = Series(31, n => n % 2 == 0 ? 0 : 1f / n);
                break;
            case "saw":
                voice.Partials = Series(40, n => 1f / n);
                break;
            case "partials":
                voice.Partials = values;
                break;
            default:
                throw new FormatException($"\"{words[0]}\" is no wave");
        }
    }

    /// <summary>
    /// Numbers start at 1, so the first element is the note itself and element i holds partial i +
    /// 1.
    /// </summary>
    private static float[] Series(int count, Func<int, float> strength) => [.. Enumerable.Range(1, count).Select(strength)];
}
