/*
 * Identifies a view by name and fullscreen flag, with None for no open view.
 */
namespace Tovlin.Ui;

/// <summary>All views of the game.</summary>
[Pending("the list of all views")]
public sealed class TovlinViewType(string name, bool isFullscreenView) : ViewType(name, isFullscreenView)
{
    public static readonly TovlinViewType None = new("None", false);
}
