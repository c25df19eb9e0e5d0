using R3;

namespace Tovlin.Unopened.Widgets;

public enum ExampleTabEnum
{
    Item1 = 0,
    Item2 = 1,
}

public sealed class ExampleTab : TypedToggle<ExampleTabEnum>;

public sealed class ExampleTabGroup : TypedReactiveGroup<ExampleTabEnum>;

/// <summary>An example of a view with tabs. It needs an enum of the tabs, a tab class, a group class and a subscription.</summary>
public sealed class ExampleTabView : GameBehaviour
{
    public ExampleTabGroup ShopTabGroup = null!;

    /// <summary>The tab that is on in the template.</summary>
    public TypedToggle<ExampleTabEnum>? FirstOpen { get; private set; }

    protected override void OnWake()
    {
        Collector.Add(ShopTabGroup.Current.Subscribe(OnTabChanged));
        FirstOpen = ShopTabGroup.Tabs.FirstOrDefault(tab => tab is { IsOn: true });
    }

    /// <summary>A real view would show the tab's content here.</summary>
    private static void OnTabChanged(ExampleTabEnum tab)
    {
    }
}
