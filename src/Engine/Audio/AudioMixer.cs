using System.Threading;
using Tovlin.Engine.Audio.Synthesis;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Audio;

/// <summary>
/// Mixes all playing sources for the sound device. Without a device, and in a manually stepped game, sounds run silently. While the game
/// has no focus, all sounds are paused.
/// </summary>
public sealed class AudioMixer : IDisposable
{
    /// <summary>Number of values that are mixed at once. Volume changes are spread over them.</summary>
    private const int ChunkSize = 1024;

    private const float Ceiling = 0.95f;

    /// <summary>How much of the full volume the limiter gives back per second, after it has turned the mix down.</summary>
    private const float Recovery = 2;

    /// <summary>The most milliseconds to wait for the sound to fade out before the device is closed.</summary>
    private const int FadeTime = 100;

    /// <summary>
    /// Samples that the device asks for at a time. It starts with ten milliseconds of them, so that a tap is heard at once, and goes up to
    /// forty on a machine that is too busy to deliver that often.
    /// </summary>
    private const int SmallestPortion = 480, LargestPortion = 1920;

    private readonly World world;
    private readonly Lock gate = new();
    private readonly List<Voice> voices = [];
    private readonly Dictionary<string, SoundClip?> clips = [];
    private SoundDevice? device;
    private int portion = SmallestPortion;
    private bool hasLookedForDevice;
    private double lastStepTime;
    private float volumeNow = 1;
    private float limiterVolume = 1;

    internal AudioMixer(World world)
    {
        this.world = world;
        world.Life.FocusChanged += OnFocusChanged;
    }

    /// <summary>Volume of everything, from 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Pauses all sounds; they continue where they were.</summary>
    public bool IsPaused { get; set; }

    private bool IsResting => IsPaused || !world.Life.HasFocus;

    /// <summary>The sound with that name in "assets/sounds"; null if there is none, which is logged once.</summary>
    public SoundClip? Find(string name)
    {
        if (!clips.TryGetValue(name, out var clip))
            clips[name] = clip = Read(name);
        return clip;
    }

    public void Dispose() => CloseDevice();

    internal void Start(Voice voice)
    {
        voice.Turn = voice.Clip.NextTurn(world.Clock.RealElapsed);
        Prepare(voice.Clip).Forget($"making the sound {voice.Clip}");
        lock (gate)
            voices.Add(voice);
    }

    /// <summary>Starts making the clip's samples, if there is a sound device. Without focus none is opened.</summary>
    internal Task Prepare(SoundClip clip)
    {
        if (!hasLookedForDevice && !world.IsManual && world.Life.HasFocus)
            OpenDevice();
        hasLookedForDevice = true;
        return device is null ? Task.CompletedTask : clip.RenderOn(Flow.OnWorker);
    }

    internal void Step()
    {
        var passed = world.Clock.RealElapsed - lastStepTime;
        lastStepTime = world.Clock.RealElapsed;
        if (device is { RunsShort: true } && portion < LargestPortion)
        {
            CloseDevice();
            portion *= 2;
            OpenDevice();
        }

        if (device is not null || IsResting)
            return;
        foreach (var voice in voices)
            voice.Skip(passed * ScoreRenderer.Rate);
        voices.RemoveAll(static v => v.IsOver);
    }

    /// <summary>Writes the next samples, left and right interleaved. Called on the device's thread.</summary>
    internal void Mix(Span<float> output)
    {
        output.Clear();
        lock (gate)
        {
            try
            {
                for (var at = 0; at < output.Length; at += ChunkSize)
                    MixChunk(output.Slice(at, Math.Min(ChunkSize, output.Length - at)));
            }
            catch (Exception e)
            {
                // An exception would crash the device's thread. All voices end, so that the same error doesn't return with the next
                // samples.
                Log.Exception(e, "mixing the sound");
                voices.ForEach(static v => v.End());
                voices.Clear();
                output.Clear();
            }
        }
    }

    /// <summary>
    /// Closes the device while the game has no focus, because an open device keeps the computer from going to sleep. When the focus
    /// returns, the device is looked for anew: the player may have plugged in another one.
    /// </summary>
    private void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus)
        {
            if (device is not null)
                SpinWait.SpinUntil(() => Volatile.Read(ref volumeNow) == 0, FadeTime);
            CloseDevice();
            return;
        }

        hasLookedForDevice = false;
        foreach (var clip in voices.ConvertAll(static v => v.Clip))
            Prepare(clip).Forget($"making the sound {clip}");
    }

    private void OpenDevice() => device = SoundDevice.Open(this, world.Clock.Device, portion);

    private void CloseDevice()
    {
        device?.Dispose();
        device = null;
    }

    private void MixChunk(Span<float> chunk)
    {
        var target = IsResting ? 0 : Math.Clamp(Volume, 0, 1);
        if (IsResting && volumeNow == 0)
            return;
        foreach (var voice in voices)
            voice.AddTo(chunk);
        voices.RemoveAll(static v => v.IsOver);

        var change = (target - volumeNow) / chunk.Length;
        for (var i = 0; i < chunk.Length; i++)
            chunk[i] *= volumeNow + change * (i + 1);
        volumeNow = target;
        Limit(chunk);
    }

    /// <summary>Turns the whole mix down for a moment when many loud sounds play at once, so that it doesn't distort.</summary>
    private void Limit(Span<float> chunk)
    {
        var peak = 0f;
        foreach (var value in chunk)
            peak = Math.Max(peak, Math.Abs(value));
        var needed = peak > Ceiling ? Ceiling / peak : 1;
        var next = needed < limiterVolume ? needed : Math.Min(needed, limiterVolume + Recovery * chunk.Length / 2 / ScoreRenderer.Rate);
        if (limiterVolume == 1 && next == 1)
            return;
        var change = (next - limiterVolume) / chunk.Length;
        for (var i = 0; i < chunk.Length; i++)
            chunk[i] = SoftClip(chunk[i] * (limiterVolume + change * (i + 1)));
        limiterVolume = next;
    }

    /// <summary>
    /// Compresses values that are still above the ceiling while the limiter turns the mix down, instead of cutting them off.
    /// </summary>
    private static float SoftClip(float value)
    {
        var over = Math.Abs(value) - Ceiling;
        return over <= 0 ? value : MathF.CopySign(Ceiling + (1 - Ceiling) * MathF.Tanh(over / (1 - Ceiling)), value);
    }

    private SoundClip? Read(string name)
    {
        try
        {
            if (world.Resources.Text("sounds/" + name, ".score") is { } text)
                return new(name, ScoreReader.Read(text));
            Log.Error($"sound \"{name}\" is missing in {world.Options.AssetsFolder}");
        }
        catch (Exception e) when (e is FormatException or IOException or ArgumentException)
        {
            Log.Exception(e, $"reading sound \"{name}\"");
        }

        return null;
    }
}
