/*
 * Writes a string to the log as information or an error.
 */
namespace Tovlin.Core.Basics;

public static class DebugExtentions
{
    public static void log(this string text) => Log.Info(text);

    public static void err(this string text) => Log.Error(text);
}
