/*
 * Keeps the named styles of the inspector and estimates widths for its widgets. A style property
 * hands a generator to Named, which uses the property's name as the key into a dictionary and
 * creates the entry on the first read only, so later reads get the same entry. That dictionary,
 * the list flag and the state of the style inspector live in a Store that belongs to the current
 * World. Inspect walks through some of the styles and lets one be opened and edited in place.
 * Utils turns the length of a text into a width and limits it to the width of the game's panel.
 */
using System.Runtime.CompilerServices;

namespace Tarnwick.Inspector;

public static partial class tavi
{
    /// <summary>The named styles of texts and buttons. Developers can adjust them while the game runs; changes aren't saved.</summary>
    public static class Styles
    {
        public static readonly Color listReadabilityRed = new(1, 0.85f, 0.85f);
        public static readonly Color listReadabilityBlue = new(0.9f, 0.9f, 1);

        /// <summary>Whether the rows of a collection are being drawn.</summary>
        public static bool InList { get => Kept.InList; set => Kept.InList = value; }

        public static bool InGameView => PaintingGameViewUI;

        // The four numbers are left, top, right and bottom.
        public static TaviGuiStyle ImageButton =>
            Named(static () => Gui.Skin.Button with { Overflow = new(-3, 0), Margin = new(1, 1, -3, 1) });

        /// <summary>
        /// The with expression copies the skin's label, here and in the other styles built from the
        /// skin, so the skin itself stays unchanged.
        /// </summary>
        public static TaviGuiStyle ClickableText => Named(static () => Gui.Skin.Label with
        {
            WordWrap = false,
            FontStyle = GuiFontStyle.Bold,
            ContentOffset = new(0, 4),
            Normal = Ink("#282828", "#DCDCFF"),
        });

        public static TaviGuiStyle ToggleButton =>
            Named(static () => Gui.Skin.Button with { Overflow = new(-3, 0), Margin = new(-13, -10), ContentOffset = new(0, 6) });

        public static TaviGuiStyle ToggleLabel_Off =>
            Named(static () => Gui.Skin.Label with { ContentOffset = new(0, 2), Normal = Ink("#282828", "#FFFFFF") });

        /// <summary>
        /// Has the same offset as ToggleLabel_Off, so the text doesn't shift when the toggle is
        /// switched. It keeps the look of the skin, and only the off state sets its own colours.
        /// </summary>
        public static TaviGuiStyle ToggleLabel_On => Named(static () => Gui.Skin.Label with { ContentOffset = new(0, 2) });

        public static TaviGuiStyle ListLabel => Named(static () => Gui.Skin.Label with
        {
            Margin = new(9, 6, 1, 1),
            FontSize = 12,
            ReadsTags = true,
            Alignment = TextAlign.Center,
            FontStyle = GuiFontStyle.Bold,
            Normal = Ink("#2B1E0B", "#FFFFFF"),
        });

        public static TaviGuiStyle EnterLabel =>
            Named(static () => Header(InGameView ? 14 : 12, GuiFontStyle.Bold, Ink("#2B1E4D", "#FFFFDC")));

        public static TaviGuiStyle ExitLabel => Named(static () => Header(13, GuiFontStyle.Italic, Ink("#4D4D4D", "#A0A0A0")));

        /// <summary>
        /// Starts from an empty style, not from the skin's label, so whatever isn't set here has
        /// the default of GuiStyle.
        /// </summary>
        public static TaviGuiStyle FoldedOutLabel => Named(static () => new()
        {
            Margin = new(40, 10, 10, 10),
            FontSize = 12,
            ReadsTags = true,
            Clips = true,
            FontStyle = GuiFontStyle.Bold,
            Normal = Ink("#2B4D21", "#C8DCDC"),
        });

        public static TaviGuiStyle HeaderText => Named(static () => Gui.Skin.Label with
        {
            Margin = new(9, 6, 1, 1),
            FontSize = 16,
            ReadsTags = true,
            WordWrap = false,
            FontStyle = GuiFontStyle.Bold,
            Normal = Ink("#FF0000", "#FF8080"),
        });

        public static TaviGuiStyle BaldText => Named(static () => ToGrayBg(Gui.Skin.Label with { FontStyle = GuiFontStyle.Bold }));

        public static TaviGuiStyle ClippingText => Named(static () => ToGrayBg(Gui.Skin.Label with { Clips = true }));

