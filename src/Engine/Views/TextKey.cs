using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Views;

/// <summary>Keeps the key of a label's text, so that open views can be updated when the language changes.</summary>
public sealed class TextKey : Component
{
    private string key = "";
    private string shown = "";

    /// <summary>Looks up a text, and keeps its key and the text.</summary>
    internal string Take(string newKey, Func<string, string> lookup)
    {
        key = newKey;
        return shown = lookup(key);
    }

    /// <summary>Looks up the text again, unless the game has since set another one.</summary>
    internal void Refresh(Func<string, string> lookup)
    {
        var label = Get<Label>()!;
        if (label.Text == shown)
            label.Text = shown = lookup(key);
    }
}
