/*
 * Keeps the state of a pop-up in the PopUp slot of the current world and draws it in place of the
 * page. The buttons call Open, which empties the slot, stores text and header and records the
 * inspected target; a question, a help page or a link is added after that. While drawing,
 * ShowingPopup looks for contents that belong to the inspected target and returns true if it drew
 * them. ClosePopUp removes the contents, after which ShowingPopup returns false and the page can
 * be drawn again.
 */
namespace Tarnwick.Inspector;

public static partial class tavi
{
    /// <summary>Pop-ups that replace the page from which they were opened: a help text, a help page or a question.</summary>
    public static class FullWindow
    {
        private const int HelpButtonSize = 20;
        private const string WhatIsThis = "What is this?";

        private static readonly string[] _gotItTexts =
        [
            "I understand", "Clear as day", "Roger that", "Without a shadow of a doubt", "Couldn't be more clear", "Totally got it",
            "Well said", "Perfect explanation", "Thanks", "Take me back", "Reading Done", "Thanks", "Affirmative", "Comprehended",
            "Grasped", "I have learned something", "Acknowledged", "I see", "I get it", "I take it as read", "Point taken", "I infer",
            "Clear message", "This was useful", "A comprehensive explanation", "I have my answer", "How do I close this?",
            "Now I want to know something else", "Can I close this Pop Up now?", "I would like to see previous screen please",
            "This is what I wanted to know", "Now I can continue",
        ];

        private static readonly string[] _gotItTextsWeird =
        [
            "Nice, this is easier then opening a documentation", "So convenient, thanks!", "Cool, no need to browse Documentation!",
            "Wish getting answers were always this easy", "It is nice to have tooltips like this", "I wonder how many texts are here",
            "Did someone had nothing to do to write this texts?", "This texts are random every time, aren't they?",
            "Why not make this just OK button",
        ];

        /// <summary>
        /// The address for support, from the configuration "InspectorContacts". If it is empty, there is no button for it.
        /// </summary>
        public static string SUPPORT_EMAIL => Shown.Contacts.SupportEmail;

        /// <summary>
        /// While this is empty, ContactOptions draws no button for it, just as with SUPPORT_EMAIL.
        /// </summary>
        public static string DISCORD_SERVER => Shown.Contacts.CommunityInvite;

        /// <summary>
        /// Looked up on each use instead of being kept in a static field, so that it follows a
        /// change of World.Current.
        /// </summary>
        private static PopUp Shown => World.Current.Slot<PopUp>();

        /// <summary>
        /// The toolTip is also the header of the pop-up. If it is empty, the button falls back to a
        /// general description, but the header stays empty.
        /// </summary>
        public static ChangesToken DocumentationClickOpen(
            string? text, string? toolTip = "", int buttonSize = HelpButtonSize, Icon clickIcon = Icon.Question) =>
            DocumentationClickOpen(() => text, toolTip, buttonSize, clickIcon);

        /// <param name="text">Provides the text. Called only when the button is pressed.</param>
        public static ChangesToken DocumentationClickOpen(
            Func<string?> text, string? toolTip = "", int buttonSize = HelpButtonSize, Icon clickIcon = Icon.Question) =>
            DocumentationClickInternal(Or(toolTip, Msg.ToolTip.GetDescription()), buttonSize, clickIcon)
                .OnChanged(() => Open(text(), toolTip));

        public static ChangesToken DocumentationClickOpen(
            Func<bool> inspectFunction, string? toolTip = "", int buttonSize = HelpButtonSize, Icon clickIcon = Icon.Question) =>
            DocumentationClickInternal(Or(toolTip, clickIcon.GetDescription()), buttonSize).OnChanged(() =>
            {
                // Open has to come first because it clears the delegate. The empty text does no
                // harm, as ShowingPopup checks for a help page before it looks at the text.
                Open("");
                Shown.inspectDocumentationDelegate = inspectFunction;
            });

        /// <summary>
        /// By default, "What is this?" serves both as the tooltip and as the header of the opened
        /// text.
        /// </summary>
        public static ChangesToken WarningDocumentationClickOpen(
            string? text, string? toolTip = WhatIsThis, int buttonSize = HelpButtonSize) =>
            DocumentationClickOpen(text, toolTip, buttonSize, Icon.Warning);

