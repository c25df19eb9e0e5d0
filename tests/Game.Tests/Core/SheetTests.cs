/*
 * Checks how spreadsheet pages in CSV form become JSON tables, from single cells to the whole
 * import. The conversion tests pass a CsvReader to ToJson directly; the import tests answer web
 * requests from a world and let the downloader fetch, convert and store the pages. The downloader
 * keeps its pages and results in static members, so Initialize has to come before the download and
 * the results are read from the class afterwards.
 */
using Newtonsoft.Json.Linq;
using Tovlin.Core.Tables.Sheets;

namespace Tovlin.Game.Tests.Core;

public class SheetTests
{
    /// <summary>
    /// Ends where the page id follows; the importer then adds the part that asks for a single page
    /// as CSV.
    /// </summary>
    private const string Sheet = "https://sheets.example/pub?page=";

    /// <summary>
    /// Only columns with a star are exported, and a star as id continues the record above. In the
    /// first case the second line adds Star 2 to the Rewards of a. Empty cells are left out, so in
    /// the second case the list L gets one element, not two. A line without an id is skipped, as
    /// the third case shows with c and d.
    /// </summary>
    [Theory]
    [InlineData(
        "*ID,*Type$Rewards,*Value$Rewards,*Costs$TV,Note\na,Money,100,Money:10;Star:1,first\n*,Star,2,,second",
        """[{"ID":"a","Rewards":[{"Type":"Money","Value":"100"},{"Type":"Star","Value":"2"}],"Costs":[{"Type":"Money","Value":"10"},{"Type":"Star","Value":"1"}]}]""")]
    [InlineData("*ID,*A$L,*B$L\na,,\n*,1,2", """[{"ID":"a","L":[{"A":"1","B":"2"}]}]""")]
    [InlineData("*ID,*T$,*M\na,\"one, \"\"two\"\"\",*\nb,\\n,x \n,c,d", """[{"ID":"a","T":"one, \"two\""},{"ID":"b","T":"\n","M":"x "}]""")]
    [InlineData("*ID,*List,*Text,*Map$JSON\na,\"[1, 2]\",{not json,{\"\"x\"\": 1}", """[{"ID":"a","List":[1,2],"Text":"{not json","Map":{"x":1}}]""")]
    [InlineData("", "[]")]
    public void A_page_of_a_spreadsheet_is_converted_into_a_table(string csv, string json) =>
        Assert.Equal(json, JArray.Parse(DownloaderFromGoogle.ToJson(Page(csv))).ToString(Newtonsoft.Json.Formatting.None));

    /// <summary>
    /// The cases are a bare list continued on a second line, a list that is not valid JSON, a JSON
    /// column whose cell is no object, and a pair list whose last semicolon leaves an empty pair.
    /// </summary>
    [Theory]
    [InlineData("*ID,*L\na,[1]\n*,[2]", "IN ARRAY:\nKEY: L\nVALUE: [2]")]
    [InlineData("*ID,*L\na,[oops", "IN ARRAY:")]
    [InlineData("*ID,*M$JSON\na,5", "JObject")]
    [InlineData("*ID,*C$TV\na,Money:1;", "can't splitted")]
    public void A_cell_of_the_wrong_kind_throws(string csv, string error) =>
        Assert.Contains(error, Assert.ThrowsAny<Exception>(() => DownloaderFromGoogle.ToJson(Page(csv))).Message);

