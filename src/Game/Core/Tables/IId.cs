namespace Tovlin.Core.Tables;

/// <summary>A record of a table, known by its id.</summary>
public interface IId
{
    string ID { get; set; }
}

/// <summary>A table that is loaded once, at the start.</summary>
public interface IRepository
{
    bool IsLoaded { get; }

    Task Load(string file, IPrototypeFileProvider fileProvider, bool defaultFromResource = true);
}

/// <summary>Reads and writes the texts of tables.</summary>
public interface IPrototypeFileProvider
{
    Task<string?> GetFile(string fileName);

    Task SaveFile(string fileName, string json);
}
