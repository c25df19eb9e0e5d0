using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector;

// Draws sections that can be shown and hidden.
public static partial class tavi
{
    /// <summary>Draws a foldout. Only one of these can be open in the whole game. It is identified by its position on the page.</summary>
    public static StateToken IsFoldout(this TextLabel txt) => txt.IsFoldout(ref Own.selectedFold, Own._elementIndex++);

    public static StateToken IsFoldout(this TextLabel txt, ref int selected, int current)
    {
        if (FoldButton(txt.label, selected == current).IgnoreChanges(LatestInteractionEvent.Enter))
            selected = selected == current ? -1 : current;
        return LastHeader(selected == current);
    }

    /// <summary>Draws a foldout whose state belongs to the caller. Unlike the others, it reports opening and closing as a change.</summary>
    public static StateToken IsFoldout(this TextLabel txt, ref bool state)
    {
        Flip(FoldButton(GetNameForInspector(txt), state), ref state);
        return LastHeader(state);
    }

    public static StateToken IsFoldout(this Icon ico, string text, ref bool state) => ico.GetIcon().IsFoldout(text, ref state);

    public static StateToken IsFoldout(this Texture? tex, string text, ref bool state)
    {
        Flip(state ? Exits(Icon.FoldedOut.ClickUnFocus(text, 30)) : Enters(tex.Click(text)), ref state);
        return new(state);
    }

    public static void FoldInNow() => Own.selectedFold = -1;

    /// <summary>Draws tabs. If the name isn't among the options, the first tab is selected.</summary>
    public static ChangesToken Tabs([AllowNull] ref string tab, IReadOnlyList<string> options)
    {
        var changes = ChangeTrackStart();
        var selected = Math.Max(0, options.ToList().IndexOf(tab ?? ""));
        var chosen = InRow.Toolbar(selected, options);
        FeedChanges_Internal(chosen != selected, LatestInteractionEvent.Enter);
        tab = TwGeneral.TryGet(options, chosen) ?? tab ?? "";
        return changes;
    }

    public static void AddTab(string tabName, Action inspect)
    {
        if (Own.s_tabs is [.., var innermost])
            innermost.Add(tabName, inspect);
        else
            TwGeneral.F("NO TAB CONTEXT FOR {0}", tabName).TaviLabel().Nl();
    }

    public static void AddTab(ITAVI? itavi) => AddTab(GetNameForInspector(itavi), itavi);

    public static void AddTab(string tabName, ITAVI? itavi) => AddTab(tabName, () => itavi.Nested_Inspect());

    private static ChangesToken FoldButton(string? name, bool isOpen) =>
        TwGeneral.F(isOpen ? "[Hide] {0}..." : ">{0} [Show]", name).TaviLabel().ClickUnFocus();

    private static StateToken LastHeader(bool isOpen) => TaviEditorOnly.IsFoldedOutOrEntered = new(isOpen);

    /// <summary>Remembers the selected tab. Tabs are added inside the using block and drawn when it ends.</summary>
    public sealed class TabContext
    {
        public string tab = "";

        public TabCollector StartContext()
        {
            var collector = new TabCollector(this);
            Own.s_tabs.Add(collector);
            return collector;
        }

        public sealed class TabCollector(TabContext token) : IDisposable
        {
            private readonly TabContext _token = token;
            private readonly List<string> tabs = [];
            private readonly List<Action> actions = [];

            public void Add(string name, Action action)
            {
                tabs.Add(name);
                actions.Add(action);
            }

            public void Dispose()
            {
                Own.s_tabs.Remove(this);
                Tabs(ref _token.tab, tabs).Nl();
                TwGeneral.TryGet(actions, tabs.IndexOf(_token.tab))?.Invoke();
            }
        }
    }

    internal sealed partial class State
    {
        /// <summary>The using blocks for tabs that are open, from the outermost to the innermost.</summary>
        public readonly List<TabContext.TabCollector> s_tabs = [];

        public int selectedFold = -1;
    }
}
