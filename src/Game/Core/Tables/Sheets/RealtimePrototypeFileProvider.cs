using Tovlin.Engine.Services;

namespace Tovlin.Core.Tables.Sheets;

/// <summary>A published page of a spreadsheet, and the table that it becomes.</summary>
public sealed record SheetPage(string FileName, string Address);

/// <summary>For balancing: tables fresh from a spreadsheet, kept in memory.</summary>
public sealed class RealtimePrototypeFileProvider : IPrototypeFileProvider
{
    private readonly Dictionary<string, string> _tables = [];

    /// <summary>Fetches the pages, one after the other. The first that fails ends the import and is named; those before it stay.</summary>
    public async Task Import(IEnumerable<SheetPage> pages)
    {
        foreach (var page in pages)
        {
            using var request = World.Current.Web.Get(page.Address);
            await request.Send();
            if (request.Result != WebResult.Success)
                throw new IOException($"{page.FileName}: {page.Address} gave no page ({request.Result}, status {request.Status})");
            _tables[page.FileName] = Convert(page.FileName, request.Text);
            Log.Info($"{page.FileName} was read from {page.Address}");
        }
    }

    public Task<string?> GetFile(string fileName) => _tables.TryGetValue(fileName, out var json)
        ? Task.FromResult<string?>(json)
        : Task.FromException<string?>(new FileNotFoundException("file not present " + fileName));

    public Task SaveFile(string fileName, string json)
    {
        _tables[fileName] = json;
        return Task.CompletedTask;
    }

    private static string Convert(string fileName, string csv)
    {
        try
        {
            return SheetConverter.ToJson(new(csv));
        }
        catch (FormatException e)
        {
            throw new FormatException("IN FILE: " + fileName, e);
        }
    }
}