        public static ChangesToken WarningDocumentationClickOpen(
            Func<string?> text, string? toolTip = WhatIsThis, int buttonSize = HelpButtonSize) =>
            DocumentationClickOpen(text, toolTip, buttonSize, Icon.Warning);

        /// <summary>Draws a warning button that opens a text without a header.</summary>
        public static ChangesToken DocumentationWarningClickOpen(string? text, string? toolTip, int buttonSize = HelpButtonSize) =>
            DocumentationClickInternal(toolTip, buttonSize, Icon.Warning).OnChanged(() => Open(text));

        public static ChangesToken DocumentationWithLinkClickOpen(
            string text, string link, string? linkName = null, string? tip = "", int buttonSize = HelpButtonSize) =>
            DocumentationClickInternal(tip, buttonSize).OnChanged(() =>
            {
                // The link is set after Open, which would otherwise erase it. Without a linkName,
                // the link itself is shown as the clickable text.
                Open(text);
                (Shown.relatedLink, Shown.relatedLinkName) = (link, Or(linkName, link));
            });

        /// <summary>
        /// The action is only stored here, after Open has cleared the slot. It runs when the user
        /// presses Yes, through DrawQuestion and Confirm.
        /// </summary>
        public static void AreYouSureOpen(Action action, string? header = "", string? text = "")
        {
            Open(Or(text, Msg.ClickYesToConfirm.GetText()), Or(header, Msg.AreYouSure.GetText()));
            Shown.areYouSureFunk = action;
        }

        /// <summary>Draws the pop-up of the current page. Returns false if there is none.</summary>
        public static bool ShowingPopup()
        {
            var shown = Shown;
            // A pop-up of another target isn't drawn but stays in the slot, so it shows up again
            // once that target is inspected, unless another one was opened meanwhile.
            if (shown._popUpTarget is null || shown._popUpTarget != TaviEditorOnly.inspectedTarget)
                return false;
            // The question must be tested first, since it has a text too and would otherwise be
            // drawn as a help text, without Yes and No.
            if (shown.areYouSureFunk is { } action)
                DrawQuestion(action);
            else if (shown.inspectDocumentationDelegate is { } page)
                DrawHelpPage(page);
            else if (!string.IsNullOrEmpty(shown.popUpText))
                DrawHelpText();
            else
                return false;
            return true;
        }

        /// <summary>
        /// The target and the count of shown texts are kept. Emptying the three kinds of contents
        /// is enough to make ShowingPopup return false.
        /// </summary>
        public static void ClosePopUp()
        {
            var shown = Shown;
            shown.popUpHeader = shown.popUpText = shown.relatedLink = shown.relatedLinkName = null;
            (shown.inspectDocumentationDelegate, shown.areYouSureFunk) = (null, null);
        }

        public static void InitiatePopUp()
        {
            Shown._popUpTarget = TaviEditorOnly.inspectedTarget;
            // The label is chosen once per opening and stored, as a random pick while drawing
            // could change with every redraw. The count is read before it is raised: the first
            // opening gives "OK", the second "Got it!", counts 2 to 19 pick from _gotItTexts, and
            // later ones, except 666, from _gotItTextsWeird.
            Shown._understoodPopUpText = Shown._textsShown++ switch
            {
                0 => "OK",
                1 => "Got it!",
                666 => "By clicking I confirm to selling my kidney",
                < 20 => TwGeneral.GetRandom(_gotItTexts),
                _ => TwGeneral.GetRandom(_gotItTextsWeird),
            };
        }

        public static ChangesToken DocumentationClickInternal(
            string? toolTip = "", int buttonSize = HelpButtonSize, Icon clickIcon = Icon.Question)
        {
            using var noBody = SetBgColorDisposable(Color.Clear);
            return clickIcon.Click(Or(toolTip, Icon.Question.GetDescription()), buttonSize);
        }

        public static StateToken WriteHeaderIfAny()
        {
            var header = Shown.popUpHeader.TaviLabel(Styles.ListLabel);
            header.Write();
            return new(header.IsInitialized);
        }

        public static void ConfirmLabel()
        {
            Nl();
            Shown._understoodPopUpText.TaviLabel().ClickText(15).Nl(ClosePopUp);
            ContactOptions();
        }

