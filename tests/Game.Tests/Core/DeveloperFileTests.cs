/*
 * Checks the tools that read and write files: character lists, language tables, binary saves and
 * plain folders. The root of the AssetFolder serves as the world's assets folder, and the player's
 * data folder lies inside it, so PathOf reaches both.
 */
namespace Tovlin.Game.Tests.Core;

public sealed class DeveloperFileTests : IDisposable
{
    private readonly AssetFolder folder = new();
    private readonly LogBook log = new();
    private readonly World world;

    /// <summary>
    /// Built here because a field initializer can't use another field of the object, and the world
    /// needs the folder's root.
    /// </summary>
    public DeveloperFileTests() => world = new(new() { AssetsFolder = folder.Root, DataFolder = PathOf("player") });

    public void Dispose()
    {
        log.Dispose();
        world.Dispose();
        // Goes last, since the world has its assets and its data in this folder.
        folder.Dispose();
    }

    [Fact]
    public void Character_files_get_the_new_characters_of_the_texts()
    {
        folder.With("plain", "Ab").With("all", "ba\nignored").With("ko", "").With("ja", "").With("zh", "")
            .With("table", """[{"id": "x", "ko": "가a", "ja": "あ", "ch_sim": "中", "ch_trad": "國"}]""");
        // The texts hold "Ab", and the old file has "ba" in its first line. The result "ABab" has
        // each letter in both cases, as the B shows, which stands in neither file. Nothing remains
        // of the second line.
        new LocalizationCharactersManager { LocalizationPath = PathOf("plain"), AllCharacterOutFile = PathOf("all") }.UpdateAll();
        new LocalizationCharactersManager
        {
            LocalizationPath = PathOf("table"),
            KoreanOutFile = PathOf("ko"),
            JapaneseOutFile = PathOf("ja"),
            ChineseOutFile = PathOf("zh"),
        }.ParseAll();
        // Each language keeps only its own script, so the Latin a beside the Korean letter is
        // dropped. Both Chinese columns end in one file.
        Assert.Equal(["ABab", "가", "あ", "中國"], new[] { "all", "ko", "ja", "zh" }.Select(file => File.ReadAllText(PathOf(file))));
    }

    [Fact]
    public void A_table_is_split_into_files_by_language_unless_a_key_occurs_twice()
    {
        Assert.Throws<ArgumentException>(() => LocalizationManager.SaveLocalizationData("""[{"id": "a"}, {"id": "a"}]"""));
        // A language for which nothing was saved gives an empty result and no exception.
        Assert.Empty(LocalizationManager.LoadLanguageFile("en"));
        LocalizationManager.SaveLocalizationData("""[{"id": "soup", "en": "Soup", "de": "Suppe"}]""");
        Assert.Equal("Suppe", LocalizationManager.LoadLanguageFile("de")["soup"]);
    }

    [Fact]
    public void A_binary_file_only_creates_classes_of_the_game_that_fit_the_request()
    {
        var (provider, file) = (new BinarySaveProvider(), PathOf("file"));
        // Saved as the base class and loaded as another type: the class that was written decides
        // what is created, and the requested type only has to fit it.
        provider.Save<RemoteAssetBase>(file, new EnumeratedReference { Name = "kept" });
        Assert.Equal("kept", Assert.IsType<EnumeratedReference>(provider.Load<RemoteAssetReff>(file)).Name);
        Assert.Null(provider.Load<SpritesAsset>(file));

        provider.Save(file, new List<int> { 1 });
        // A list fits a request for object, but it is no class of the game, so it is refused as
        // well. Each of the two refusals logs an error and returns null, which makes 2.
        Assert.Null(provider.Load<object>(file));
        Assert.Equal(2, log.Errors.Count());
    }

    [Fact]
    public void Folders_are_listed_and_deleted_with_their_contents()
    {
        folder.With("player/tools/full/a.txt", "");
        Directory.CreateDirectory(PathOf("player/tools/empty"));
        Assert.Equal(["empty", "full"], TwFile.Explorer.GetFolderNamesFromPersistentFolder("tools"));
        // A folder with contents is refused unless the caller asks for the contents to go too.
        Assert.Throws<IOException>(() => TwFile.Delete.InPersistentFolder.DeleteDirectory("tools", deleteSubdirectories: false));
        TwFile.Delete.InPersistentFolder.DeleteDirectory("tools", deleteSubdirectories: true);
        Assert.False(Directory.Exists(PathOf("player/tools")));
    }

    [Fact]
    public void Files_can_only_be_written_inside_the_assets_folder()
    {
        TwFile.Save.ToAssets("notes", "a", "abc", asBytes: true);
        Assert.Equal("abc", TwFile.Load.FromResources("notes", "a", asBytes: true));
        // The first path leaves through the folder name, the second through a rooted file name,
        // before which Path.Combine would drop everything.
        Assert.Throws<ArgumentException>(() => TwFile.Save.ToAssets("../beside", "a", ""));
        Assert.Throws<ArgumentException>(() => TwFile.Save.ToAssets("notes", "/rooted", ""));
    }

    private string PathOf(string file) => Path.Combine(folder.Root, file);
}
