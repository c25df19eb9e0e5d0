using System.Runtime.InteropServices;

namespace Tovlin.Engine.Windowing;

/// <summary>
/// Gives the memory of closed windows and old pictures back to the system, now and then, in a frame in which nothing moves.
/// Left to themselves, the runtime and the C library keep it all evening.
/// </summary>
public sealed unsafe class Housekeeper
{
    private const double RestSeconds = 120;

    /// <summary>Only the GNU C library has it, and only that one needs it.</summary>
    private static readonly nint Trim =
        NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var address) ? address : 0;

    private double waited;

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
}
