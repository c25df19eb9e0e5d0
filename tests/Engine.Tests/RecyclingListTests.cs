/*
 * Tests the list that shows long data with few cells: scrolling, jumps, reloads, drags, animations
 * and changes from within its own callbacks. `Rows` is the data source for all of them; it owns a
 * list of 400 by 1000, decides the row lengths and counts the cells built. A test usually assigns
 * `Source`, changes `Lengths` or the position, calls one of the reloads and compares `InSight` or
 * `Edges`. The expected numbers follow from the lengths, so changing the pattern in `Rows` breaks
 * most of them.
 */
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Motion;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests;

public class RecyclingListTests
{
    private sealed class CardCell : ListCell
    {
        public int Refreshes { get; private set; }

        public override void RefreshCellView() => Refreshes++;
    }

    private sealed class TitleCell : ListCell;

    /// <summary>Every tenth row is a title of 50, the others are cards of 100 and 200 in turn.</summary>
    private sealed class Rows : IListSource
    {
        /// <summary>
        /// The templates are inactive, so they never show up themselves; the list only takes copies
        /// of them.
        /// </summary>
        private readonly CardCell card = new SceneObject("card", active: false).Add<CardCell>();
        private readonly TitleCell title = new SceneObject("title", active: false).Add<TitleCell>();

        public Rows(int count)
        {
            // Row 0 is 50 long, row 1 is 200, row 2 is 100, and ten rows together are 1450. Row
            // 100 therefore starts at 14,500 when there is no gap.
            Lengths = [.. Enumerable.Range(0, count).Select(i => i % 10 == 0 ? 50f : i % 2 == 0 ? 100 : 200)];
            List = new SceneObject("list").Add<RecyclingList>();
            List.Placement.SizeDelta = new(400, 1000);
            // Replaces the list's own copying to count it. The copy is a new object with a cell of
            // the template's exact type, so `TakeCell` can tell titles from cards.
            List.CopyTemplate = template =>
            {
                Copies++;
                var copy = new SceneObject(template.Name);
                copy.Add(template.Get<ListCell>()!.GetType());
                return copy;
            };
        }

        public RecyclingList List { get; }

        public List<float> Lengths { get; }

        public int Copies { get; private set; }

        public Action<int>? OnShow { get; set; }

        public string InSight => string.Join(' ', List.ActiveCells.Select(c => c.DataIndex));

        public int GetNumberOfCells(RecyclingList list) => Lengths.Count;

        public float GetCellViewSize(RecyclingList list, int dataIndex) => Lengths[dataIndex];

        /// <summary>
        /// `OnShow` comes last, when the cell is already taken and has its data. A test can throw
        /// or change the list there, in the middle of the list's own work.
        /// </summary>
        public IListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
        {
            IListCell cell = dataIndex % 10 == 0 ? list.TakeCell(title) : list.TakeCell(card);
            cell.RowData = $"row {dataIndex}";
            OnShow?.Invoke(dataIndex);
            return cell;
        }

        /// <summary>Upper and lower edge of a row's cell, counted downwards from the top of the visible area.</summary>
        public (float Top, float Bottom) Edges(int row)
        {
            // `Single` throws when the row has no cell, so calling this also checks that the row
            // is there. Canvas y points upwards, hence the subtraction from the top; rounding lets
            // tests compare the edges exactly.
            var cell = List.ActiveCells.Single(c => c.DataIndex == row).Object.Placement.CanvasBounds();
            var top = List.Placement.CanvasBounds().YMax;
            return (MathF.Round(top - cell.YMax, 2), MathF.Round(top - cell.YMin, 2));
        }
    }

