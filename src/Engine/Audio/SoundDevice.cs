using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Tovlin.Engine.Audio.Synthesis;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Timing;
using static SDL.SDL3;

namespace Tovlin.Engine.Audio;

/// <summary>The system's sound output, which asks the mixer for samples on a thread of its own.</summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private const int Channels = 2;

    /// <summary>Seconds that don't count: the first sound comes while the game still builds itself up.</summary>
    private const double Settling = 3;

    /// <summary>Seconds after which a break has nothing to do with the last one: now and then the runtime tidies its memory.</summary>
    private const double Memory = 10;

    private readonly AudioMixer mixer;
    private readonly IDeviceClock clock;
    private readonly int portion;
    private readonly GCHandle self;
    private SDL_AudioStream* stream;
    private double suppliedUntil;
    private double brokeAt;
    private volatile int breaks;

    private SoundDevice(AudioMixer mixer, IDeviceClock clock, int portion)
    {
        (this.mixer, this.clock, this.portion) = (mixer, clock, portion);
        suppliedUntil = clock.Uptime.TotalSeconds + Settling;
        self = GCHandle.Alloc(this);
    }

    /// <summary>Several times in a row it had played all that it had before it got more.</summary>
    public bool RunsShort => breaks >= 3;

    /// <summary>One that asks for a portion of so many samples at a time. Null on a machine without sound; the log says so.</summary>
    public static SoundDevice? Open(AudioMixer mixer, IDeviceClock clock, int portion)
    {
        SilenceAlsa();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, portion.ToString(CultureInfo.InvariantCulture));
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            Log.Warn($"There is no sound here: {SDL_GetError()}");
            return null;
        }

        var device = new SoundDevice(mixer, clock, portion);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = ScoreRenderer.Rate };
        device.stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(device.self));
        if (device.stream is not null && SDL_ResumeAudioStreamDevice(device.stream))
            return device;
        Log.Warn($"There is no sound here: {SDL_GetError()}");
        device.Dispose();
        return null;
    }

    public void Dispose()
    {
        // No call is under way any more when the stream is gone.
        if (stream is not null)
            SDL_DestroyAudioStream(stream);
        stream = null;
        if (self.IsAllocated)
            self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint self, SDL_AudioStream* stream, int wantedBytes, int totalBytes)
    {
        const int most = 4096;
        var device = (SoundDevice)GCHandle.FromIntPtr(self).Target!;
        device.NoteSupply(wantedBytes / sizeof(float) / Channels);
        Span<float> samples = stackalloc float[most];
        for (var left = wantedBytes / sizeof(float); left > 0; left -= most)
        {
            var part = samples[..Math.Min(left, most)];
            device.mixer.Mix(part);
            fixed (float* data = part)
                SDL_PutAudioStreamData(stream, (nint)data, part.Length * sizeof(float));
        }
    }

    /// <summary>A device that asks for whole portions has one more in hand. Others ask for what is missing in the only one.</summary>
    private void NoteSupply(int samples)
    {
        var now = clock.Uptime.TotalSeconds;
        if (now > suppliedUntil)
        {
            breaks = now < brokeAt + Memory ? breaks + 1 : 1;
            brokeAt = now;
        }

        suppliedUntil = Math.Max(suppliedUntil, now + Math.Max(portion, 2.0 * samples) / ScoreRenderer.Rate);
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