        public static void ContactOptions()
        {
            Nl();
            // The sum is above zero if at least one of the two addresses is set, so the question
            // never stands there without a button.
            if (DISCORD_SERVER.Length + SUPPORT_EMAIL.Length > 0)
                "Didn't get the answer you need?".TaviLabel().Write();
            if (DISCORD_SERVER.Length > 0)
                Icon.Discord.Click(OpenCommunity);
            if (SUPPORT_EMAIL.Length > 0)
                Icon.Email.Click(WriteToSupport);
        }

        /// <summary>
        /// Null and empty texts are both replaced; one made of spaces is kept.
        /// </summary>
        private static string? Or(string? text, string? otherwise) => string.IsNullOrEmpty(text) ? otherwise : text;

        public static void Open(string? text, string? header = null)
        {
            // Without this, an old question or help page would win over the new text in
            // ShowingPopup. It also means that callers must add their extras after Open returns.
            ClosePopUp();
            (Shown.popUpText, Shown.popUpHeader) = (text, header);
            InitiatePopUp();
        }

        private static void OpenCommunity() => TwEngine.OpenBrowser(DISCORD_SERVER);

        /// <summary>
        /// Here {0} is a line break and {1} the text of the pop-up. For a help page that text is
        /// empty, because it was opened with "".
        /// </summary>
        private static void WriteToSupport() => TwEngine.SendEmail(SUPPORT_EMAIL, "About this hint", TwGeneral.F(
            "The toolTip:{0}***{0} {1} {0}***{0} haven't answered some of the questions I had on my mind. Specifically: {0}",
            EnvironmentNl, Shown.popUpText));

        private static void DrawQuestion(Action action)
        {
            Icon.Close.Click(Msg.No.GetText(), 35).OnChanged(ClosePopUp);
            WriteHeaderIfAny();
            if (Icon.Done.Click(Msg.Yes.GetText(), 35).Nl())
                Confirm(action);
            // The slot is read again after the buttons. If one was pressed in this pass, the text
            // is null by now or belongs to a pop-up that the action has opened.
            Shown.popUpText.TaviLabel().WriteBig();
        }

        private static void Confirm(Action action)
        {
            // The question is closed first, so that the action can ask another one.
            ClosePopUp();
            // A failing action is logged and drawing goes on. As the question is already closed,
            // the action isn't offered again.
            try
            {
                action();
            }
            catch (Exception e)
            {
                Log.Exception(e, "doing what was confirmed");
            }
        }

        private static void DrawHelpPage(Func<bool> page)
        {
            // Once closed, the help page must not run again. ShowingPopup still returns true for
            // this pass, so the normal page returns with the next one.
            if (Icon.Back.Click(Msg.Exit).OnChanged(ClosePopUp))
                return;
            WriteHeaderIfAny().Nl();
            // The result is ignored, so changes the help page reports this way don't reach the
            // caller.
            page();
            ContactOptions();
        }

        private static void DrawHelpText()
        {
            WriteHeaderIfAny().Nl();
            Shown.popUpText.TaviLabel(
                "Click the blue text below to close this toolTip. This is basically a toolTip for a toolTip. "
                + "It is the world we are living in now.")
                .WriteBig();
            // The link text is drawn only if there is a link, as the right side of the condition
            // isn't evaluated otherwise.
            if (Shown.relatedLink is { Length: > 0 } link && Shown.relatedLinkName.TaviLabel().ClickText(14))
                TwEngine.OpenBrowser(link);
            ConfirmLabel();
        }

        private sealed class PopUp
        {
            public string? popUpHeader = "";
            public string? popUpText = "";
            public string? relatedLink = "";
            public string? relatedLinkName = "";
            public Func<bool>? inspectDocumentationDelegate;
            public Action? areYouSureFunk;
            public object? _popUpTarget;
            public string? _understoodPopUpText = "Got it";
            public int _textsShown;

            /// <summary>
            /// Read on first use and then kept for the life of this PopUp. If there is no
            /// configuration, the record's defaults apply and both contact buttons stay hidden.
            /// </summary>
            public InspectorContacts Contacts =>
                field ??= World.Current.Resources.Config<InspectorContacts>(nameof(InspectorContacts)) ?? new();
        }

        /// <summary>
        /// The name of this record is also the key under which the configuration is looked up, so
        /// renaming it changes which configuration is read.
        /// </summary>
        private sealed record InspectorContacts(string SupportEmail = "", string CommunityInvite = "");
    }
}