    [Fact]
    public void Ten_thousand_rows_need_a_dozen_cells()
    {
        using var world = new World();
        var rows = new Rows(10_000);
        rows.List.Gap = 10;
        var recycled = new List<object?>();
        rows.List.CellWillRecycle = cell => recycled.Add(cell.RowData);
        rows.List.Source = rows;
        world.Step();
        // With gaps of 10, row 7 starts at 1020, just below the view of 1000, and has a cell all
        // the same: `ActiveCells` can reach a little past what is visible.
        Assert.Equal("0 1 2 3 4 5 6 7", rows.InSight);
        Assert.Equal((60, 260), rows.Edges(1));
        Assert.Equal(400, rows.List.ActiveCells[3].Object.Placement.Width);

        // About 770 small moves through the list. If cells were not reused, the number of copies
        // would run into the thousands.
        for (var position = 0f; position < 100_000; position += 130)
            rows.List.ScrollPosition = position;
        world.Step();
        Assert.InRange(rows.Copies, 8, 14);
        // The callback runs while the cell still holds the data of the row it is leaving.
        Assert.Equal("row 0", recycled[0]);
        var cells = rows.List.ActiveCells;
        Assert.All(cells, c => Assert.Equal($"row {c.DataIndex}", c.RowData));
        Assert.All(cells, c => Assert.Equal(c.DataIndex % 10 == 0, c is TitleCell));
        Assert.Equal(Enumerable.Range(0, cells.Length), cells.Select(c => c.CellIndex));
        // Cells waiting for reuse may stay in the content, but must be inactive.
        Assert.Equal(cells.Length, rows.List.Get<ScrollView>()!.Content!.Children.Count(c => c.ActiveSelf));
    }

    /// <summary>Rows 0 to 4 are 50, 200, 100, 200 and 100 long; the list of 1000 rows is 139 990 long with its gaps.</summary>
    [Theory]
    [InlineData(400, 0, 0, 0)]
    [InlineData(400, 1, 1, 950)]
    [InlineData(403, 0.68f, 1, 480)]
    [InlineData(403, 0.5f, 0.5f, 400)]
    [InlineData(2, 1, 1, 270)]
    [InlineData(999, 0, 0, 800)]
    [InlineData(5000, 1, 1, 800)]
    public void A_jump_puts_a_point_of_a_row_at_a_point_of_the_view(int row, float scrollerOffset, float cellOffset, float top)
    {
        using var world = new World();
        var rows = new Rows(1000);
        (rows.List.Gap, rows.List.Padding) = (10, new(0, 0, 0, 0));
        rows.List.Source = rows;
        rows.List.JumpTo(row, scrollerOffset, cellOffset);
        // The expected top is the point in the view minus the point in the row: for row 403, 0.68
        // × 1000 - 1 × 200 = 480. Row 2 stays at 270 because the list cannot scroll above its
        // start, row 999 at 800 because it cannot pass its end, and row 5000 counts as the last
        // one.
        Assert.Equal(top, rows.Edges(Math.Min(row, 999)).Top, 0.1f);
    }

    [Fact]
    public void A_reload_keeps_the_top_row_or_the_relative_position()
    {
        using var world = new World();
        var rows = new Rows(1000);
        rows.List.Source = rows;
        rows.List.ScrollPosition += 14_030;
        // Row 101 starts at 14,550, so its upper edge is 520 below the top of the view.
        var before = rows.Edges(101);
        var cell = rows.List.ActiveCells.Single(c => c.DataIndex == 101);

        // Row 3 lies far above the view and row 103 below row 101. Neither change may move row 101
        // on the screen or give it another cell.
        rows.Lengths[3] += 777;
        rows.Lengths[103] += 50;
        rows.List.ReloadInPlace();
        Assert.Equal(before, rows.Edges(101));
        Assert.Same(cell, rows.List.ActiveCells.Single(c => c.DataIndex == 101));

        var part = rows.List.NormalizedPosition;
        rows.Lengths.RemoveRange(500, 500);
        // Half the rows are gone, so no old row can serve as a hold; the relative position does
        // instead.
        rows.List.Reload(part);
        Assert.Equal(part, rows.List.NormalizedPosition, 1e-4f);

        rows.Lengths.Clear();
        rows.List.ReloadInPlace();
        Assert.Empty(rows.List.ActiveCells);
        Assert.Equal(0, rows.List.NormalizedPosition);
    }

