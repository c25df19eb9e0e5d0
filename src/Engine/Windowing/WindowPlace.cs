using System.Globalization;
using SDL;
using Tovlin.Engine.Storage;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

/// <summary>The corner of the desktop in which the player keeps the window. It comes back there, moved onto a screen if need be.</summary>
internal static unsafe class WindowPlace
{
    private const string Key = "window.place";

    public static void Keep(SDL_Window* window, Preferences preferences)
    {
        SDL_Rect place;
        if (SDL_GetWindowPosition(window, &place.x, &place.y) && SDL_GetWindowSize(window, &place.w, &place.h))
            preferences.SetText(Key, string.Create(CultureInfo.InvariantCulture, $"{place.x} {place.y} {place.w} {place.h}"));
    }

    /// <summary>Null before the first end of the game.</summary>
    public static SDL_Rect? Find(Preferences preferences)
    {
        var numbers = preferences.GetText(Key).Split(' ').Select(part => int.TryParse(part, out var number) ? number : 0).ToArray();
        if (numbers is not [var x, var y, > 0 and var width, > 0 and var height])
            return null;
        SDL_Rect place = new() { x = x, y = y, w = width, h = height }, screen;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&place), &screen))
            return null;
        (place.w, place.h) = (Math.Min(width, screen.w), Math.Min(height, screen.h));
        place.x = Math.Clamp(x, screen.x, screen.x + screen.w - place.w);
        place.y = Math.Clamp(y, screen.y, screen.y + screen.h - place.h);
        return place;
    }
}
