/*
 * Renders a full screen of rows, columns, a grid and a recycling list to see how they share the
 * space. The constructor builds a temporary assets folder whose only view is `Screen`, and opens a
 * world on it. The test creates that view, makes `JobsPage` the source of its own list, and saves
 * a picture after each change of scroll position or window size. A `Step` stands between each
 * change and its picture, so that the layout is up to date.
 */
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Pictures;

/// <summary>A screen of nested layouts with a long list, in several scroll positions, to be looked at.</summary>
[Trait("Category", "Pictures")]
public sealed class LayoutPictures : IDisposable
{
    /// <summary>
    /// The names in this markup are tied to the classes below: `Jobs`, `Title` and `Card` are
    /// fields of `JobsPage`, and `Text`, `Picture`, `Name` and `Info` are fields of the cells.
    /// Rename them on both sides. The two templates are the cells that `GetCellView` takes copies
    /// of.
    /// </summary>
    private const string Screen = """
        <view component="JobsPage">
          <panel fill="both" style="night"/>
          <column fill="both" gap="24" padding="32 40">
            <row gap="16">
              <label text="Jobs" style="title" flex="1"/>
              <row style="counter" height="64" padding="22 0" gap="10">
                <image sprite="icons/money" size="44"/><label text="12,480" style="sum"/>
              </row>
            </row>
            <row gap="8" align-y="end" align-x="stretch">
              <column style="tab-open" height="88" align-y="center"><label text="Petrol station" style="tab-open" align="center"/></column>
              <column style="tab" height="80" align-y="center"><label text="Office" style="tab" align="center"/></column>
              <column style="tab" height="80" align-y="center"><label text="Bank" style="tab" align="center"/></column>
            </row>
            <grid cell-size="0 150" columns="4" gap="16">
              <column style="tile" align-x="center" align-y="center"><image sprite="icons/work" size="90"/></column>
              <column style="tile" align-x="center" align-y="center"><image sprite="icons/gym" size="90"/></column>
              <column style="tile" align-x="center" align-y="center"><image sprite="icons/bank" size="90"/></column>
              <column style="tile" align-x="center" align-y="center"><image sprite="icons/star" size="90"/></column>
            </grid>
            <list name="Jobs" flex="1" gap="16" padding="0 0 0 24">
              <template>
                <column name="Title" component="LevelCell" align-y="center"><label name="Text" style="section" align="center"/></column>
              </template>
              <template>
                <row name="Card" component="JobCell" style="card" padding="27 18 27 30" gap="22" align-y="center">
                  <panel style="well" size="150"><image name="Picture" fill="both" margin="18" keep-aspect="true"/></panel>
                  <column flex="1" gap="6">
                    <label name="Name" style="card-title"/>
                    <label name="Info" style="body-soft"/>
                  </column>
                  <button style="primary" text="Take"/>
                </row>
              </template>
            </list>
          </column>
        </view>
        """;

    private readonly string assets = Directory.CreateTempSubdirectory("tovlin-pictures-").FullName;
    private readonly World world;

    public LayoutPictures()
    {
        var real = Path.Combine(AppContext.BaseDirectory, "assets");
        // Links everything except `views`. If that folder were linked too, writing `Jobs.xml`
        // below would put the file among the real assets.
        foreach (var path in Directory.GetFileSystemEntries(real).Where(p => Path.GetFileName(p) != "views"))
            File.CreateSymbolicLink(Path.Combine(assets, Path.GetFileName(path)), path);
        Directory.CreateDirectory(Path.Combine(assets, "views"));
        File.WriteAllText(Path.Combine(assets, "views", "Jobs.xml"), Screen);
        world = new(new() { AssetsFolder = assets });
        // The markup names its components as text, so the classes of this assembly must be
        // registered before `Create` is called.
        world.Views.Register(typeof(LayoutPictures).Assembly);
    }

    public void Dispose()
    {
        // The world goes first, as it works on the folder. The recursive delete removes the links
        // themselves and leaves the real assets in place.
        world.Dispose();
        Directory.Delete(assets, true);
    }

    [Fact]
    public void A_list_among_nested_layouts()
    {
        var page = world.Views.Create("Jobs").Get<JobsPage>()!;
        page.Jobs.Source = page;
        world.Step();
        world.Save("layout-list-start");
        // Puts the lower edge of row 43 at 68% of the list's height, so that rows are cut off at
        // the edges of the view.
        page.Jobs.JumpTo(43, 0.68f, 1);
        world.Step();
        world.Save("layout-list-middle");
        // The argument is the relative position after the reload; 1 is the end of the list.
        page.Jobs.Reload(1);
        world.Step();
        world.Save("layout-list-end");
        world.PixelSize = new(1600, 1000);
        world.Step();
        world.Save("layout-wide-window");
        // The list was at its end before the window changed, so the last of the 100 rows must
        // still have a cell in the new size.
        Assert.Equal(99, page.Jobs.ActiveCells[^1].DataIndex);
    }

    public sealed class LevelCell : ListCell
    {
        public Label Text = null!;
    }

    public sealed class JobCell : ListCell
    {
        public Image Picture = null!;
        public Label Name = null!;
        public Label Info = null!;
    }

    public sealed class JobsPage : Behaviour, IListSource
    {
        private static readonly string[] Pictures = ["work", "food", "transport", "clothes", "trophy"];

        public RecyclingList Jobs = null!;
        public LevelCell Title = null!;
        public JobCell Card = null!;

        public int GetNumberOfCells(RecyclingList list) => 100;

        /// <summary>
        /// Rows 0, 8, 16 and so on are level titles. A card's 204 is its picture panel of 150 plus
        /// the padding of 27 above and below, so it has to change with the markup.
        /// </summary>
        public float GetCellViewSize(RecyclingList list, int dataIndex) => dataIndex % 8 == 0 ? 60 : 204;

        /// <summary>
        /// Uses the same test for titles as `GetCellViewSize`; if they disagreed, a cell would get
        /// the length of the other kind. Row 16 becomes "Level 3", and row 17 becomes "Job 17" with
        /// the short text and the picture "transport". Cells are reused, so each text and sprite is
        /// set anew.
        /// </summary>
        public IListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
        {
            if (dataIndex % 8 == 0)
            {
                var title = list.TakeCell(Title);
                title.Text.Text = $"Level {dataIndex / 8 + 1}";
                return title;
            }

            var cell = list.TakeCell(Card);
            cell.Name.Text = $"Job {dataIndex}";
            cell.Info.Text = dataIndex % 3 == 0 ? "Pays well, but the boss has a dog that nobody likes" : "A quiet place";
            cell.Picture.Sprite = World.Sprites.Find("icons/" + Pictures[dataIndex % Pictures.Length]);
            return cell;
        }
    }
}
