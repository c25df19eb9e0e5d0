/*
 * Passes the values of its fields to a particle burst when the object wakes, and plays that burst
 * on demand. The values are copied once, so a field changed after OnWake doesn't reach the burst.
 */
using System.Numerics;

namespace Tovlin.DigEvents.Board;

/// <summary>The particles of a cell that is hit.</summary>
public sealed class DigEventFxView : Behaviour
{
    private const float BurstTime = 0.7f;
    private const float EmitterRadius = 0.03f;

    public Sprite[] pieces = [];
    public int burstMin = 10;
    public int burstMax = 16;
    public Vector2 startSpeed = new(3, 6);
    public Vector2 startLifetime = new(0.35f, 0.6f);
    public Vector2 startSize = new(0.2f, 0.35f);
    public float gravity = 0.6f;

    /// <summary>The highest rotation speed of a particle in degrees per second, in either direction.</summary>
    public float angularVelAbs = 540;

    public bool loop;
    public ParticleBurst? ps;

    /// <summary>
    /// Gets the burst itself if none is set yet, so it doesn't depend on OnWake for the reference.
    /// </summary>
    public void PlayOneShot() => (ps ??= Object.GetOrAdd<ParticleBurst>()).Play();

    protected override void OnWake()
    {
        ps ??= Object.GetOrAdd<ParticleBurst>();
        (ps.Duration, ps.Loops, ps.Rate, ps.Count) = (BurstTime, loop, 0, new(burstMin, burstMax));
        (ps.Life, ps.Speed, ps.Size, ps.Gravity) = (startLifetime, startSpeed, startSize, gravity);
        (ps.Radius, ps.Spin, ps.StartsTurned, ps.Pictures) = (EmitterRadius, angularVelAbs, true, pieces);
        // Keeps the particles from taking taps meant for the cells beneath them.
        ps.CatchesPointer = false;
    }
}
