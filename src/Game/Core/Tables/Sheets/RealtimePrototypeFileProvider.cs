namespace Tovlin.Core.Tables.Sheets;

/// <summary>For balancing: provides the tables that were last imported from a spreadsheet.</summary>
public sealed class RealtimePrototypeFileProvider : IPrototypeFileProvider
{
    public Task<string?> GetFile(string fileName) => DownloaderFromGoogle.JsonData.TryGetValue(fileName, out var json)
        ? Task.FromResult<string?>(json)
        : Task.FromException<string?>(new FileNotFoundException("file not present " + fileName));

    public Task SaveFile(string fileName, string json)
    {
        DownloaderFromGoogle.JsonData[fileName] = json;
        return Task.CompletedTask;
    }
}