        public static TaviGuiStyle OverflowText => Named(static () => Gui.Skin.Label with { Clips = false, FontSize = 12 });

        public static TaviGuiStyle HintText => Named(static () => Gui.Skin.Label with
        {
            Clips = false,
            FontSize = 10,
            FontStyle = GuiFontStyle.Italic,
            Normal = Ink("#40400B", "#C0C064"),
        });

        public static TaviGuiStyle WarningText => Named(static () => Gui.Skin.Label with
        {
            Clips = false,
            FontSize = 13,
            FontStyle = GuiFontStyle.BoldAndItalic,
            Normal = Ink("#FF4040", "#FF6B61"),
        });

        public static TaviGuiStyle HorizontalLine =>
            Named(static () => new() { Margin = new(0, 4), FixedHeight = 1, Normal = new(Color.White, Color.White.WithAlpha(0.35f)) });

        private static TaviGuiStyle _scalableBlueText => Named(static () => Gui.Skin.Label with
        {
            WordWrap = false,
            FontStyle = GuiFontStyle.Bold,
            Margin = new(0, 0, 0, -15),
            FontSize = 14,
            Normal = Ink("#2828FF", "#8FA8FF"),
        });

        /// <summary>
        /// Looked up again at each access, so the state follows World.Current. Don't keep the
        /// result in a static field, or the worlds would share it.
        /// </summary>
        private static Store Kept => World.Current.Slot<Store>();

        /// <summary>
        /// Sets the size on the one shared entry and returns that entry. After calls with 20 and
        /// then 12, both results have size 12, so draw with the result before asking for another
        /// size.
        /// </summary>
        public static TaviGuiStyle ScalableBlueText(int fontSize)
        {
            _scalableBlueText.Current.FontSize = fontSize;
            return _scalableBlueText;
        }

        public static TaviGuiStyle ToggleLabel(bool isOn) => isOn ? ToggleLabel_On : ToggleLabel_Off;

        /// <summary>
        /// Writes to the style it is given. The styles above pass a fresh copy, which keeps the
        /// grey background out of the skin. The background is set only while list rows are drawn
        /// outside the game view.
        /// </summary>
        public static GuiStyle ToGrayBg(GuiStyle style)
        {
            if (InList && !InGameView)
                style.Normal = style.Normal with { Background = Gui.Skin.LinearGrey };
            return style;
        }

        public static ChangesToken Inspect()
        {
            var changes = ChangeTrackStart();
            // The numbering starts again in each pass and follows the order of the calls below:
            // Clipping Text is 0 and Warning Text is 6. Inserting or moving a call makes a
            // remembered number point to another style.
            Kept._iteratiedFont = 0;
            InspectInteranl("Clipping Text", ClippingText);
            InspectInteranl("Overfloaw text", OverflowText);
            InspectInteranl("Text Button", ClickableText);
            InspectInteranl("Enter Label", EnterLabel);
            InspectInteranl("Exit Label", ExitLabel);
            InspectInteranl("Hint Text", HintText);
            InspectInteranl("Warning Text", WarningText);
            return changes;
        }

        private static void InspectInteranl(string StyleName, TaviGuiStyle style)
        {
            // The counter rises within the condition, before the return, so a style that isn't
            // opened still uses up its number and the others keep theirs.
            if (!StyleName.TaviLabel().IsEntered(ref Kept._inspectedFont, Kept._iteratiedFont++).Nl())
                return;
            TwGeneral.F("Example text in {0} style ", StyleName).TaviLabel(null, 330, style).Nl();
            style.Nested_Inspect().Nl();
        }

        /// <summary>
        /// The compiler fills in the name of the calling property, so HintText is stored under
        /// "HintText". Call this directly from the property: styles created through a common helper
        /// would all get the helper's name and share one entry. Once an entry exists, the generator
        /// that is passed in is ignored.
        /// </summary>
        private static TaviGuiStyle Named(TaviGuiStyle.CreateGUI generator, [CallerMemberName] string name = "") =>
            Kept.ByName.TryGetValue(name, out var style) ? style : Kept.ByName[name] = new(generator);

        /// <summary>
        /// The colour is chosen when the generator runs, not when the style is declared. The first
        /// argument is for use outside the game view, the second for use within it.
        /// </summary>
        private static GuiLook Ink(string outsideGame, string inGame) => new(Color.Parse(InGameView ? inGame : outsideGame));

