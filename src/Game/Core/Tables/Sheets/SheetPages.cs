namespace Tovlin.Core.Tables.Sheets;

/// <summary>The pages that are imported when nobody has named others. They are listed in <c>assets/config/SheetPages.json</c>.</summary>
internal sealed record SheetPages(DownloadData[] Pages) : IDownloaderFromGoogleSetting
{
    public static SheetPages Load() =>
        World.Current.Resources.Config<SheetPages>(nameof(SheetPages)) is { Pages.Length: > 0 } listed
            ? listed
            : throw new InvalidOperationException("assets/config/SheetPages.json lists no pages to import");

    public IEnumerable<DownloadData> GetDataPaths() => Pages;
}
