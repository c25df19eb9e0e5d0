using Tovlin.Engine.Services;

namespace Tovlin.Core.Tables.Sheets;

/// <summary>A published page of a spreadsheet, and the table that it becomes.</summary>
/// <param name="URL">The address up to the id of the page.</param>
public sealed record DownloadData(string FileName, string PageId, string URL);

public interface IDownloaderFromGoogleSetting
{
    IEnumerable<DownloadData> GetDataPaths();
}

/// <summary>For balancing: downloads the pages of a spreadsheet and turns them into tables, as files and in memory.</summary>
public static partial class DownloaderFromGoogle
{
    private const string urlEnding = "&single=true&output=csv";
    private const string cvsPath = "Raw/";
    private const string cvsEnd = ".csv";

    /// <summary>The tables of the last import, by name.</summary>
    public static Dictionary<string, string> JsonData => Own.Tables;

    private static Import Own => World.Current.Slot<Import>();

    public static void Initialize(IDownloaderFromGoogleSetting settings) => Own.Settings = settings;

    /// <summary>Imports all pages, and replaces the tables that ship with the game.</summary>
    [DeveloperEntry]
    public static Task DownLoadAndParseAllToResource() => ImportInto(World.Current.Resources.Folder, "DownLoadAndParseAllToResource");

    [DeveloperEntry]
    public static Task DownLoadAndParseAllToPersistentPath() => World.Current.Files.Path is { } folder
        ? ImportInto(folder, "DownLoadAndParseAllToPersistentPath")
        : Task.FromException(new DirectoryNotFoundException("this game keeps its files in memory"));

    /// <summary>Imports the pages one after another. If one fails, the import ends; those before it stay.</summary>
    /// <param name="csvFolder">The folder for the downloaded pages, with its closing slash.</param>
    public static async Task DownloadAndParse(string csvFolder, string jsonFolder)
    {
        try
        {
            var settings = Own.Settings ?? SheetPages.Load();
            JsonData.Clear();
            CreateFolder(csvFolder);
            CreateFolder(jsonFolder);
            foreach (var page in settings.GetDataPaths())
            {
                var csvFile = csvFolder + page.FileName + cvsEnd;
                await CombineDownloadAndParse(
                    Download(page.URL + page.PageId + urlEnding, csvFile), WriteToJsonFile(jsonFolder, csvFile, page));
            }

            Log.Info("Downloaded");
        }
        catch (Exception e)
        {
            Log.Exception(e, "importing the spreadsheet");
            throw;
        }
    }

    /// <summary>Returns a step that only begins when it is called.</summary>
    public static Func<Task> Download(string address, string filePath) => async () =>
    {
        Log.Info("Download: " + address);
        World.Current.Web.IsEnabled = true;
        using var request = World.Current.Web.Get(address);
        await request.Send();
        if (request.Result != WebResult.Success)
            throw new IOException($"{address} gave no page ({request.Result}, status {request.Status}) {request.Error}");
        await Flow.OnWorker(() => File.WriteAllText(filePath, request.Text));
        Log.Info("Downloaded: " + address);
    };

    /// <inheritdoc cref="Download"/>
    public static Func<Task> WriteToJsonFile(string jsonFolder, string csvFile, DownloadData page) => async () =>
    {
        Log.Info("Parse: " + page.FileName);
        try
        {
            // Added first: if a second page has the same name, this fails before the file of the first is replaced.
            var json = await Flow.OnWorker(() => ToJson(new(csvFile)));
            JsonData.Add(page.FileName, json);
            await Flow.OnWorker(() => File.WriteAllText(TwFile.Save.CreateDirectoryPath(jsonFolder, page.FileName, ".json"), json));
        }
        catch (Exception e)
        {
            throw new InvalidDataException("IN FILE: " + page.FileName, e);
        }
    };

    public static async Task CombineDownloadAndParse(Func<Task> download, Func<Task> parse)
    {
        await download();
        await parse();
    }

    public static void CreateFolder(string path) => Directory.CreateDirectory(path);

    private static async Task ImportInto(string baseFolder, string title)
    {
        var (csvFolder, jsonFolder) = (Path.Combine(baseFolder, cvsPath), Path.Combine(baseFolder, PrototypePaths.JsonFolderPath));
        await DownloadAndParse(csvFolder, jsonFolder);
        Log.Info(title);
        Log.Info("cvsFolderPath " + csvFolder);
        Log.Info("jsonFolderPath " + jsonFolder);
    }

    private sealed class Import
    {
        public Dictionary<string, string> Tables { get; } = [];

        public IDownloaderFromGoogleSetting? Settings { get; set; }
    }
}
