/*
 * Writes a hint that the toolbox page is not built yet.
 */
namespace Tovlin.Foundation;

[Pending("the library's toolbox as a developer page")]
public static partial class TwUtils
{
    public static void InspectAllUtils() => "This page is not built yet.".TaviLabel().WriteHint();
}
