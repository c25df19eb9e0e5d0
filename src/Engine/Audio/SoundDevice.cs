using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Tovlin.Engine.Audio.Synthesis;
using Tovlin.Engine.Diagnostics;
using static SDL.SDL3;

namespace Tovlin.Engine.Audio;

/// <summary>The system's sound output, which asks the mixer for samples on a thread of its own.</summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private const int Channels = 2;

    /// <summary>
    /// Samples that the device asks for at a time, twenty milliseconds of them: nobody hears that a tap is later than it looks. With half
    /// as many, the moments in which the runtime tidies its memory would crackle while the machine is busy with something else.
    /// </summary>
    private const string SamplesAtATime = "960";

    private readonly GCHandle mixer;
    private SDL_AudioStream* stream;

    private SoundDevice(AudioMixer mixer) => this.mixer = GCHandle.Alloc(mixer);

    /// <summary>Null on a machine without sound; the log says so.</summary>
    public static SoundDevice? Open(AudioMixer mixer)
    {
        SilenceAlsa();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, SamplesAtATime);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            Log.Info($"There is no sound here: {SDL_GetError()}");
            return null;
        }

        var device = new SoundDevice(mixer);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = ScoreRenderer.Rate };
        device.stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(device.mixer));
        if (device.stream is not null && SDL_ResumeAudioStreamDevice(device.stream))
            return device;
        Log.Info($"There is no sound here: {SDL_GetError()}");
        device.Dispose();
        return null;
    }

    public void Dispose()
    {
        // No call is under way any more when the stream is gone.
        if (stream is not null)
            SDL_DestroyAudioStream(stream);
        stream = null;
        if (mixer.IsAllocated)
            mixer.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint mixer, SDL_AudioStream* stream, int wantedBytes, int totalBytes)
    {
        const int most = 4096;
        Span<float> samples = stackalloc float[most];
        for (var left = wantedBytes / sizeof(float); left > 0; left -= most)
        {
            var part = samples[..Math.Min(left, most)];
            ((AudioMixer)GCHandle.FromIntPtr(mixer).Target!).Mix(part);
            fixed (float* data = part)
                SDL_PutAudioStreamData(stream, (nint)data, part.Length * sizeof(float));
        }
    }

    /// <summary>Linux's sound library writes a page of complaints to the terminal when a machine has no sound.</summary>
    private static void SilenceAlsa()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out var alsa))
            return;
        if (NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* text)
    {
    }
}
