using R3;

namespace Tovlin.Unopened.Widgets;

public enum ExampleTabEnum
{
    Item1 = 0,
    Item2 = 1,
}

public sealed class ExampleTab : TypedToggle<ExampleTabEnum>;

public sealed class ExampleTabGroup : TypedReactiveGroup<ExampleTabEnum>;

/// <summary>All that a view with tabs takes: the kinds, a tab, a group, and a listener.</summary>
public sealed class ExampleTabView : GameBehaviour
{
    public ExampleTabGroup ShopTabGroup = null!;

    /// <summary>The tab that the template has switched on.</summary>
    public TypedToggle<ExampleTabEnum>? FirstOpen { get; private set; }

    protected override void OnWake()
    {
        Collector.Add(ShopTabGroup.Current.Subscribe(OnTabChanged));
        FirstOpen = ShopTabGroup.Tabs.FirstOrDefault(tab => tab is { IsOn: true });
    }

    /// <summary>A real view shows the tab's page here.</summary>
    private static void OnTabChanged(ExampleTabEnum tab)
    {
    }
}
