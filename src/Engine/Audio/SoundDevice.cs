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

    /// <summary>Seconds at the start in which gaps don't count, because the game is still loading.</summary>
    private const double StartupSeconds = 3;

    /// <summary>
    /// Seconds after which a gap no longer adds to the previous ones. Single gaps are normal, for example during garbage collection.
    /// </summary>
    private const double GapMemory = 10;

    private readonly AudioMixer mixer;
    private readonly IDeviceClock clock;
    private readonly int portion;
    private readonly GCHandle self;
    private SDL_AudioStream* stream;
    private double suppliedUntil;
    private double lastGap;
    private volatile int gaps;

    private SoundDevice(AudioMixer mixer, IDeviceClock clock, int portion)
    {
        (this.mixer, this.clock, this.portion) = (mixer, clock, portion);
        suppliedUntil = clock.Uptime.TotalSeconds + StartupSeconds;
        self = GCHandle.Alloc(this);
    }

    /// <summary>Whether the device has run out of samples several times in a row.</summary>
    public bool RunsShort => gaps >= 3;

    /// <summary>
    /// Opens the default device, which then asks for <paramref name="portion"/> samples at a time. Returns null, and logs it, if there is
    /// no sound.
    /// </summary>
    public static SoundDevice? Open(AudioMixer mixer, IDeviceClock clock, int portion)
    {
        SilenceAlsa();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, portion.ToString(CultureInfo.InvariantCulture));
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            Log.Info($"There is no sound here: {SDL_GetError()}");
            return null;
        }

        var device = new SoundDevice(mixer, clock, portion);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = ScoreRenderer.Rate };
        device.stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(device.self));
        if (device.stream is not null && SDL_ResumeAudioStreamDevice(device.stream))
            return device;
        Log.Info($"There is no sound here: {SDL_GetError()}");
        device.Dispose();
        return null;
    }

    public void Dispose()
    {
        // Destroying the stream waits for a running call of Fill, so the handle can be freed afterwards.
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

    /// <summary>
    /// Counts a gap if the device's samples ran out before this request. A device that asks for whole portions still has another one to
    /// play; others ask only for what is missing from their single one.
    /// </summary>
    private void NoteSupply(int samples)
    {
        var now = clock.Uptime.TotalSeconds;
        if (now > suppliedUntil)
        {
            gaps = now < lastGap + GapMemory ? gaps + 1 : 1;
            lastGap = now;
        }

        suppliedUntil = Math.Max(suppliedUntil, now + Math.Max(portion, 2.0 * samples) / ScoreRenderer.Rate);
    }

    /// <summary>Stops Linux's sound library from writing many errors to the terminal when a machine has no sound.</summary>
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
