/*
 * Checks small interface widgets one at a time, from a timer label and a slider to pools, a table
 * and the lines between nodes. Most tests build their widget from a short template through the
 * WidgetBench, change it, and move the headless world on with Step or Run where the result needs
 * frames. They then read the text, placement or colour that came out. The tests of the pools and
 * of the search need no template. xUnit makes a new instance of the class for each case, so no
 * case sees the world of another.
 */
using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Ui.Widgets;

public sealed class SmallWidgetTests : IDisposable
{
    private readonly WidgetBench bench = new();

    private World World => bench.World;

    public void Dispose() => bench.Dispose();

    /// <summary>
    /// The number of seconds decides the fields. 3600 gives hours, minutes and seconds, while
    /// 93,780 is 1 day, 2 hours and 3 minutes and is shown in just these units. -65 loses its sign,
    /// but -1 gives the infinity sign.
    /// </summary>
    [Theory]
    [InlineData(-1, "∞")]
    [InlineData(-65, "01:05")]
    [InlineData(3599, "59:59")]
    [InlineData(3600, "01:00:00")]
    [InlineData(93_780, "01:02:03")]
    public void The_remaining_time_of_a_boost_is_formatted(int seconds, string shown)
    {
        var view = bench.Make<ModifierView>("<node component='ModifierView'><label name='Timer'/></node>");
        view.UpdateTimerCountdown(seconds);
        Assert.Equal(shown, view.Object.Children[0].Get<Tovlin.Engine.Typography.Label>()!.Text);
    }

    [Fact]
    public void The_slider_accepts_a_value_above_its_old_maximum()
    {
        var view = bench.Make<UICustomSlider>("<node component='UICustomSlider'><slider name='Slider'/><label name='SliderText'/></node>");
        view.SetValue(7.5f, 10);
        // 7.5 of 10 is 0.75. If the value were limited by the old maximum before the new one is
        // taken over, the fraction would be smaller.
        Assert.Equal(0.75f, view.GetInChildren<Slider>()!.Fraction);
        Assert.Equal("7.5", view.Object.Find("SliderText")!.Get<Tovlin.Engine.Typography.Label>()!.Text);
    }

    [Fact]
    public void Clearing_the_pool_takes_back_all_objects()
    {
        var made = 0;
        var pool = new Tovlin.Screens.Environments.Pool<Group>(
            () => new SceneObject($"{++made}").Add<Group>(), item => item.Activate(), item => item.Deactivate(), _ => { });
        Group[] items = [pool.Get(), pool.Get(), pool.Get()];
        // One object is already back when Clear runs, so Clear has to collect the two lent ones
        // without storing this one twice.
        pool.Release(items[1]);
        pool.Clear();
        Assert.DoesNotContain(items, item => item.Object.ActiveSelf);
        // Intersect returns distinct elements, so 3 means three different objects, all from the
        // first batch. A new object, or one that is handed out twice, lowers the count.
        Assert.Equal(3, new[] { pool.Get(), pool.Get(), pool.Get() }.Intersect(items).Count());
    }

    [Fact]
    public void The_menu_reports_only_the_item_that_was_switched_on()
    {
        var items = Enumerable.Range(1, 2).Select(id =>
            $"<image name='Toggles' component='CustomToggleMenuItem' menu-id='{id}' wire='TargetImage:.; TargetBackground:.'/>");
        var menu = bench.Make<CustomToggleMenu>($"<row component='CustomToggleMenu'>{string.Concat(items)}</row>");
        var told = new List<int>();
        menu.OnChangeActiveToggle += told.Add;
        foreach (var id in new[] { 2, 2, 1, 9, 1 })
            menu.EnableMenuToggle(id);
        // The second 2 changes nothing and is not told. No item has the id 9, so it is not told
        // either, but it ends the turn of item 1, which is why the last 1 is told again.
        Assert.Equal([2, 1, 1], told);
    }

    [Theory]
    [InlineData("ElementFadeInAnimation", "", false)]
    [InlineData("ElementFadeInAnimation", "reset-on-disable='true'", true)]
    [InlineData("ElementScaleAppearAnimation", "punch='true' reset-on-disable='true'", true)]
    [InlineData("ElementPositionAppearAnimation", "direction='Left' reset-on-disable='true'", true)]
    public void An_appear_animation_ends_at_the_right_place_even_if_it_was_interrupted(string kind, string values, bool comesAgain)
    {
        var thing = bench.Make<AnimationBase>($"<node component='{kind}' auto-play='true' {values} anchor='center' x='40' size='100'/>");
        Assert.False(IsThere());
        // The first run is broken off here on purpose. The second one must still end at the values
        // of the template and not at those of the interruption.
        World.Run(0.3);
        Show();
        World.Run(1.6);
        Assert.True(IsThere());
        Show();
        // No frame runs between Show and this check. With reset-on-disable the thing is back at
        // the start of its animation, without it the thing stays at the end.
        Assert.Equal(comesAgain, !IsThere());

        void Show()
        {
            thing.Object.SetActive(false);
            thing.Object.SetActive(true);
        }

        // Compares opacity, scale and position together, so one check serves all kinds of
        // animation. A thing without a Group counts as fully visible, and 40 is the x of the
        // template.
        bool IsThere() => (thing.Get<Group>()?.Alpha ?? 1, thing.Placement.LocalScale.X, thing.Placement.AnchoredPosition.X) == (1, 1, 40);
    }

