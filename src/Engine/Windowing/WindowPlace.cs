using System.Globalization;
using SDL;
using Tovlin.Engine.Storage;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

/// <summary>Where on the desktop, and how large, the player keeps the window. It comes back like that.</summary>
internal static unsafe class WindowPlace
{
    private const string Key = "window.place";

    /// <summary>A maximised window forgets its place; so the one before it stays.</summary>
    public static void Keep(SDL_Window* window, Preferences preferences)
    {
        if ((SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) != 0)
            return;
        SDL_Rect place;
        if (SDL_GetWindowPosition(window, &place.x, &place.y) && SDL_GetWindowSize(window, &place.w, &place.h))
            preferences.SetText(Key, string.Create(CultureInfo.InvariantCulture, $"{place.x} {place.y} {place.w} {place.h}"));
    }

    /// <summary>
    /// Null before the first end of the game. What the screens of today don't show whole stands in the middle, smaller if need be.
    /// </summary>
    public static SDL_Rect? Find(Preferences preferences)
    {
        var numbers = preferences.GetText(Key).Split(' ').Select(part => int.TryParse(part, out var number) ? number : 0).ToArray();
        if (numbers is not [var x, var y, > 0 and var width, > 0 and var height])
            return null;
        SDL_Rect place = new() { x = x, y = y, w = width, h = height }, screen;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&place), &screen))
            return null;
        if (x >= screen.x && y >= screen.y && x + width <= screen.x + screen.w && y + height <= screen.y + screen.h)
            return place;

        place.x = place.y = (int)SDL_WINDOWPOS_CENTERED;
        var share = Math.Min(1, 0.9f * Math.Min((float)screen.w / width, (float)screen.h / height));
        (place.w, place.h) = ((int)MathF.Round(width * share), (int)MathF.Round(height * share));
        return place;
    }
}