        /// <summary>
        /// Common base of EnterLabel and ExitLabel. A change of the spacing here affects both.
        /// </summary>
        private static GuiStyle Header(int fontSize, GuiFontStyle fontStyle, GuiLook look) => new()
        {
            Padding = InGameView ? new(0, 4, 0, 7) : new(10, 10, 10, 0),
            Margin = InGameView ? new(9, 3, 0, 3) : new(9, 0, 0, 0),
            ContentOffset = new(0, InGameView ? 0 : -6),
            FontSize = fontSize,
            FontStyle = fontStyle,
            ReadsTags = true,
            Clips = true,
            Normal = look,
        };

        public static class Background
        {
            public static BackgroundStyle ExitLabel => Kept.BehindExit;

            public static BackgroundStyle List => Kept.BehindRows;
        }

        /// <summary>
        /// The fields hold state between passes. InList is set from outside through Styles.InList,
        /// while the two font numbers are used by Inspect alone.
        /// </summary>
        private sealed class Store
        {
            public readonly Dictionary<string, TaviGuiStyle> ByName = [];
            public readonly BackgroundStyle BehindExit = new(new(0.4f, 0.4f, 0.4f, 0.3f));
            public readonly BackgroundStyle BehindRows = new(new(0.1f, 0.1f, 0.3f, 0.1f));
            public bool InList;
            /// <summary>
            /// Inspect hands out numbers from 0, so -1 matches none of them and no style is open at
            /// first.
            /// </summary>
            public int _inspectedFont = -1;
            public int _iteratiedFont;
        }
    }

    /// <summary>Calculates maximum widths for widgets. They are estimated from the number of letters, not measured.</summary>
    public static class Utils
    {
        public static GuiLimit GuiMaxWidthOption => new(PLAYTIME_GUI_WIDTH);

        /// <summary>
        /// Takes one font size per letter and half of one more per capital, but at least 30. "Hello
        /// World" at size 10 gives 110 + 10 * 2 / 2 = 120; "Hi" at size 12 gives 24 + 6 = 30. Null
        /// and empty texts give 1, below that minimum.
        /// </summary>
        public static int ApproximateLength(string? label, int fontSize = -1)
        {
            if (string.IsNullOrEmpty(label))
                return 1;
            // Covers the default of -1 as well as a style whose FontSize is 0 or 1.
            if (fontSize <= 1)
                fontSize = letterSizeInPixels;
            // The product is taken as a long, so that a very long text can't overflow and slip
            // past the limit. Capitals aren't counted in this test, and the limit applies only in
            // the game view, so the methods below take the minimum again.
            if (PaintingGameViewUI && (long)fontSize * label.Length > PLAYTIME_GUI_WIDTH)
                return PLAYTIME_GUI_WIDTH;
            return Math.Max(30, fontSize * label.Length + fontSize * label.Count(char.IsUpper) / 2);
        }

        public static int GuiMaxWidthFrom(string? text) => Math.Min(ApproximateLength(text), PLAYTIME_GUI_WIDTH);

        public static GuiLimit GuiMaxWidthOptionFrom(string? text) => new(GuiMaxWidthFrom(text));

        public static GuiLimit GuiMaxWidthOptionFrom(string? txt, GuiStyle style) =>
            new(Math.Min(ApproximateLength(txt, style.FontSize), PLAYTIME_GUI_WIDTH));

        public static GuiLimit GuiMaxWidthOptionFrom(GuiContent cnt, TaviGuiStyle style) => GuiMaxWidthOptionFrom(cnt.Text, style.Current);

        /// <summary>Draws an object field in which a missing behaviour can be set. Only an authoring tool can fill it.</summary>
        public static bool IsComponentType<T>(IList<T> list, int i)
        {
            // False means that nothing was drawn and the caller has to handle the element itself.
            // True means that the field was drawn, whether or not something was set.
            if (!typeof(Behaviour).IsAssignableFrom(typeof(T)))
                return false;
            SceneObject? given = null;
            // The first component of the right type goes into the list. If the object has none,
            // null is stored and the notice appears. The index must be valid, as the list is
            // written without a check.
            if (Edit(ref given) && given is not null && (list[i] = given.Components.OfType<T>().FirstOrDefault()!) is null)
                GameView.ShowNotification(typeof(T).Name + " Component not found");
            return true;
        }
    }
}
