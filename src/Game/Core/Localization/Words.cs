namespace Tovlin.Core.Localization;

/// <summary>The game's words, for everybody who writes many of them: <c>Text("ui.button.ok")</c>.</summary>
public static class Words
{
    /// <summary>A text in the player's language.</summary>
    public static string Text(string? key) => LocalizationUtils.GetLocalizedString(key);
}
