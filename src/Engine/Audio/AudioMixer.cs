using System.Threading;
using Tovlin.Engine.Audio.Synthesis;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Audio;

/// <summary>
/// Mixes all sources and hands them to the sound device. Without one, and in a hand-stepped game, everything runs silently.
/// While the game is left alone it stands still.
/// </summary>
public sealed class AudioMixer : IDisposable
{
    /// <summary>Samples that are mixed in one go; changes of strength are spread over them.</summary>
    private const int ChunkSize = 1024;

    private const float Ceiling = 0.95f;

    /// <summary>How much of its strength the mix gets back in a second, after it was pressed down.</summary>
    private const float Recovery = 2;

    /// <summary>Milliseconds in which the sound has faded, even on a busy machine.</summary>
    private const int FadeTime = 100;

    /// <summary>
    /// Samples that the device asks for at a time: ten milliseconds of them, so that a tap is heard at once, and up to forty on a machine
    /// that is too busy to serve it that often.
    /// </summary>
    private const int SmallestPortion = 480, LargestPortion = 1920;

    private readonly World world;
    private readonly Lock gate = new();
    private readonly List<Voice> voices = [];
    private readonly Dictionary<string, SoundClip?> clips = [];
    private SoundDevice? device;
    private int portion = SmallestPortion;
    private bool hasLookedForDevice;
    private double steppedAt;
    private float volumeNow = 1;
    private float limit = 1;

    internal AudioMixer(World world)
    {
        this.world = world;
        world.Life.FocusChanged += OnFocusChanged;
    }

    /// <summary>Volume of everything, from 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Everything stands still and silent, and goes on where it was.</summary>
    public bool IsPaused { get; set; }

    private bool IsResting => IsPaused || !world.Life.HasFocus;

    /// <summary>The sound written in "assets/sounds", by name; null when there is none, which is logged once.</summary>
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

    /// <summary>Makes the samples, if anybody will hear them.</summary>
    internal Task Prepare(SoundClip clip)
    {
        if (!hasLookedForDevice && !world.IsManual)
            OpenDevice();
        hasLookedForDevice = true;
        return device is null ? Task.CompletedTask : clip.RenderOn(Flow.OnWorker);
    }

    internal void Step()
    {
        var passed = world.Clock.RealElapsed - steppedAt;
        steppedAt = world.Clock.RealElapsed;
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

    /// <summary>Writes the next samples, left and right by turns. The device's thread calls this.</summary>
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
                // Nothing may be thrown into the device's thread, and whatever is wrong must not come back in every moment.
                Log.Exception(e, "mixing the sound");
                voices.ForEach(static v => v.End());
                voices.Clear();
                output.Clear();
            }
        }
    }

    /// <summary>
    /// While the game is left alone the device is given back: an open one keeps the whole machine from going to sleep. Who comes back may
    /// have plugged in another one, or the first.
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

    /// <summary>Many loud sounds at once press the whole mix down for a moment instead of breaking it.</summary>
    private void Limit(Span<float> chunk)
    {
        var peak = 0f;
        foreach (var value in chunk)
            peak = Math.Max(peak, Math.Abs(value));
        var needed = peak > Ceiling ? Ceiling / peak : 1;
        var next = needed < limit ? needed : Math.Min(needed, limit + Recovery * chunk.Length / 2 / ScoreRenderer.Rate);
        if (limit == 1 && next == 1)
            return;
        var change = (next - limit) / chunk.Length;
        for (var i = 0; i < chunk.Length; i++)
            chunk[i] = Rounded(chunk[i] * (limit + change * (i + 1)));
        limit = next;
    }

    /// <summary>What still stands out while the whole is being pressed down is bent, never cut off.</summary>
    private static float Rounded(float value)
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