    /// <summary>Row 103 is 200 long, and its upper edge lies 80 below that of the list.</summary>
    [Theory]
    [InlineData(103, 50, 80, 330)]
    [InlineData(103, -150, 230, 280)]
    [InlineData(3, 777, 80, 280)]
    public void A_row_that_grows_or_shrinks_stays_under_the_finger(int row, float more, float top, float bottom)
    {
        using var world = new World();
        var rows = new Rows(1000);
        rows.List.Source = rows;
        rows.List.JumpTo(103, 0.08f);
        rows.Lengths[row] += more;
        // Row 103 starts out from 80 to 280. When it grows by 50 its upper edge stays, and when it
        // shrinks by 150 its lower edge does. A change in row 3, out of sight above, moves
        // nothing.
        rows.List.ReloadAround(row);
        Assert.Equal((top, bottom), rows.Edges(103));
    }

    [Fact]
    public void After_a_reload_during_a_drag_the_row_still_follows_the_finger()
    {
        using var world = new World();
        var rows = new Rows(1000);
        rows.List.Object.Add<Image>();
        rows.List.Source = rows;
        rows.List.ScrollPosition = 14_000;
        world.Step();
        world.Input.ReportDown(new(0, -200));
        world.Step();
        world.Input.ReportMove(new(0, 0));
        world.Step();
        var before = rows.Edges(103).Top;
        // The rows above get 777 longer in the middle of the drag. The scroll position has to take
        // that in, and the drag has to go on from the new position, or the next move would throw
        // the row back.
        rows.Lengths[3] += 777;
        rows.List.ReloadInPlace();
        Assert.Equal(before, rows.Edges(103).Top);
        world.Input.ReportMove(new(0, 50));
        world.Step();
        // The finger went up by 50, and the edge is counted downwards, so the value falls by 50.
        Assert.Equal(before - 50, rows.Edges(103).Top, 0.5f);
    }

    [Fact]
    public void A_jump_in_a_hidden_list_takes_effect_when_the_list_appears()
    {
        using var world = new World();
        var view = new SceneObject("view", active: false);
        var rows = new Rows(100);
        rows.List.Object.SetParent(view);
        rows.List.Source = rows;
        rows.List.JumpTo(50, 1, 1);
        Assert.Empty(rows.List.ActiveCells);
        view.SetActive(true);
        // The height changes before the first step, so the waiting jump must use the new one: row
        // 50 is 50 long and ends at 600.
        rows.List.Placement.SizeDelta = new(400, 600);
        world.Step();
        Assert.Equal((550, 600), rows.Edges(50));

        // Moves the content as a player would. From then on the jump is over, and a later change
        // of size must not bring row 50 back.
        rows.List.Get<ScrollView>()!.Content!.Placement.AnchoredPosition += new System.Numerics.Vector2(0, 700);
        world.Step();
        Assert.DoesNotContain(50, rows.List.ActiveCells.Select(c => c.DataIndex));
        rows.List.Placement.SizeDelta = new(400, 700);
        world.Step();
        Assert.DoesNotContain(50, rows.List.ActiveCells.Select(c => c.DataIndex));
    }

    [Fact]
    public void Changes_made_in_callbacks_of_the_list_are_applied_after_them()
    {
        using var world = new World();
        var rows = new Rows(300);
        var hasJumped = false;
        rows.OnShow = row =>
        {
            if (row == 2)
                throw new InvalidOperationException("this row is broken");
            if (row != 4 || hasJumped)
                return;
            // Set before the reload, because row 4 may be shown again and would otherwise cut the
            // data a second time.
            hasJumped = true;
            rows.Lengths.RemoveRange(100, 200);
            rows.List.Reload();
            rows.List.JumpTo(99, 1, 1);
        };
        // Scrolls from within recycling, which could itself recycle more cells; the list must
        // neither loop nor lose its place.
        rows.List.CellWillRecycle = _ => rows.List.ScrollPosition += 1;
        rows.List.Source = rows;
        // The broken row 2 is left out without stopping the others, and the exception does not
        // reach the caller. The reload and jump asked for at row 4 have not taken effect yet.
        Assert.Equal("0 1 3 4 5 6 7", rows.InSight);
        world.Step();
        world.Step();
        Assert.Equal(99, rows.List.ActiveCells[^1].DataIndex);
        Assert.Equal((800, 1000), rows.Edges(99));
        Assert.All(rows.List.ActiveCells, c => Assert.True(c.Object.IsActive));
    }

