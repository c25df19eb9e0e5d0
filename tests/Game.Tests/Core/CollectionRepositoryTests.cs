/*
 * Loads small JSON tables into a repository and checks its records, its look-ups and the errors it
 * logs. The constructor attaches Listen to the static log event, so the texts logged during a test
 * gather in errors. Load starts the loading, steps the world once and only then takes the result,
 * so a failed loading comes out of it as an exception.
 */
namespace Tovlin.Game.Tests.Core;

public sealed class CollectionRepositoryTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> errors = [];

    public CollectionRepositoryTests() => Log.Written += Listen;

    private sealed class Row : IId
    {
        public string ID { get; set; } = "";

        public string Title { get; set; } = "untitled";

        /// <summary>
        /// Starts at 7 and not at 0, so that a null cell, which leaves the 7, can be told from an
        /// empty text, which gives 0.
        /// </summary>
        public int Level { get; set; } = 7;

        public float Cost { get; set; }

        public bool IsOpen { get; set; }
    }

    public void Dispose()
    {
        // The event is static and would otherwise hold on to this object and call it during later
        // tests.
        Log.Written -= Listen;
        world.Dispose();
    }

    [Fact]
    public void Records_keep_their_order_and_the_first_record_of_an_id_counts()
    {
        var table = Load("""[{"ID":"a","Level":1},{"ID":""},{"ID":"b"},{"ID":"a","Level":2}]""");
        Assert.Equal(["a", "", "b", "a"], table.List.Select(r => r.ID));
        Assert.Equal(["a", "b"], table.Get().Select(r => r.ID));
        Assert.Equal(1, table.Get("a")!.Level);
        Assert.Null(table.Get("x"));
        Assert.Equal(["Same ID a already added in jobs", "Element with id x no exist"], errors);
    }

    /// <summary>
    /// The comma in "1,500" groups thousands and is no decimal sign. A member name may differ in
    /// case, and an unknown member is skipped.
    /// </summary>
    [Theory]
    [InlineData("""{"ID":"a","Level":"12","Cost":"2.5","IsOpen":"true"}""", 12, 2.5f, true)]
    [InlineData("""{"ID":"a","Level":"","Cost":1,"IsOpen":1}""", 0, 1f, true)]
    [InlineData("""{"id":"a","Level":null,"Cost":"1,500","Unknown":[1]}""", 7, 1500f, false)]
    public void Numbers_and_flags_can_be_written_as_texts(string record, int level, float cost, bool isOpen)
    {
        var row = Load($"[{record}]").Get("a")!;
        Assert.Equal((level, cost, isOpen, "untitled"), (row.Level, row.Cost, row.IsOpen, row.Title));
    }

    [Fact]
    public void The_error_for_a_bad_cell_names_table_record_and_member()
    {
        Assert.ThrowsAny<Exception>(() => Load("""[{"ID":"cook"},{"ID":"guard","Level":"many"}]"""));
        // The number in brackets is the position counted from zero: guard is the second record, so
        // 1.
        Assert.Contains("jobs, record \"guard\" (1), member Level", Assert.Single(errors));
    }

    private void Listen(LogEntry entry) => errors.Add(entry.Text);

    private CollectionRepository<Row> Load(string json)
    {
        var loading = CollectionRepository<Row>.Load("jobs", new JsonPrototypeProvider(json));
        world.Step();
        return loading.GetAwaiter().GetResult();
    }
}
