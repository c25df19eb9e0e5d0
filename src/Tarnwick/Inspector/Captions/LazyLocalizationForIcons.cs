/*
 * Gives icons their texts through the same storage as the messages, but in a table of their own.
 * The first request for an icon copies its English text into that table, and later requests only
 * read it. Unlike messages, icons without a special text get their enum name stored as English, so
 * a lookup normally finds something.
 */
using static Tarnwick.Inspector.Captions.LazyLocalization;

namespace Tarnwick.Inspector.Captions;

/// <summary>The names of icons, for tooltips and in place of missing pictures.</summary>
public static class LazyLocalizationForIcons
{
    public static TranslationsEnum iconTranslations => World.Current.Slot<Table>();

    /// <summary>
    /// A language without a text falls back to English, so the result doesn't show which of the two
    /// was found.
    /// </summary>
    public static LazyTranslation? GetTranslations(this Icon msg, int lang = 0)
    {
        if (!iconTranslations.Initialized((int)msg))
        {
            // Must run before GetWhenInited sets the flag, or the English slot would stay empty.
            var (text, details) = English(msg);
            msg.Translate(text, details);
        }

        return iconTranslations.GetWhenInited((int)msg, lang);
    }

    public static TextLabel GetText(this Icon msg, string? toolTip = null, int width = -1) =>
        (msg.GetTranslations()?.text ?? msg.ToString()).TaviLabel(toolTip, width);

    /// <summary>
    /// Icon.Enter gives "Click to enter", but Icon.SelectAll gives null: it has a text without
    /// details, and the name replaces only a missing text.
    /// </summary>
    public static string? GetDescription(this Icon msg) => msg.GetTranslations() is { } found ? found.details : msg.ToString();

    public static Countless<LazyTranslation> Translate(this Icon smg, string english, string? englishDetails = null) =>
        iconTranslations[(int)smg].From(eng, english, englishDetails);

    public static string F(this Icon msg, Msg other) => TwGeneral.F("{0} {1}", msg.GetText(), other.GetText());

    public static string F(this Msg msg, Icon other) => TwGeneral.F("{0} {1}", msg.GetText(), other.GetText());

    /// <summary>
    /// Only icons whose enum name doesn't serve as their text, or that need details, have a case.
    /// </summary>
    private static LazyTranslation English(Icon icon) => icon switch
    {
        Icon.DeSelectAll => new("Deselect All"),
        Icon.SelectAll => new("Select All"),
        Icon.Enter => new("Enter", "Click to enter"),
        Icon.Exit => new("Exit", "Click to exit"),
        Icon.Search => new("Serch"),
        Icon.Question => new("Question", "What is this?"),
        _ => new(icon.ToString()),
    };

    private sealed class Table : TranslationsEnum;
}