    [Fact]
    public void Cells_can_be_read_relative_to_their_row_and_to_each_other()
    {
        var page = Page("Kind,AttrSize\nWork,3\n,4\nwork");
        // Real rows count from one and include the header, so row 3 is the line with only a 4. Its
        // Kind is empty and GetLast goes up to Work.
        Assert.Equal("Work", page.AtRealRow(3).GetLast("Kind"));
        Assert.Equal(["3", "4", null], page.Column("AttrSize"));
        // An empty cell gives the default, but a word that is no member throws, as the next line
        // shows with work. EnumOrDefault does not look at the rows above.
        Assert.Equal(PropertyType.Home, page.atRow("AttrSize", "4")!.EnumOrDefault("Kind", PropertyType.Home));
        Assert.Throws<ArgumentException>(() => page.atRow(2).EnumOrDefault("Kind", PropertyType.Home));
        Assert.Equal("Cost not found; at[2]", Assert.Throws<FormatException>(() => page.atRow(2).GetLast("Cost")).Message);

        // This is the cell with 3, in the first data row and second column. One row down is 4; a
        // cell missing from a short row and a row above the first both read as empty text.
        var cell = new CsvCell(0, 1, [.. page]);
        Assert.True(cell.IsAttribute);
        Assert.Equal(["4", "", ""], new[] { 1, 2, -1 }.Select(down => cell.GetOffset(down, 0).GetValue()));
    }

    [Theory]
    [InlineData("Food", "bad")]
    [InlineData("Works", "other")]
    public void A_bad_or_repeated_page_ends_the_import_and_is_named_in_the_log(string name, string pageId)
    {
        using var folder = new AssetFolder();
        using var world = new World(new() { AssetsFolder = folder.Root });
        using var log = new LogBook();
        // The limit of 2 keeps everything after the first equals sign together, because the added
        // parameters contain more of them.
        world.Web.Responder = request => request.Address.Split('=', 2)[1] switch
        {
            "good&single=true&output=csv" => new(200, "*ID\na"),
            "other&single=true&output=csv" => new(200, "*ID\nb"),
            _ => new(200, "*ID,*Costs$TV\na,Money:1;"),
        };
        var tables = new RealtimePrototypeFileProvider();
        tables.SaveFile("Old", "[]");
        DownloaderFromGoogle.Initialize(new SheetPages([new("Works", "good", Sheet), new(name, pageId, Sheet)]));
        var import = DownloaderFromGoogle.DownLoadAndParseAllToResource();
        world.Run(1);

        // The task wraps the failure in an AggregateException, so the importer's own message,
        // which names the page, is one level down.
        Assert.Equal("IN FILE: " + name, import.Exception?.InnerException?.Message);
        Assert.Equal(["Works"], DownloaderFromGoogle.JsonData.Keys);
        // The provider was never handed to the downloader, yet it returns the imported page, so
        // the two share their storage. Pages finished before the failure stay available.
        Assert.True(tables.GetFile("Works").IsCompletedSuccessfully);
        Assert.True(tables.GetFile("Food").IsFaulted);
        // The value a belongs to the first page called Works; a repeated page must not overwrite
        // it.
        Assert.Equal("a", (string?)JArray.Parse(world.Resources.Text("PrototypesJson/Works")!)[0]["ID"]);
    }

    [Theory]
    [InlineData("""{"Pages": [{"FileName": "Works", "PageId": "7", "URL": "https://sheets.example/pub?page="}]}""", "")]
    [InlineData("""{"Pages": []}""", "SheetPages.json")]
    public void Without_other_settings_the_pages_of_the_configuration_are_imported(string config, string fault)
    {
        using var folder = new AssetFolder().With("config/SheetPages.json", config);
        using var world = new World(new() { AssetsFolder = folder.Root });
        using var log = new LogBook();
        // Any other address gets a 404, so the import succeeds only if it joins the configured
        // URL, the page id and the CSV parameters exactly like this.
        world.Web.Responder = request => new(request.Address == Sheet + "7&single=true&output=csv" ? 200 : 404, "*ID\na");
        var import = DownloaderFromGoogle.DownLoadAndParseAllToResource();
        world.Run(1);

        Assert.Contains(fault, import.Exception?.InnerException?.Message ?? "", StringComparison.Ordinal);
        Assert.Equal(fault.Length == 0 ? ["Works"] : [], DownloaderFromGoogle.JsonData.Keys);
    }

    private static CsvReader Page(string csv) => new(csv.Split('\n'), "a page");
}
