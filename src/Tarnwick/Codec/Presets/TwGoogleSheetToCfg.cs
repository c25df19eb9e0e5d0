using System.Collections;
using System.Text;
using Newtonsoft.Json;
using Tovlin.Engine.Services;

namespace Tarnwick.Codec.Presets;

/// <summary>
/// Downloads a page of a spreadsheet that is published as comma-separated values, and creates objects from its rows. The name of a column
/// is the tag, the cell its data.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed partial class TwGoogleSheetToCfg : INeedAttention
{
    /// <summary>An example of a published address.</summary>
    public const string DEFAULT_URL = "https://example.com/spreadsheets/d/e/XXX/pub?";

    [JsonProperty]
    public string? editUrl;

    /// <summary>The address of the spreadsheet up to and including "pub?".</summary>
    [JsonProperty]
    public string? url;

    [JsonProperty]
    public List<SheetPage> pages = [];

    private List<string> _columns = [];

    [JsonProperty]
    private int _selectedPage;

    public List<Row> rows { get; } = [];

    public WebRequest? request { get; private set; }

    public List<string> Columns
    {
        get
        {
            ReadIfDirty();
            return _columns;
        }
    }

    public bool IsDownloaded => request is { IsDone: true };

    public bool IsDownloading => request is { IsDone: false };

    /// <summary>The selected page. Setting a page that isn't in the list adds it.</summary>
    public SheetPage? SelectedPage
    {
        get => TwGeneral.TryGet(pages, _selectedPage = Math.Min(_selectedPage, pages.Count - 1));
        set
        {
            if (value is null)
                return;
            TwGeneral.AddIfNew(pages, value);
            _selectedPage = pages.IndexOf(value);
        }
    }

    public string? NeedAttention() => null;

    public void StartDownload(SheetPage page)
    {
        if (string.IsNullOrEmpty(url))
        {
            Log.Error("URL not set");
            return;
        }

        request?.Dispose();
        World.Current.Web.IsEnabled = true;
        request = World.Current.Web.Get(TwGeneral.F("{0}gid={1}&single=true&output=csv", url, CfgEncoder.TextOf(page.pageIndex)));
        request.Send().Forget();
    }

    /// <summary>Downloads the selected page and waits until that is done. If a download is already running, only waits for it.</summary>
    public IEnumerator DownloadingCoro(Action? onFinished = null)
    {
        if (!IsDownloading)
        {
            if (SelectedPage is not { } page)
            {
                Log.Error(TwGeneral.F("{1}: {0} is not found", TwGeneral.ToTaviStringType(typeof(SheetPage)), nameof(DownloadingCoro)));
                yield break;
            }

            StartDownload(page);
        }

        while (IsDownloading)
            yield return null;
        onFinished?.Invoke();
    }

    /// <summary>Reads the downloaded page, if that hasn't been done yet.</summary>
    public void ReadIfDirty()
    {
        if (request is not { IsDone: true } finished)
            return;
        request = null;
        Read(finished);
    }

    /// <summary>Reads the rows from a download. If it has failed, the previous rows are kept.</summary>
    public void Read(WebRequest finished)
    {
        if (finished.Result != WebResult.Success)
        {
            Log.Error($"The sheet could not be fetched: {finished.Error}");
            return;
        }

        rows.Clear();
        using var lines = new StringReader(finished.Text);
        if (lines.ReadLine() is not { Length: > 0 } header)
        {
            Log.Error("To COlumn headers found. List is empty");
            return;
        }

        _columns = [.. header.Split(',', StringSplitOptions.TrimEntries)];
        while (lines.ReadLine() is { } line)
            AddCells(Cells(line, lines));
    }

    /// <summary>Adds a row. Cells beyond the last column are left out.</summary>
    public void AddCells(List<string> rawCells) => rows.Add(new([.. rawCells.Take(_columns.Count).Select(cell => new CfgData(cell))]));

    /// <summary>Reads each row into an element of the list. Existing elements are kept and updated.</summary>
    /// <param name="ignoreErrors">Whether a missing or faulty cell is only logged, and reading goes on with the next one.</param>
    public void ToListOverride<T>(ref List<T> list, bool ignoreErrors = true)
        where T : ICfgDecode, new()
    {
        ReadIfDirty();
        TwGeneral.ForceSetCount(list, rows.Count);
        for (var i = 0; i < rows.Count; i++)
        {
            var element = list[i] ?? new T();
            for (var column = 0; column < _columns.Count; column++)
            {
                try
                {
                    element.DecodeTag(_columns[column], rows[i].data[column]);
                }
                catch (Exception e) when (ignoreErrors)
                {
                    Log.Exception(e, $"reading {_columns[column]} in row {i} of the sheet");
                }
            }

            list[i] = element;
        }
    }

    /// <summary>
    /// Splits a row into cells. A cell in quotes may contain commas and continue on the next lines. The last cell keeps its spaces.
    /// </summary>
    private static List<string> Cells(string line, StringReader more)
    {
        var row = new StringBuilder(line);
        var quotes = line.Count('"');
        while (quotes % 2 == 1 && more.ReadLine() is { } next)
        {
            row.AppendLine().Append(next);
            quotes += next.Count('"');
        }

        return CsvLine.Cells(row.ToString());
    }

    public sealed record Row(List<CfgData> data);

    public sealed partial class SheetPage : IGotReadOnlyName
    {
        public string pageName = "Unnamed";

        /// <summary>The number of the page in the spreadsheet's address.</summary>
        public int pageIndex;

        public string GetReadOnlyName() => pageName;
    }
}
