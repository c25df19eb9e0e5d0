using System.Runtime.InteropServices;

namespace Tovlin.Engine.Windowing;

/// <summary>
/// Gives the memory of closed windows and old pictures back to the system, now and then, in a frame in which nothing moves.
/// Left to themselves, the runtime and the C library keep it all evening.
/// </summary>
public sealed unsafe class Housekeeper
{
    private const double RestSeconds = 120;

    /// <summary>What the start has left behind goes first, or it would hold up a frame in which the player is doing something.</summary>
    private const double FirstSeconds = 3;

    /// <summary>Bytes of a picture that is large enough to lie in memory of its own.</summary>
    private const int LargeBlock = 256 * 1024;

    /// <summary>What the GNU C library calls the size from which on that is so.</summary>
    private const int LargeBlockSetting = -3;

    private static readonly nint Trim = FindInC("malloc_trim");

    private double waited = RestSeconds - FirstSeconds;

    /// <summary>
    /// Pictures come and go in all sizes. The C library soon puts them among small things that stay, where the gaps that they leave
    /// grow without end; apart, their memory goes back at once.
    /// </summary>
    public Housekeeper()
    {
        if (FindInC("mallopt") is not 0 and var set)
            ((delegate* unmanaged<int, int, int>)set)(LargeBlockSetting, LargeBlock);
    }

    /// <returns>Whether this frame was one for it.</returns>
    public bool AfterFrame(World world, double seconds)
    {
        waited += seconds;
        if (waited < RestSeconds || world.IsLively)
            return false;
        waited = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (Trim != 0)
            ((delegate* unmanaged<nuint, int>)Trim)(0);
        return true;
    }

    /// <summary>Only the GNU C library has these, and only that one needs them.</summary>
    private static nint FindInC(string name) =>
        NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), name, out var address) ? address : 0;
}
