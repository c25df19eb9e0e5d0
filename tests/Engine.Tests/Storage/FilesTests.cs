/*
 * Tests the data folder on disk and in memory, the refusal of paths that don't name a file inside
 * it, and the lookup of built-in resources. Temporary folders keep the tests apart.
 */
using Tovlin.Engine.Storage;

namespace Tovlin.Engine.Tests.Storage;

public class FilesTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_data_folder_behaves_the_same_on_disk_and_in_memory(bool onDisk)
    {
        using var temp = new TempFolder();
        // A null path keeps the files in memory; the disk path doesn't exist yet and has to be
        // created.
        using var files = new DataFolder(onDisk ? temp["new/one"] : null);
        Assert.Equal((null, false), (files.ReadText("notes/a.txt"), files.Delete("notes/a.txt")));

        files.WriteText("notes/a.txt", "a much longer text than the next");
        // The shorter text must replace the longer one whole, and the odd path must lead to the
        // same file.
        files.WriteText("notes//./a.txt", "Zoë");
        files.WriteText("notes/b", "");
        files.WriteText("c.txt", "c");
        // Latin-1 shows each byte as one character: ë is the two UTF-8 bytes C3 AB, and no byte
        // order mark precedes the text.
        Assert.Equal("Zo\u00c3\u00ab", System.Text.Encoding.Latin1.GetString(files.ReadBytes("notes\\a.txt")!));
        Assert.Equal(["c.txt", "notes/a.txt", "notes/b"], files.List());
        Assert.Equal(["notes/a.txt", "notes/b"], files.List("notes"));
        // A folder matches by its whole name, not as a prefix of "notes".
        Assert.Empty(files.List("note"));
        Assert.Equal((true, false, ""), (files.Delete("c.txt"), files.Exists("c.txt"), files.ReadText("notes/b")));
    }

    /// <summary>
    /// Both kinds of slash count on every system. The second path goes in one level and out two;
    /// "." and the empty path name the folder itself, not a file.
    /// </summary>
    [Theory]
    [InlineData("../a")]
    [InlineData("a/../../b")]
    [InlineData("a\\..\\..\\b")]
    [InlineData("/etc/passwd")]
    [InlineData("\\\\server\\a")]
    [InlineData("C:\\a")]
    [InlineData("a\0b")]
    [InlineData(".")]
    [InlineData("")]
    public void Paths_that_lead_outside_are_refused(string path)
    {
        using var temp = new TempFolder();
        using var files = new DataFolder(temp["inside"]);
        Assert.Throws<ArgumentException>(() => files.WriteText(path, "x"));
        Assert.Throws<ArgumentException>(() => files.ReadText(path));
        Assert.Throws<ArgumentException>(() => new BuiltInResources(temp.Path).Text(path));
    }

    [Fact]
    public void Built_in_resources_are_found_without_extension_and_in_any_case()
    {
        using var temp = new TempFolder();
        Directory.CreateDirectory(temp["PrototypesJson"]);
        File.WriteAllText(temp["PrototypesJson/works.json"], "[]");
        File.WriteAllText(temp["PrototypesJson/works.old.json"], "old");
        using var world = new World(new() { AssetsFolder = temp.Path });

        Assert.Equal("[]", world.Resources.Text("PrototypesJson/Works"));
        // Only the last extension may be left out, so "works" and "works.old" stay two different
        // resources.
        Assert.Equal("old", world.Resources.Text("PrototypesJson/works.old"));
        Assert.Null(world.Resources.Text("PrototypesJson/work"));
        Assert.Null(world.Resources.Text("PrototypesJson/*"));
        Assert.Null(world.Resources.Text("Nowhere/works"));
        var later = world.Assets.Load<string>("PrototypesJson/works");
        world.Step();
        Assert.Equal("[]", later.Result);
    }
}
