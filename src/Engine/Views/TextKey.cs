using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Views;

/// <summary>Remembers which text a label of a template shows, so that a new language reaches views that are open.</summary>
public sealed class TextKey : Component
{
    private string key = "";
    private string shown = "";

    /// <summary>Looks a text up and remembers both.</summary>
    internal string Take(string newKey, Func<string, string> lookup)
    {
        key = newKey;
        return shown = lookup(key);
    }

    /// <summary>Looks the text up again, unless the game has written another one since.</summary>
    internal void Refresh(Func<string, string> lookup)
    {
        var label = Get<Label>()!;
        if (label.Text == shown)
            label.Text = shown = lookup(key);
    }
}
