using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector;

// Draws headers that open and close pages. While a page is open, the other headers aren't drawn. Opening a page doesn't count as a change.
public static partial class tavi
{
    /// <summary>
    /// Draws the header of a page in the current <see cref="EnterExitContext"/>. Returns true if the page is open and must be drawn.
    /// </summary>
    public static StateToken IsEntered(this TextLabel label, bool showLabelIfTrue = true, TaviGuiStyle? enterLabelStyle = null)
    {
        using var place = Context.IncrementDisposible(out var canSkip);
        if (canSkip)
            return StateToken.False;
        var isEntered = Context.IsEnteredCurrent;
        if (HeaderClick(label, isEntered, showLabelIfTrue, enterLabelStyle))
            Context.IsEnteredCurrent = new(!isEntered);
        return Context.IsEnteredCurrent;
    }

    /// <param name="entered">The index of the open page; -1 for none.</param>
    public static StateToken IsEntered(
        this TextLabel txt, ref int entered, int thisOne, bool showLabelIfTrue = true, TaviGuiStyle? enterLabelStyle = null)
    {
        if (!EnterInternal.OptionsDrawn(ref entered, thisOne))
            return StateToken.False;
        if (HeaderClick(txt, entered == thisOne, showLabelIfTrue, enterLabelStyle))
            entered = entered == thisOne ? -1 : thisOne;
        return LastHeader(entered == thisOne);
    }

    /// <summary>
    /// Draws a header for a page that can't always be opened. If the page is open when it becomes unavailable, it is closed.
    /// </summary>
    public static StateToken IsConditionally_Entered(this TextLabel exitLabel, bool canEnter, bool showLabelIfTrue = true)
    {
        using var place = Context.IncrementDisposible(out var canSkip);
        return new(!canSkip && Context.Internal_isConditionally_Entered(exitLabel, canEnter, showLabelIfTrue));
    }

    public static StateToken IsConditionally_Entered(this TextLabel label, bool canEnter, ref bool entered, bool showLabelIfTrue = true)
    {
        if (canEnter)
            return EnterInternal.IsEntered(label, ref entered, showLabelIfTrue);
        if (entered && AllDoneClick())
            entered = false;
        return LastHeader(false);
    }

    /// <summary>Draws a switch that becomes a header while it is on. While it is off, it doesn't count among the headers.</summary>
    public static StateToken Toggle_Enter(this TextLabel exitLabel, ref bool toggle)
    {
        exitLabel.ToggleIcon(ref toggle, hideTextWhenTrue: true);
        return toggle ? exitLabel.IsEntered() : StateToken.False;
    }

    public static StateToken If_Entered(this StateToken value, Action? action)
    {
        if (value)
            action?.Invoke();
        return value;
    }

    /// <summary>Draws the button that opens a list row. It only reports the click.</summary>
    public static ChangesToken Click_Enter_Attention(
        this INeedAttention? attention, Icon icon = Icon.Enter, string hint = "", bool canBeNull = true)
    {
        if (IsNullOrDestroyed_Obj(attention))
            return canBeNull ? icon.ClickUnFocus(hint) : Icon.Warning.ClickUnFocus(TwGeneral.F("Object is null; {0}", hint));
        return attention.NeedAttention() is { } warning
            ? Icon.Warning.Draw(warning).Then(Icon.Enter.ClickUnFocus(hint))
            : icon.ClickUnFocus(hint);
    }

    private static ChangesToken Enters(ChangesToken click) => click.IgnoreChanges(LatestInteractionEvent.Enter);

    private static ChangesToken Exits(ChangesToken click) => click.IgnoreChanges(LatestInteractionEvent.Exit);

    private static ChangesToken HeaderClick(
        TextLabel label, bool isEntered, bool showLabelIfTrue, TaviGuiStyle? enterLabelStyle) => isEntered
        ? ExitHeaderClick(label, TwGeneral.F("{0} {1}", Icon.Exit.GetText(), label), showLabelIfTrue)
        : EnterHeaderClick(label with { style = enterLabelStyle ?? Styles.EnterLabel }, Icon.Enter, label.label);

    private static ChangesToken EnterHeaderClick(TextLabel label, Icon icon, string? iconTip) =>
        Enters(icon.ClickUnFocus(iconTip) | label.ClickLabel());

    private static ChangesToken ExitHeaderClick(TextLabel label, string iconTip, bool showsLabel)
    {
        using var background = Styles.Background.ExitLabel.SetDisposible();
        var click = Icon.Exit.ClickUnFocus(iconTip);
        return Exits(showsLabel ? click | (label with { style = Styles.ExitLabel }).ClickLabel() : click);
    }

