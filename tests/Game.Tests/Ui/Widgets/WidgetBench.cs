/*
 * Gives widget tests a headless world and a source of rows for tables. WidgetBench writes the
 * template of a test into its own asset folder and lets the world create the view from there.
 * Chapters answers the questions of a table from a list of row counts and writes the index of each
 * heading or row into the name of its object, which is where tests read what the table shows.
 */
namespace Tovlin.Game.Tests.Ui.Widgets;

/// <summary>A world without a game, in which a test writes its own template.</summary>
internal sealed class WidgetBench : IDisposable
{
    private readonly AssetFolder folder = new();

    public WidgetBench()
    {
        World = new(new() { AssetsFolder = folder.Root });
        World.Views.Register(typeof(GameApi).Assembly);
    }

    public World World { get; }

    /// <summary>
    /// Writes the same template file on each call and finds the widget even if it starts inactive.
    /// The template must contain a T, otherwise the result is null in spite of its type.
    /// </summary>
    public T Make<T>(string template)
        where T : class
    {
        folder.With("views/Bench.xml", $"""<view fill="both">{template}</view>""");
        return World.Views.Create("Bench").GetInChildren<T>(includeInactive: true)!;
    }

    public void Dispose()
    {
        // The world has the folder as its source of assets, so it goes first.
        World.Dispose();
        folder.Dispose();
    }
}

/// <summary>Fills a table with sections of so many rows. Headings are 50 high, rows 100; even and odd rows have different cells.</summary>
internal sealed class Chapters(params int[] rows) : TableSectionsCellsScroller.ITableSectionsCellsScrollerDelegate
{
    public int Made { get; private set; }

    /// <summary>Gives a new view its look.</summary>
    public Action<string, SceneObject> Dress { get; init; } = (_, _) => { };

    public IBaseCellView CreateCell(string identifier, Placement content) => Create(identifier, content);

    public IBaseSectionView CreateSection(string identifier, Placement content) => Create(identifier, content);

    public int NumberOfSections() => rows.Length;

    public int NumberOfRows(int section) => rows[section];

    public string SectionIdentifier(int section) => "heading";

    public string RowIdentifier(TableSectionsCellsScroller.IndexPath path) => path.Row % 2 == 0 ? "even" : "odd";

    public void FillSection(int section, IBaseSectionView view) => Write(view, $"#{section}");

    public void FillRow(TableSectionsCellsScroller.IndexPath path, IBaseCellView view)
    {
        // Create does not store the identifier, so the table has to set it. The check fails if a
        // view of an even row is used again for an odd one.
        Assert.Equal(RowIdentifier(path), view.Identifier);
        Write(view, $"{path.Section}.{path.Row}");
    }

    public float RowHeight(TableSectionsCellsScroller.IndexPath path) => 100;

    public float SectionHeight(int section) => 50;

    private static void Write(IReusableView view, string text)
    {
        view.Object.Name = text;
        // A cell has no label unless Dress adds one. Then the name alone carries the text.
        view.Object.GetInChildren<Label>()?.Text = text;
    }

    private Cell Create(string identifier, Placement content)
    {
        Made++;
        var cell = new SceneObject("", content.Object).Add<Cell>();
        Dress(identifier, cell.Object);
        return cell;
    }

    private sealed class Cell : Component, IBaseCellView, IBaseSectionView
    {
        public string Identifier { get; set; } = "";
    }
}
