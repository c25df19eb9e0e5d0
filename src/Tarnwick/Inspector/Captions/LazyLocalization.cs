/*
 * Finds the text for a Msg and hands it to labels, buttons and documentation windows. Built-in
 * English is copied into the current world's table on the first request for a message, after which
 * the table alone answers. Lookup prefers the requested language, normally 0, then the English
 * slot, and the helpers that need a text fall back to the member's name. TranslationsEnum holds
 * this storage and its flags, and the icon texts use it too.
 */
namespace Tarnwick.Inspector.Captions;

/// <summary>The texts of the toolkit itself. They are English, but a text that is stored for language 0 replaces them.</summary>
public static class LazyLocalization
{
    /// <summary>
    /// Slot of the English texts. It differs from 0, the default language of a lookup, so a text
    /// stored for 0 wins without erasing the English one.
    /// </summary>
    public const int eng = 10;

    /// <summary>
    /// A message without an entry here is shown by its enum name unless a text is stored for it.
    /// Placeholders such as {0} are returned unfilled, so the caller has to format them.
    /// </summary>
    private static readonly Dictionary<Msg, LazyTranslation> English = new()
    {
        [Msg.Texture] = new("Texture"),
        [Msg.RenderTarget] = new("Render Texture"),
        [Msg.EditDelayed_HitEnter] = new("Press Enter to Complete Edit"),
        [Msg.InspectElement] = new("Inspect element"),
        [Msg.HighlightElement] = new("Highlight this element in the project"),
        [Msg.RemoveFromCollection] = new("Remove element from this collection"),
        [Msg.AddNewCollectionElement] = new("Add New element to a list"),
        [Msg.AddEmptyCollectionElement] = new("Add NULL/default collection element"),
        [Msg.ReturnToCollection] = new("Return to collection"),
        [Msg.MakeElementNull] = new("Null this element."),
        [Msg.NameNewBeforeInstancing_1p] = new("Name for the new {0} you'll instantiate"),
        [Msg.New] = new("New"),
        [Msg.ToolTip] = new("ToolTip", "What is this?"),
        [Msg.ClickYesToConfirm] = new("Click yes to confirm operation"),
        [Msg.Yes] = new("YES"),
        [Msg.No] = new("NO"),
        [Msg.AreYouSure] = new("Are you sure?"),
        [Msg.ClickToInspect] = new("Click to Inspect"),
        [Msg.FinishMovingCollectionElements] = new("Finish moving"),
        [Msg.MoveCollectionElements] = new("Organize collection elements"),
        [Msg.TryDuplicateSelected] = new("Try duplicate selected items"),
        [Msg.TryCopyReferences] = new("Try Copy References"),
        [Msg.Init] = new("Init"),
        [Msg.List] = new("List"),
        [Msg.Collection] = new("Collection"),
        [Msg.Array] = new("Array"),
        [Msg.Dictionary] = new("Dictionary"),
    };

    /// <summary>
    /// Looked up on each use, so the texts and their flags follow the current world.
    /// </summary>
    public static TranslationsEnum coreTranslations => World.Current.Slot<Table>();

    public static LazyTranslation? Get(this Msg msg)
    {
        // The copy must come before GetWhenInited, which sets the flag. It writes only the English
        // slot: a text put there before the first Get is replaced, while one for language 0 stays.
        if (!coreTranslations.Initialized((int)msg) && English.TryGetValue(msg, out var builtIn))
            msg.Translate(builtIn.text, builtIn.details);
        return coreTranslations.GetWhenInited((int)msg);
    }

    public static string GetText(this Msg s) => s.Get()?.text ?? s.ToString();

    /// <summary>
    /// The name stands in only if no text is found at all. Msg.ToolTip gives "What is this?",
    /// Msg.Yes gives null as it has no details, and Msg.Exit gives "Exit".
    /// </summary>
    public static string? GetDescription(this Msg msg) => msg.Get() is { } found ? found.details : msg.ToString();

    /// <summary>
    /// Fills the English slot and returns the message's texts in all languages, so that calls of
    /// From can be chained for others.
    /// </summary>
    public static Countless<LazyTranslation> Translate(this Msg smg, string english, string? englishDetails = null) =>
        coreTranslations[(int)smg].From(eng, english, englishDetails);

    /// <summary>
    /// Replaces what the language had before, details included: leaving them out stores null.
    /// </summary>
    public static Countless<LazyTranslation> From(this Countless<LazyTranslation> sntnc, int lang, string text, string? details = null)
    {
        sntnc[lang] = new(text, details);
        return sntnc;
    }

    public static string F(this Msg msg, Msg other) => $"{msg.GetText()} {other.GetText()}";

    public static TextToken Write(this Msg m, int width = -1) => m.Write(null, width);

    public static TextToken Write(this Msg m, string? tip, int width) => m.GetText().TaviLabel(tip, width).Write();

    public static void Nl(this Msg m, int width = -1) => m.Write(width).Nl();

    public static void Nl(this Msg m, string? tip, int width) => m.Write(tip, width).Nl();

    public static ChangesToken Click(this Icon icon, Msg text) => icon.ClickUnFocus(text.GetText());

    public static ChangesToken ClickUnFocus(this Icon icon, Msg text, int size = tavi.defaultButtonSize) =>
        icon.GetIcon().Click(text.GetText(), size).UnfocusOnChange();

    public static ChangesToken ClickUnFocus(this Icon icon, Msg text, int width, int height) =>
        icon.GetIcon().Click(text.GetText(), width, height).UnfocusOnChange();

    public static ChangesToken DocumentationClick(this LazyTranslation trnsl) =>
        tavi.FullWindow.DocumentationClickOpen(trnsl.details, trnsl.text);

    /// <summary>
    /// A message without a text still gets a button, with its enum name as the text and no details.
    /// </summary>
    public static ChangesToken DocumentationClick(this Msg msg) => (msg.Get() ?? new(msg.ToString())).DocumentationClick();

    public static ChangesToken WarningDocumentation(this LazyTranslation trnsl) =>
        tavi.FullWindow.DocumentationWarningClickOpen(trnsl.details, trnsl.text);

    public sealed record LazyTranslation(string text, string? details = null)
    {
        public override string ToString() => text;
    }

    /// <summary>The texts for the members of an enum, by value and language.</summary>
    public class TranslationsEnum
    {
        /// <summary>
        /// Indexed first by the number of the enum member, then by language.
        /// </summary>
        private readonly UnNullable<Countless<LazyTranslation>> pntrTexts = new();
        private readonly CountlessBool textInitialized = new();

        public Countless<LazyTranslation> this[int ind] => pntrTexts[ind]!;

        public bool Initialized(int index) => textInitialized[index];

        /// <summary>
        /// Only the given language and English are tried. Language 3 without a text gives slot 10,
        /// even if slot 0 is filled, and null if slot 10 is empty too.
        /// </summary>
        public LazyTranslation? GetWhenInited(int ind, int lang = 0)
        {
            // Set even if no text is found. It only stops the built-in text from being copied
            // again, so texts stored later are still returned.
            textInitialized[ind] = true;
            return this[ind][lang] ?? this[ind][eng];
        }
    }

    /// <summary>
    /// A type of its own keeps these texts apart from those of the icons, whose enum numbers
    /// overlap with these.
    /// </summary>
    private sealed class Table : TranslationsEnum;
}