    [Fact]
    public void Cells_finish_their_animation_during_a_reload_and_lose_it_with_their_row()
    {
        using var world = new World();
        var rows = new Rows(300);
        rows.List.Source = rows;
        // Each cell starts 60 below its place and reaches it in 0.4 seconds.
        foreach (var cell in rows.List.ActiveCells)
            cell.Object.Placement.MoveTo(new(0, -60), 0.4f, Ease.Linear).Relative().FromThere();
        world.Run(0.2, 0.1);
        rows.Lengths[1] = 300;
        rows.List.Reload();
        // Row 2 now belongs at 50 + 300 = 350, and half the animation is left, which is 30. After
        // another 0.1 seconds it is 15.
        Assert.Equal(350 + 30, rows.Edges(2).Top, 0.1f);
        world.Run(0.1, 0.1);
        Assert.Equal(350 + 15, rows.Edges(2).Top, 0.1f);
        rows.List.JumpTo(100);
        // These cells show other rows after the jump, so nothing of the old movement may remain on
        // them.
        Assert.Equal(50, rows.Edges(101).Top, 0.1f);
        world.Run(0.3, 0.1);
        Assert.Equal(50, rows.Edges(101).Top, 0.1f);
    }

    [Fact]
    public void A_gliding_list_stops_when_the_player_scrolls()
    {
        using var world = new World();
        var rows = new Rows(300);
        rows.List.Source = rows;
        var glide = rows.List.GlideTo(100, 1, Ease.Linear);
        world.Run(0.5);
        // Row 100 starts at 14,500 and the list can scroll by 43,500 - 1000, so halfway there it
        // stands at about 0.17.
        Assert.InRange(rows.List.NormalizedPosition, 0.15f, 0.2f);
        world.Run(0.6);
        Assert.Equal(0, rows.Edges(100).Top, 0.1f);

        glide = rows.List.GlideTo(0, 1);
        world.Run(0.2);
        // Moves the content from outside the glide, as a player would; the glide must give way and
        // not pull the list on.
        rows.List.Get<ScrollView>()!.Content!.Placement.AnchoredPosition += new System.Numerics.Vector2(0, 50);
        world.Run(0.2);
        var stopped = rows.List.ScrollPosition;
        world.Run(0.2);
        Assert.Equal(stopped, rows.List.ScrollPosition);
    }

    [Fact]
    public void Visible_cells_can_be_refreshed_and_all_cells_removed()
    {
        using var world = new World();
        var rows = new Rows(30);
        rows.List.Object.Add<ScrollView>();
        rows.List.Source = rows;
        rows.List.RefreshActiveCells();
        var cards = rows.List.ActiveCells.OfType<CardCell>().ToArray();
        Assert.Equal("0 1 2", rows.InSight[..5]);
        Assert.All(cards, c => Assert.Equal(1, c.Refreshes));
        // With a `ScrollView` added by the test, this list runs sideways: the length of row 1 is
        // the cell's width, and its height is that of the list.
        Assert.Equal((200, 1000), (cards[0].Placement.Width, cards[0].Placement.Height));

        rows.List.RecycleAll();
        // The step makes sure that the list does not fill itself again after `RecycleAll`.
        world.Step();
        Assert.Empty(rows.List.ActiveCells);
        Assert.All(cards, c => Assert.False(c.Object.ActiveSelf));
    }
}
