/*
 * Binds rows to a recycling list in a bare world and checks the cells that the list shows. The
 * constructor makes the place for the table and a template row of 120 by 80. Each test adds the
 * list, gives it Copy as its way to make cells, binds the data through a table component, and
 * steps the world so that the cells exist before they are read.
 */
using R3;

namespace Tovlin.Game.Tests.Unopened;

public sealed class UniversalTableTests : IDisposable
{
    private readonly World world = new();
    private readonly SceneObject place = new("Table");
    private readonly Row template;

    public UniversalTableTests()
    {
        place.Placement.SizeDelta = new(500, 400);
        template = new SceneObject("Row", place, false).Add<Row>();
        template.Placement.SizeDelta = new(120, 80);
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(false, false, "80 80 80")]
    [InlineData(true, false, "120 120 120")]
    [InlineData(false, true, "50 100 50")]
    public void Rows_have_the_size_of_the_template_or_the_given_size(bool isHorizontal, bool isTold, string lengths)
    {
        var list = place.Add<RecyclingList>();
        list.IsHorizontal = isHorizontal;
        list.CopyTemplate = Copy;
        // With no size function the template decides: its height of 80 in a vertical list, its
        // width of 120 in a horizontal one. With the function, rows 0, 1 and 2 get 50, 100 and 50.
        place.Add<UniversalTable>().Bind<string, Row>(["a", "b", "c"], template, null, isTold ? row => row % 2 == 0 ? 50 : 100 : null);
        world.Step();
        Assert.Equal(lengths, string.Join(' ', list.ActiveCells.Select(c => isHorizontal ? LengthOf(c).X : LengthOf(c).Y)));

        static System.Numerics.Vector2 LengthOf(IListCell cell) => cell.Object.Placement.Size;
    }

    [Fact]
    public void A_reused_cell_only_has_the_subscriptions_of_its_present_row()
    {
        var list = place.Add<RecyclingList>();
        list.CopyTemplate = Copy;
        var table = place.Add<UniversalTable>();
        var heard = new List<int>();
        var news = new Subject<Unit>();
        table.Bind<int, Row>([.. Enumerable.Range(0, 100)], template, (row, cell) => cell.Subscribe(news, () => heard.Add(row)));
        world.Step();
        // The first frame has already bound cells to the rows at the start, so the jump makes the
        // list use them for other rows.
        list.JumpTo(50);
        world.Step();

        news.OnNext(default);
        world.Run(0.5);
        var shown = list.ActiveCells.Select(c => c.DataIndex).ToArray();
        Assert.Contains(50, shown);
        // A subscription left over from the first rows would add their numbers here, and a double
        // one would repeat a number.
        Assert.Equal(shown, heard.Order());
        Assert.Equal(shown, list.ActiveCells.Select(c => int.Parse(c.Object.Name)));

        // Opened again, a list stands at its start.
        place.SetActive(false);
        place.SetActive(true);
        world.Step();
        Assert.Equal(0, list.ScrollPosition);
    }

    [Fact]
    public void Rows_can_set_their_own_size()
    {
        var list = place.Add<RecyclingList>();
        list.CopyTemplate = Copy;
        var table = place.Add<UniversalTableDrivenSize>();
        var rows = new List<Letter> { new() { SizeHeight = 60 }, new() { SizeHeight = 90 } };
        table.BindDrivenSize(rows, template, null);
        // The height changes after binding, so 60 must not show up in the result. ReloadData makes
        // the table take up the new value.
        rows[0].SizeHeight = 150;
        table.ReloadData();
        world.Step();
        Assert.Equal([150, 90], list.ActiveCells.Select(c => c.Object.Placement.Height));
    }

    private static SceneObject Copy(SceneObject original)
    {
        // The copy isn't given the size of the original, so the sizes checked above can't come
        // from here.
        var copy = new SceneObject(original.Name, original.Parent);
        copy.Add<Row>();
        return copy;
    }

    private sealed class Row : TableCellView;

    private sealed class Letter : IUniversalTableSize
    {
        public float SizeHeight { get; set; }

        public float SizeWidth { get; set; }
    }
}