    [Fact]
    public void The_floating_object_stays_near_its_place()
    {
        var thing =
            bench.Make<ElementLevitationAnimation>("<node component='ElementLevitationAnimation' radius='10' speed='0.02' x='300'/>");
        // ToList runs the query once. Without it, each of the two checks below would step the
        // world through another 100 frames.
        var places = Enumerable.Range(0, 100).Select(_ =>
        {
            World.Step();
            return thing.Placement.LocalPosition.X;
        }).ToList();
        Assert.All(places, x => Assert.InRange(x, 290, 310));
        Assert.True(places.Distinct().Count() > 50);
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void A_press_shrinks_the_button_if_it_is_enabled(bool isOn, bool isSqueezed)
    {
        var button = bench.Make<Button>("<button component='ClickAnimationStretch' size='100'/>");
        button.Interactable = isOn;
        World.TapAt(button.Placement.CanvasPosition);
        // One frame after the tap the button must already be smaller, and 0.4 seconds later it
        // must be back at exactly 1. A disabled button stays at 1 both times.
        World.Step();
        Assert.Equal(isSqueezed, button.Placement.LocalScale.X < 1);
        World.Run(0.4);
        Assert.Equal(1, button.Placement.LocalScale.X);
    }

    [Fact]
    public void The_table_has_views_only_for_visible_rows_and_reuses_them()
    {
        var table = bench.Make<TableSectionsCellsScroller>("""
            <node component="ScrollView TableSectionsCellsScroller" width="400" height="300"><node fill="width" anchor="top"/></node>
            """);
        var (chapters, scroll) = (new Chapters(2, 0, 100), table.Get<ScrollView>()!);
        table.Delegate = chapters;
        table.Reload();
        Assert.Equal("#0 0.0 0.1 #1", InSight());
        // Rows of one section lie 25 apart, headings have no gap. Section 0 takes 50 + 100 + 25 +
        // 100 = 275, the empty section 1 and the heading of section 2 take 50 each, and 100 rows
        // with 99 gaps take 100 * 125 - 25.
        Assert.Equal(275 + 50 + 50 + 100 * 125 - 25, scroll.Content!.Placement.Height);

        table.ScrollToIndexPath(new(2, 50));
        // The heading of section 2 is in sight although 50 of its rows have been passed, so it
        // stays at the top while its section is shown.
        Assert.Equal("#2 2.50 2.51 2.52", InSight());
        for (var step = 0; step < 20; step++)
        {
            scroll.VerticalPosition -= 0.01f;
            World.Step();
        }

        // Made counts headings and rows since the first Reload. If the table made new views while
        // it scrolled, instead of using those that had gone out of sight, the count would pass 9.
        Assert.InRange(chapters.Made, 6, 9);
        table.Delegate = new Chapters();
        table.Reload();
        Assert.Equal("", InSight());

        // Lists the names of the active views from top to bottom. It runs the world first, so that
        // the table can place its views, and sorts by height because the order of the children
        // says nothing about the place of a reused view.
        string InSight()
        {
            World.Run(0.1);
            var views = scroll.Content!.Children.Where(view => view.ActiveSelf)
                .OrderByDescending(view => view.Placement.AnchoredPosition.Y);
            return string.Join(' ', views.Select(view => view.Name));
        }
    }

    /// <summary>
    /// For 3 in 1, 3, 3, 7 the search gives 2, the last of the equal elements, and the insertion
    /// goes right behind it to 3. A value below all elements gives -1 and is inserted at 0. The
    /// search has to come first, as the insertion changes the list.
    /// </summary>
    [Theory]
    [InlineData(0, -1)]
    [InlineData(3, 2)]
    [InlineData(4, 2)]
    [InlineData(9, 3)]
    public void The_search_finds_the_last_element_that_is_not_greater(int value, int index)
    {
        List<int> sorted = [1, 3, 3, 7];
        Assert.Equal(index, SearchHelper.BinaryNearestLower(sorted, value, Comparer<int>.Default));
        Assert.Equal(index + 1, SearchHelper.BinaryInsert(sorted, value, (a, b) => a.CompareTo(b)));
        Assert.Equal(sorted.Order(), sorted);
    }

    /// <summary>
    /// The points are relative to the first node, so a route starts at 0,0 and ends at x,200. Each
    /// corner is replaced by two points 30 before and behind it: with x = 200 and both sides set,
    /// the corner at 100,0 becomes 70,0 and 100,30. The case with x = 0 has no corner.
    /// </summary>
    [Theory]
    [InlineData(0, false, false, "0,0 0,200", EConnectionSide.Bottom, EConnectionSide.Bottom)]
    [InlineData(200, true, true, "0,0 70,0 100,30 100,170 130,200 200,200", EConnectionSide.Left, EConnectionSide.Right)]
    [InlineData(-200, true, false, "0,0 0,170 -30,200 -200,200", EConnectionSide.Right, EConnectionSide.Bottom)]
    [InlineData(-200, false, true, "0,0 -170,0 -200,30 -200,200", EConnectionSide.Bottom, EConnectionSide.Left)]
    [InlineData(200, false, false, "0,0 0,70 30,100 170,100 200,130 200,200", EConnectionSide.Bottom, EConnectionSide.Bottom)]
    public void A_line_between_two_nodes_has_the_right_corners(
        float x, bool sideIn, bool sideOut, string route, EConnectionSide input, EConnectionSide output)
    {
        var line = bench.Make<LineView>("<node component='LineView CombinedLineView'/>");
        var (from, to) = (new SceneObject("a", line.Object.Parent).Placement, new SceneObject("b", line.Object.Parent).Placement);
        (from.AnchoredPosition, to.AnchoredPosition) = (new(50, 50), new(50 + x, 250));
        (line.IsSideInput, line.IsSideOutput) = (sideIn, sideOut);
        line.SetupForNodes(EConnectionState.Available, null, from, to);
        var points = line.LineRendererList.Points;
        Assert.Equal((route, input, output), (string.Join(' ', points.Select(p => $"{p.X},{p.Y}")), line.InputSide, line.OutputSide));

        line.Selected = true;
        World.Run(0.4);
        Assert.Equal(line.ActiveColor, line.LineRendererList.Color);

        var (lines, length) = (line.Get<CombinedLineView>()!, line.LineRendererList.Length);
        // This call inside the check already adds the first line, and the next one adds the
        // second. The length read at the end still holds both, although Clear runs before.
        Assert.Equal((input, output), lines.AddLine(from, to, sideIn, sideOut));
        lines.AddLine(from, to, sideIn, sideOut);
        lines.Clear();
        Assert.Equal(2 * length, lines.LineRenderer.Length, 0.01f);
    }

    /// <summary>
    /// The insets go left, top, right, bottom. The banner raises the bottom alone, 40 + 100 = 140,
    /// and only if the template sets ad-banner-offset: the argument of ApplySafeArea changes
    /// nothing by itself. With add-to-exist-offset the values double, because the area has been
    /// applied once before the call in the test.
    /// </summary>
    [Theory]
    [InlineData("ad-banner-offset='100'", 10, 140, 30, 20)]
    [InlineData("", 10, 40, 30, 20)]
    [InlineData("edges='Top' use-custom-iphone-offset='true'", 0, 0, 0, 20)]
    [InlineData("add-to-exist-offset='true'", 20, 80, 60, 40)]
    public void The_safe_area_leaves_out_the_parts_that_the_device_hides(string values, float left, float bottom, float right, float top)
    {
        World.SafeInsets = new(10, 20, 30, 40);
        var safe = bench.Make<SafeAreaHelper>($"<node component='SafeAreaHelper' fill='both' {values}/>");
        World.Step();
        safe.ApplySafeArea(100);
        // OffsetMax is measured from the upper right corner, so moving inwards makes it negative.
        Assert.Equal((new Vector2(left, bottom), new Vector2(-right, -top)), (safe.Placement.OffsetMin, safe.Placement.OffsetMax));
    }

    [Fact]
    public void The_pool_keeps_a_limited_number_of_objects_and_returns_the_last_one_first()
    {
        var dropped = new List<object>();
        using var pool = new ComponentPool<object>(() => new(), actionOnDestroy: dropped.Add, maxSize: 2);
        object[] three = [pool.Get(), pool.Get(), pool.Get()];
        Array.ForEach(three, pool.Release);
        // The pool keeps two idle objects, so the third one that comes back is destroyed.
        // Releasing an object that already lies in the pool throws.
        Assert.Equal([three[2]], dropped);
        Assert.Throws<InvalidOperationException>(() => pool.Release(three[0]));
        using (pool.Get(out var lent))
            Assert.Equal((three[1], 1), (lent, pool.CountActive));
        // The end of the using block has given the lent object back. The destroyed one no longer
        // counts in CountAll.
        Assert.Equal((2, 2), (pool.CountAll, pool.CountInactive));
    }
}
