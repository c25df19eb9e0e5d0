/*
 * Turns each score file into interleaved 16-bit samples, which go both to the printed figures and
 * to a wave file. Only the processor time of long scores is added up, and that sum alone decides
 * the verdict at the end. A named recording takes a separate path, which prints its figures and
 * gives no verdict.
 */
using System.Runtime.InteropServices;
using Tovlin.Engine.Audio.Synthesis;
using Tovlin.Engine.Tests.Audio;

namespace Tovlin.Benchmarks;

/// <summary>
/// Measures every sound of the game, and what it costs to play music. The sounds are also written to files that can be played.
/// A recording of the program is measured instead when one is named: SDL_AUDIO_DRIVER=disk SDL_AUDIO_DISK_OUTPUT_FILE=x.raw ./play
/// </summary>
static class Sounds
{
    private const string Folder = "build/sounds";

    public static void Measure(string? recording)
    {
        if (recording is not null)
        {
            // The recording has to be raw 32-bit floats, left and right in turn, because its bytes
            // are reinterpreted without reading any header.
            PrintFigures("the recording", Array.ConvertAll(
                MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(recording)).ToArray(), static v => (short)(v * short.MaxValue)));
            return;
        }

        Directory.CreateDirectory(Folder);
        var (made, heard) = (TimeSpan.Zero, 0.0);
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "assets", "sounds"), "*.score").Order())
        {
            var score = ScoreReader.Read(File.ReadAllText(file));
            var before = Environment.CpuUsage.TotalTime;
            var samples = ScoreRenderer.Render(score);
            // Scores of 10 seconds or less are left out, so the verdict covers music only.
            if (score.Length > 10)
                (made, heard) = (made + Environment.CpuUsage.TotalTime - before, heard + score.Length);
            var name = Path.GetFileNameWithoutExtension(file);
            PrintFigures(name, samples);
            WriteWave(samples, Path.Combine(Folder, name + ".wav"));
        }

        // Two seconds of processor time for 100 seconds of music give 2, which is just within the
        // limit.
        Verdict.Tell("music while it is performed", made / TimeSpan.FromSeconds(heard) * 100, "% of a core", 2);
    }

    private static void PrintFigures(string name, short[] samples)
    {
        var (loudness, listening) = (new Loudness(samples), new Listening(samples));
        // The cast to int matters: Math.Abs throws for the short -32768, which has no positive
        // counterpart.
        var peak = 20 * Math.Log10(samples.Max(static s => Math.Abs((int)s)) / 32768.0);
        Console.WriteLine(
            $"{name,-20}{samples.Length / 96000.0,7:0.00} s, LUFS {loudness.Overall,6:0.0}, "
            + $"loudest {loudness.Loudest,6:0.0}, peak {peak,5:0.0} dB, above 2 kHz {listening.Colour,5:0.0%}, "
            + $"lost on a small speaker {listening.LostOnSmallSpeaker,4:0.0} dB, on a single one {listening.LostOnOneSpeaker,4:0.0} dB");
    }

    private static void WriteWave(short[] samples, string path)
    {
        using var file = new BinaryWriter(File.Create(path));
        var size = samples.Length * sizeof(short);
        file.Write("RIFF"u8);
        // The RIFF size leaves out its own 8 bytes: 4 for WAVE, 24 for the format chunk and 8 for
        // the data header make 36.
        file.Write(size + 36);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(ScoreRenderer.Rate);
        // Bytes per second: each moment takes 4 bytes, 2 for each side.
        file.Write(ScoreRenderer.Rate * 4);
        file.Write((short)4);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(size);
        file.Write(MemoryMarshal.AsBytes<short>(samples));
    }
}
