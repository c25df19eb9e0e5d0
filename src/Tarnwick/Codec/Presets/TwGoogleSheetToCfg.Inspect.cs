/*
 * Draws the controls for downloading a page of a published spreadsheet. Inspect is the full page:
 * it shows the download controls while no section is entered, and they change with the state of
 * the request. InspectInList is the compact row, which asks for the address first, then offers to
 * clean it up, and only then shows the sheet page. Both work on the same url, pages and
 * _selectedPage that the download uses.
 */
namespace Tarnwick.Codec.Presets;

public sealed partial class TwGoogleSheetToCfg : ITAVI, ITAVI_ListInspect
{
    private const string Ending = "pub?";

    private readonly tavi.EnterExitContext _context = new();

    public void Inspect()
    {
        using var context = _context.StartContext();
        tavi.Nl();
        if (!_context.IsAnyEntered)
            InspectDownload();
        // ReadIfDirty sets request to null when it takes over a finished download, so the raw text
        // can be entered only until the rows are read.
        if ("Raw Data".TaviLabel().IsConditionally_Entered(IsDownloaded).Nl())
            request?.Text.TaviLabel().Write_ForCopy_Big(lines: 5).Nl();
        if ("Link".TaviLabel().IsEntered().Nl())
        {
            "Sheet Edit Link)".TaviLabel(100).Edit(ref editUrl);
            "Open".TaviLabel().Click(OpenSheet).Nl();
        }

        if (!_context.IsAnyEntered && !string.IsNullOrEmpty(editUrl))
            "Open in Browser".TaviLabel().Click(OpenSheet);
        tavi.Nl();
        "Pages".TaviLabel().Enter_List(pages).Nl();
    }

    public void InspectInList(ref int edited, int index)
    {
        tavi.ClickEnter(ref edited, index);
        if (string.IsNullOrEmpty(url))
        {
            "url(.csv): ".TaviLabel(90).Edit(ref url);
            OfferClipboard();
        }
        else if (!OfferCleanUp())
        {
            InspectPageInRow();
        }
    }

    private void InspectDownload()
    {
        "Published CSV Url".TaviLabel(120).Edit(ref url);
        if (string.IsNullOrEmpty(url))
            OfferClipboard();
        else
            Icon.Copy.Click().OnChanged(() => tavi.SetCopyPasteBuffer(url));
        tavi.FullWindow.DocumentationClickOpen("GoogleSheet->File->Publish To Web-> Publish... Copy link for .csv document").Nl();
        OfferCleanUp();
        tavi.Nl();
        // A page can be chosen and downloaded only while no request is held. A finished request
        // blocks this too, until it is cleared or read.
        if (request is null)
        {
            "Page:".TaviLabel(40).Select_Index(ref _selectedPage, pages);
            if (TwGeneral.TryGet(pages, _selectedPage) is { } page)
                "Download".TaviLabel().Click(() => StartDownload(page));
        }
        else if ("Clear Request".TaviLabel().Click())
        {
            DropRequest();
        }
        else if (request.IsDone)
        {
            "Download finished".TaviLabel().Write();
        }
        else
        {
            ("Thread state: " + (int)(request.Progress * 100)).TaviLabel().Write();
            "Cancel Trhread".TaviLabel().Click(DropRequest);
        }

        tavi.Nl();
    }

    private void InspectPageInRow()
    {
        // The getter lowers _selectedPage to the last index: with 2 selected and two pages left,
        // it becomes 1. With no pages it becomes -1.
        if (SelectedPage is { } page)
        {
            "Name:".TaviLabel(30).Edit(ref page.pageName);
            "gid=".TaviLabel(25).Edit(ref page.pageIndex);
            return;
        }

        // Reached when _selectedPage is negative. It stays at -1 after the list was empty, even
        // once a page is added, so the page has to be picked here.
        if (pages.Count > 0)
        {
            "Sheet Page".TaviLabel(90).Select_Index(ref _selectedPage, pages);
            return;
        }

        var id = 0;
        // Unlike ||, the single | evaluates both sides, so the button is also drawn when the field
        // reports a change. The button is needed for page 0, because id already starts at 0.
        if ("gid=".TaviLabel(40).Edit(ref id) | Icon.Done.Click("The gid is 0"))
            pages.Add(new() { pageIndex = id });
    }

    private void OfferClipboard()
    {
        if (World.Current.Input.Clipboard.Text is var copied && copied.Contains("spreadsheets", StringComparison.Ordinal))
            "From Clipboard".TaviLabel().Click(() => url = copied);
    }

    /// <summary>
    /// Offers to cut the address after its ending, because the page's parameters are added there. Returns whether there is something to
    /// cut.
    /// </summary>
    private bool OfferCleanUp()
    {
        // Without an address or ending, the position is -1 and nothing is offered, nor if nothing
        // follows the ending. An address that ends in "pub?gid=5" is cut to "pub?", so that
        // StartDownload can append its own gid.
        var at = url?.LastIndexOf(Ending, StringComparison.Ordinal) ?? -1;
        if (at < 11 || at + Ending.Length >= url!.Length)
            return false;
        "Clear Url Ending".TaviLabel().Click(() => url = url[..(at + Ending.Length)]);
        return true;
    }

    /// <summary>
    /// Also ends the wait of a running DownloadingCoro, which then calls its onFinished, because
    /// IsDownloading is false without a request.
    /// </summary>
    private void DropRequest()
    {
        request?.Dispose();
        request = null;
    }

    private void OpenSheet() => TwEngine.OpenBrowser(editUrl ?? "");

    public sealed partial class SheetPage : ITAVI_ListInspect
    {
        public void InspectInList(ref int edited, int index)
        {
            "Name".TaviLabel(40).Edit(ref pageName);
            "#gid=".TaviLabel(40).Edit(ref pageIndex);
        }
    }
}