    /// <summary>Draws the header above an object's page that closes the page.</summary>
    private static ChangesToken ExitObjectClick(TextLabel label, object named, bool showsLabel = true) => ExitHeaderClick(
        label with { FallbackHint = static () => Icon.Exit.GetDescription() },
        TwGeneral.F("{0} L {1}", Icon.Exit.GetText(), named), showsLabel);

    private static ChangesToken AllDoneClick() => Exits(Icon.Back.Click() | "All Done here".TaviLabel().ClickText(14));

    /// <summary>The parts of a header in the current context, for widgets that combine a header with its page.</summary>
    public static partial class Context
    {
        public static StateToken IsEnteredCurrent
        {
            get => TryGet(out var context) ? context.IsCurrentEntered : StateToken.False;
            set
            {
                if (TryGet(out var context))
                    context.IsCurrentEntered = value;
            }
        }

        public static bool TryGet([NotNullWhen(true)] out EnterExitContext? context)
        {
            context = EnterExitContext.CurrentIndexer;
            if (context is null)
                "Indexer unset. wrap section in  using(EnterExitIndexes.StartContext()) {  }".TaviLabel().WriteWarning();
            return context is not null;
        }

        /// <summary>Moves on to the next header. The returned token must be kept while the header is drawn.</summary>
        /// <param name="canSkip">Whether the header needn't be drawn, because another page is open or there is no context.</param>
        public static IDisposable? IncrementDisposible(out bool canSkip)
        {
            if (!TryGet(out var context))
            {
                canSkip = true;
                Nl();
                Icon.Copy.Click(() => Log.Error($"Check out this Stack Trace!{EnvironmentNl}{Environment.StackTrace}"), "Log");
                "You have forgotten to use Context".TaviLabel().WriteWarning();
                return null;
            }

            var isInsideAnother = context.contextUsed;
            if (!isInsideAnother)
                context.Increment();
            (context.contextUsed, canSkip) = (true, context.CanSkipCurrent);
            return isInsideAnother ? null : TwGeneral.DisposableAction(() =>
            {
                context.contextUsed = false;
                LastHeader(context.IsCurrentEntered);
            });
        }

        public static StateToken Internal_isEntered(TextLabel txt, bool showLabelIfTrue = true)
        {
            if (IsEnteredCurrent)
                ExitClick(txt, showLabelIfTrue);
            else if (EnterHeaderClick(txt with { style = Styles.EnterLabel }, Icon.Enter, txt.label))
                IsEnteredCurrent = StateToken.True;
            return IsEnteredCurrent;
        }

        public static bool Internal_isConditionally_Entered(TextLabel label, bool canEnter, bool showLabelIfTrue = true)
        {
            if (canEnter)
                return Internal_isEntered(label, showLabelIfTrue);
            Leave();
            return false;
        }

        public static void ExitClick(TextLabel text, bool showLabelIfTrue)
        {
            if (ExitObjectClick(text, text, showLabelIfTrue))
                IsEnteredCurrent = StateToken.False;
        }

        /// <summary>Closes the page of the current header. Other pages stay open.</summary>
        internal static void Leave()
        {
            if (IsEnteredCurrent)
                IsEnteredCurrent = StateToken.False;
        }
    }

    /// <summary>Headers whose state belongs to the caller.</summary>
    public static partial class EnterInternal
    {
        /// <summary>Whether the header must be drawn: its page is open, or no page is.</summary>
        public static bool OptionsDrawn(ref int entered, int thisOne) => entered == -1 || entered == thisOne;

        public static StateToken IsEntered(TextLabel txt, ref bool state, bool showLabelIfTrue = true) =>
            IsEntered(Icon.Enter, txt, ref state, showLabelIfTrue);

        public static StateToken IsEntered(Icon ico, TextLabel txt, ref bool state, bool showLabelIfTrue = true)
        {
            var tip = TwGeneral.F("{0} {1}", (state ? Icon.Exit : Icon.Enter).GetText(), txt);
            Flip(state
                ? ExitHeaderClick(txt, tip, showLabelIfTrue)
                : EnterHeaderClick(txt with { style = Styles.EnterLabel }, ico, tip), ref state);
            return LastHeader(state);
        }

        /// <summary>
        /// Draws a header. While the page can't be opened, this returns false; if it is already open, a button to leave it is drawn.
        /// </summary>
        public static StateToken IsConditionally_Entered(
            TextLabel label, bool canEnter, ref int entered, int thisOne,
            bool showLabelIfEntered = true, TaviGuiStyle? enterLabelStyle = null)
        {
            if (!OptionsDrawn(ref entered, thisOne))
                return StateToken.False;
            if (canEnter)
                return label.IsEntered(ref entered, thisOne, showLabelIfEntered, enterLabelStyle);
            if (entered == thisOne && AllDoneClick())
                entered = -1;
            return LastHeader(false);
        }
    }
}
