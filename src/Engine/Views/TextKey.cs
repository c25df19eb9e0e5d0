using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Views;

/// <summary>Remembers which text a label of a template shows, so that a new language reaches views that are open.</summary>
public sealed class TextKey : Component
{
    private string? shown;

    public string Key { get; set; } = "";

    /// <summary>Looks the text up again, unless the game has written another one since.</summary>
    internal void Refresh(Func<string, string> lookup)
    {
        var label = Get<Label>()!;
        if (shown is null || label.Text == shown)
            label.Text = shown = lookup(Key);
    }
}
