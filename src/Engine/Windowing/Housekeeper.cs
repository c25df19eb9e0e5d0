using System.Runtime.InteropServices;

namespace Tovlin.Engine.Windowing;

/// <summary>
/// Returns the memory of closed windows and old pictures to the system, from time to time, in a frame in which nothing moves. The runtime
/// and the C library would otherwise keep it for hours.
/// </summary>
public sealed unsafe class Housekeeper
{
    private const double SecondsBetween = 120;

    /// <summary>
    /// The time until the first cleanup. It comes early, after the start, so that it doesn't delay a frame while the player is doing
    /// something.
    /// </summary>
    private const double SecondsUntilFirst = 3;

    /// <summary>The size in bytes from which a block, such as a large picture, gets memory of its own.</summary>
    private const int LargeBlock = 256 * 1024;

    /// <summary>The number of this setting in the GNU C library (M_MMAP_THRESHOLD).</summary>
    private const int LargeBlockSetting = -3;

    private static readonly nint ReturnFreeMemory = FindInCLibrary("malloc_trim");

    private double secondsSinceCleanup = SecondsBetween - SecondsUntilFirst;

    /// <summary>
    /// Tells the C library to keep large pictures in memory of their own, which is returned at once. Otherwise, they lie among small blocks
    /// and leave more and more gaps there.
    /// </summary>
    public Housekeeper()
    {
        if (FindInCLibrary("mallopt") is not 0 and var setOption)
            ((delegate* unmanaged<int, int, int>)setOption)(LargeBlockSetting, LargeBlock);
    }

    /// <returns>Whether memory was cleaned up in this frame.</returns>
    public bool AfterFrame(World world, double seconds)
    {
        secondsSinceCleanup += seconds;
        if (secondsSinceCleanup < SecondsBetween || world.IsLively)
            return false;
        secondsSinceCleanup = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (ReturnFreeMemory != 0)
            ((delegate* unmanaged<nuint, int>)ReturnFreeMemory)(0);
        return true;
    }

    /// <summary>Finds a function of the GNU C library. Other libraries don't have these functions and don't need them.</summary>
    private static nint FindInCLibrary(string name) =>
        NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), name, out var address) ? address : 0;
}
