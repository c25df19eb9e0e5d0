using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector;

// Sections that are shown and hidden in their place.
public static partial class tavi
{
    /// <summary>Of these only one is open in the whole game, known by its place on the page.</summary>
    public static StateToken IsFoldout(this TextLabel txt) => txt.IsFoldout(ref Own.selectedFold, Own._elementIndex++);

    public static StateToken IsFoldout(this TextLabel txt, ref int selected, int current)
    {
        if (FoldButton(txt.label, selected == current).IgnoreChanges(LatestInteractionEvent.Enter))
            selected = selected == current ? -1 : current;
        return LastHeader(selected == current);
    }

    /// <summary>Unlike the others it counts as a change: the state is the caller's own value.</summary>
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

    /// <summary>A name that is not among the options becomes the first.</summary>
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

    /// <summary>Remembers the chosen tab. The tabs are added inside its block, and drawn when that ends.</summary>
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
        /// <summary>The tab blocks that are open, the innermost last.</summary>
        public readonly List<TabContext.TabCollector> s_tabs = [];

        public int selectedFold = -1;
    }
}
