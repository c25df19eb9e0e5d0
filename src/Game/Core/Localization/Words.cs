namespace Tovlin.Core.Localization;

/// <summary>Short methods for classes that need many texts, such as <c>Text("ui.button.ok")</c>.</summary>
public static class Words
{
    private static Language Spoken => LocalizationService.InstanceOrNull?.CurrentLanguage.CurrentValue ?? Language.English;

    /// <summary>A text in the player's language.</summary>
    public static string Text(string? key) => LocalizationUtils.GetLocalizedString(key);

    /// <summary>A text with its values filled in, and its words in the forms that fit them; see <see cref="Plurals"/>.</summary>
    public static string Text(string key, params object[] values) => Plurals.Agree(Text(key).Format(values), Spoken);

    /// <summary>A text with a colon. French has a space before it.</summary>
    public static string Heading(string key) => Text(key) + (Spoken.Code == Language.France.Code ? "\u00a0:" : ":");

    /// <summary>A text in capitals, as the player's language writes them: a Turkish i keeps its dot.</summary>
    public static string Capitals(string text) =>
        (Spoken.Code == "tr" ? text.Replace('i', 'İ').Replace('ı', 'I') : text).ToUpperInvariant();
}
