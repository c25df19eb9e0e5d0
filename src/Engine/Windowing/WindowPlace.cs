using System.Globalization;
using SDL;
using Tovlin.Engine.Storage;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

/// <summary>Remembers the place and size of the window, so that it opens there at the next start.</summary>
internal static unsafe class WindowPlace
{
    private const string Key = "window.place";

    /// <summary>The height of the title bar. It lies above the window's place and must be within reach of the mouse.</summary>
    private const int TitleBar = 32;

    /// <summary>Saves the place of the window. For a maximised window, the place saved before is kept.</summary>
    public static void Keep(SDL_Window* window, Preferences preferences)
    {
        if ((SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) != 0)
            return;
        SDL_Rect place, screen;
        if (!SDL_GetWindowPosition(window, &place.x, &place.y) || !SDL_GetWindowSize(window, &place.w, &place.h))
            return;

        // Wayland doesn't tell the place of a window. The last known one is kept, or the middle of the screen, for a later start under X11.
        if (SDL_GetCurrentVideoDriver() == "wayland" && SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &screen))
        {
            (place.x, place.y) = Read(preferences) is [var x, var y, _, _]
                ? (x, y)
                : (screen.x + (screen.w - place.w) / 2, screen.y + (screen.h - place.h) / 2);
        }

        preferences.SetText(Key, string.Create(CultureInfo.InvariantCulture, $"{place.x} {place.y} {place.w} {place.h}"));
    }

    /// <summary>
    /// Returns the saved place, or null if there is none. A window that doesn't fit on one screen is moved there, and made smaller if
    /// needed.
    /// </summary>
    public static SDL_Rect? Find(Preferences preferences)
    {
        if (Read(preferences) is not [var x, var y, > 0 and var width, > 0 and var height])
            return null;
        SDL_Rect place = new() { x = x, y = y, w = width, h = height }, screen;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&place), &screen))
            return null;

        // At the very top, there is no space for the title bar.
        if (x >= screen.x && y > screen.y && x + width <= screen.x + screen.w && y + height <= screen.y + screen.h)
            return place;

        if (width > screen.w || height > screen.h)
        {
            var share = 0.9f * Math.Min((float)screen.w / width, (float)screen.h / height);
            (place.w, place.h) = ((int)MathF.Round(width * share), (int)MathF.Round(height * share));
        }

        place.x = Math.Max(screen.x, Math.Min(x, screen.x + screen.w - place.w));
        place.y = Math.Max(screen.y + TitleBar, Math.Min(y, screen.y + screen.h - place.h));
        return place;
    }

    private static int[] Read(Preferences preferences) => [.. preferences.GetText(Key).Split(' ').Select(
        part => int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : 0)];
}
