using System.Globalization;
using SDL;
using Tovlin.Engine.Storage;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

/// <summary>Where on the desktop, and how large, the player keeps the window. It comes back like that.</summary>
internal static unsafe class WindowPlace
{
    private const string Key = "window.place";

    /// <summary>Stands above the place, and must be in reach of the mouse.</summary>
    private const int TitleBar = 32;

    /// <summary>A maximised window forgets its place; so the one before it stays.</summary>
    public static void Keep(SDL_Window* window, Preferences preferences)
    {
        if ((SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) != 0)
            return;
        SDL_Rect place, screen;
        if (!SDL_GetWindowPosition(window, &place.x, &place.y) || !SDL_GetWindowSize(window, &place.w, &place.h))
            return;

        // Wayland tells nobody where a window stands. So the last known place stays, or the middle, for a start under X11.
        if (SDL_GetCurrentVideoDriver() == "wayland" && SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &screen))
        {
            (place.x, place.y) = Read(preferences) is [var x, var y, _, _]
                ? (x, y)
                : (screen.x + (screen.w - place.w) / 2, screen.y + (screen.h - place.h) / 2);
        }

        preferences.SetText(Key, string.Create(CultureInfo.InvariantCulture, $"{place.x} {place.y} {place.w} {place.h}"));
    }

    /// <summary>Null before the first end of the game. What no longer lies on one screen moves there, smaller if need be.</summary>
    public static SDL_Rect? Find(Preferences preferences)
    {
        if (Read(preferences) is not [var x, var y, > 0 and var width, > 0 and var height])
            return null;
        SDL_Rect place = new() { x = x, y = y, w = width, h = height }, screen;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&place), &screen))
            return null;

        // At the very top there is no room for the title bar.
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
