/*
 * Tests grids, lists, scrolling, tabs and buttons of the game in a headless world. Make turns the
 * template of a test into a view and returns the wanted component from it. The tests then bind
 * data, set properties or tap, run the world where something moves or fades, and compare the
 * texts, places and reports that follow.
 */
using R3;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Ui.Widgets;

public sealed class WidgetTests : IDisposable
{
    private readonly AssetFolder folder = new();
    private readonly World world;

    public WidgetTests()
    {
        world = new(new() { AssetsFolder = folder.Root });
        world.Views.Register(typeof(GameApi).Assembly);
        // The templates also name SideGroup, SideTab and BigButton, which belong to this assembly.
        world.Views.Register(typeof(WidgetTests).Assembly);
    }

    public void Dispose()
    {
        world.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_grid_reuses_its_cells_in_order()
    {
        var grid = Make<GridView>("""<view><column component="GridView"><template><label/></template></column></view>""");
        Assert.Equal("a b c d e", Bind("a", "b", "c", "d", "e"));
        var first = grid.Active[0];
        Assert.Equal("f g h", Bind("f", "g", "h"));
        Assert.Equal("i j k l m", Bind("i", "j", "k", "l", "m"));
        Assert.Same(first, grid.Active[0]);
        Assert.Equal("", Bind());
        // No bind had more than five items, so six children after four binds show that old cells
        // are filled again and that surplus ones are switched off, not removed.
        Assert.Equal(6, grid.Object.Children.Count);

        // A bind that fails halfway doesn't harm the next one.
        Assert.Throws<FormatException>(() => grid.Bind(["1", "x"], (string text, Label cell) => cell.Text = int.Parse(text).ToString()));
        Assert.Equal("n o", Bind("n", "o"));

        string Bind(params string[] texts)
        {
            grid.Bind(texts, (string text, Label cell) => cell.Text = text);
            return string.Join(' ', grid.Object.Children.Where(c => c.ActiveSelf).Select(c => c.Get<Label>()!.Text));
        }
    }

    /// <summary>
    /// Items beyond the fourth have no cell and are left out, and cells without an item are
    /// switched off, shown here as "-". The mapping 2 - index puts item 0 into cell 2 and item 1
    /// into cell 1.
    /// </summary>
    [Theory]
    [InlineData(6, false, "0 1 2 3")]
    [InlineData(2, false, "0 1 - -")]
    [InlineData(2, true, "- 1 0 -")]
    public void A_list_with_fixed_cells_shows_as_many_items_as_it_has_cells(int count, bool isMapped, string shown)
    {
        var list = Make<FlexibleObjectList>("""<view><row component="FlexibleObjectList"><label/><label/><label/><label/></row></view>""");
        var data = Enumerable.Range(0, count).ToList();
        list.Bind(data, index => isMapped ? 2 - index : index, (item, cell) => cell.Get<Label>()!.Text = $"{item}");
        Assert.Equal(shown, string.Join(' ', list.Object.Children.Select(c => c.ActiveSelf ? c.Get<Label>()!.Text : "-")));
    }

    [Fact]
    public void Existing_cells_of_a_grid_are_used_before_copies()
    {
        var grid = Make<GridView>("""
            <view><column component="GridView"><label name="Exist"/><template><label name="Copy"/></template></column></view>
            """);
        // Three items need the existing cell and two copies. The fill switches the second cell
        // off, so ForEachActive passes over it and sees one copy only.
        grid.Bind([true, false, true], (isSeen, cell) => cell.SetActive(isSeen));
        var seen = new List<string>();
        grid.ForEachActive(cell => seen.Add(cell.Name));
        Assert.Equal(["Exist", "Copy"], seen);
    }

    [Fact]
    public void A_button_that_always_takes_taps_still_looks_disabled()
    {
        var button = Make<UIButton>("""
            <view><button component="ButtonInteractableContent" always-interactable="true" fade-value="0.4" size="100"/></view>
            """);
        var taps = 0;
        button.ReBind(() => taps++);
        (button.Interactable, button.ClickArea, button.ClickArea) = (false, true, true);
        world.Run(0.5);
        // The button reaches 50 from its centre, so a tap at 85 hits nothing but the larger click
        // area.
        world.TapAt(button.Placement.CanvasPosition + new System.Numerics.Vector2(85, 0));
        Assert.Equal((1, 0.4f), (taps, button.Get<Group>()!.Alpha));
        button.ClickArea = false;
        Assert.Empty(button.Object.Children);
    }

    /// <summary>
    /// Ten cells of 100 lie in a view of 300, so the middle of the view can only reach from 150 to
    /// 850 of the content. Cell 5 has its middle at 550 and can be centred. Cell 9 has it at 950
    /// and stays 100 below the middle, and cell 0 of the row, at 50, stays 100 to the left.
    /// </summary>
    [Theory]
    [InlineData("centre", 5, 0)]
    [InlineData("centre", 9, -100)]
    [InlineData("glide", 4, 0)]
    [InlineData("bottom", 9, -100)]
    [InlineData("left", 4, -50)]
    [InlineData("across", 0, -100)]
    public void Scrolling_moves_a_cell_to_the_requested_place_as_far_as_possible(string way, int index, float offMiddle)
    {
        var isAcross = way is "left" or "across";
        var cells = string.Concat(Enumerable.Repeat("""<node size="100"/>""", 10));
        var content = isAcross ? $"""<row anchor="left">{cells}</row>""" : $"""<column anchor="top">{cells}</column>""";
        var scroll = Make<ScrollView>($"""<view><node component="ScrollView" size="300">{content}</node></view>""");
        var cell = scroll.Content!.Children[index].Placement;
        Action move = way switch
        {
            "centre" => () => scroll.ScrollToCenter(cell),
            "glide" => () => scroll.DoScrollToCenter(cell, 0.2f),
            "bottom" => scroll.ScrollToBottom,
            "left" => () => scroll.ScrollToLeftX(cell),
            _ => () => scroll.ScrollToCenterX(cell),
        };
        move();
        // Longer than the 0.2 of the gliding scroll, so each way has come to rest.
        world.Run(0.5);
        Assert.Equal(offMiddle, cell.TransformBoundsTo(scroll.Placement).Center[isAcross ? 0 : 1], 0.5f);
    }

    [Fact]
    public void Only_one_tab_is_open_and_each_change_is_reported_once()
    {
        var group = Make<SideGroup>("""
            <view><row component="SideGroup">
              <button name="Toggles" component="SideTab" type="Left" size="100"/>
              <button name="Toggles" component="SideTab" type="Right" size="100"/>
            </row></view>
            """);
        var told = new List<Side>();
        // A reactive property first sends its present value to a new subscriber. Skip leaves that
        // out, so the list holds changes only. The second tap on the same tab neither reports nor
        // closes it.
        group.Current.Skip(1).Subscribe(told.Add);
        var tabs = group.Tabs.Select(tab => tab!).ToArray();
        foreach (var tab in new[] { tabs[1], tabs[1], tabs[0] })
            world.Tap(tab.Object);
        Assert.Equal([Side.Right, Side.Left], told);
        Assert.Equal([true, false], tabs.Select(t => t.IsOn));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void A_disabled_button_can_still_take_taps_if_it_is_set_so(bool staysReady, bool isReady)
    {
        var button = Make<UIButton>($"""<view><button always-interactable="{staysReady}" size="100" text="Buy"/></view>""");
        var told = new List<bool>();
        button.OnInteractableChangedEvent.Subscribe(told.Add);
        foreach (var isOn in new[] { true, false, false, true, false })
            button.Interactable = isOn;
        // The button starts enabled, so the first true is no change, and neither is the second
        // false. The last state is off for UIButton itself, while the inner Button stays on if
        // always-interactable is set.
        Assert.Equal([false, true, false], told);
        Assert.Equal(isReady, button.Button.Interactable);
        Assert.False(button.Interactable);
    }

    [Fact]
    public void Binding_a_button_again_replaces_its_action()
    {
        var button = Make<UIButton>("""<view><button component="BigButton" size="100"/></view>""");
        // IsType wants the exact class, so the component of the template has to take the place of
        // the plain UIButton and not stand beside it.
        Assert.IsType<BigButton>(Assert.Single(button.Object.GetAll<UIButton>()));
        var done = "";
        foreach (var what in new[] { "sell", "keep" })
            button.ReBind(() => done += what);
        // Had the first action stayed bound, the text would be "sellkeep".
        world.Tap(button.Object);
        Assert.Equal("keep", done);
    }

    /// <summary>
    /// The template has to bring its own view element as the root. Each call writes the same file
    /// again, so a test works with one template at a time.
    /// </summary>
    private T Make<T>(string template)
        where T : Component
    {
        folder.With("views/Widget.xml", template);
        return world.Views.Create("Widget").GetInChildren<T>()!;
    }
}

internal enum Side
{
    None,
    Left,
    Right,
}

/// <summary>
/// Templates name this class in component, and their type attribute names a member of Side.
/// </summary>
internal sealed class SideTab : TypedToggle<Side>;

internal sealed class SideGroup : TypedReactiveGroup<Side>;

internal sealed class BigButton : UIButton;
