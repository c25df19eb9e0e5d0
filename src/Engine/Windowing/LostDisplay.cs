using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Tovlin.Engine.Diagnostics;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

/// <summary>
/// Saves the game when the connection to the X server breaks. The X library then ends the process, but allows one last call.
/// </summary>
internal static unsafe class LostDisplay
{
    public static void SaveBeforeTheEnd()
    {
        if (SDL_GetCurrentVideoDriver() != "x11"
            || !NativeLibrary.TryLoad("libX11.so.6", out var library)
            || !NativeLibrary.TryGetExport(library, "XSetIOErrorHandler", out var setHandler))
            return;
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int>, nint>)setHandler)(&OnLost);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnLost(nint display)
    {
        Log.Error("The display is gone, so the game ends.");
        if (!World.IsRunning)
            return 0;
        World.Current.Life.Quit();
        World.Current.Preferences.Flush();
        return 0;
    }
}
