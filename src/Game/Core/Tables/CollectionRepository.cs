namespace Tovlin.Core.Tables;

/// <summary>One table in memory: its records in file order, and by their ids.</summary>
public class CollectionRepository<T> : IRepository
    where T : class, IId
{
    /// <summary>The first record of each id. Empty until the table is loaded.</summary>
    public Dictionary<string, T> Data { get; private set; } = [];

    /// <summary>Every record of the file. Empty until the table is loaded.</summary>
    public List<T> List { get; private set; } = [];

    public virtual bool IsLoaded { get; private set; }

    public static async Task<CollectionRepository<T>> Load(string file, IPrototypeFileProvider fileProvider)
    {
        var repository = new CollectionRepository<T>();
        await repository.Load(file, fileProvider, true);
        return repository;
    }

    /// <summary>Reads the records of a table. If a received table can't be parsed, the one that ships with the game is used.</summary>
    public static async Task<List<T>?> LoadList(string file, IPrototypeFileProvider fileProvider)
    {
        var text = await fileProvider.GetFile(file);
        if (text is not null)
        {
            var list = await Parse(file, text);
            if (list is not null || fileProvider is ResourcesPrototypeFileProvider or JsonPrototypeProvider)
                return list;
            Log.Warn($"{file}: the received table is left aside, the built-in one is used");
        }
        else
        {
            Log.Error($"File not found [{file}] in [{fileProvider.GetType().FullName}]. Try to load from resources");
        }

        text = await new ResourcesPrototypeFileProvider().GetFile(file)
            ?? throw new FileNotFoundException($"File not found [{file}] in resources");
        return await Parse(file, text);
    }

    public virtual async Task Load(string file, IPrototypeFileProvider fileProvider, bool defaultFromResource = true)
    {
        var list = await LoadList(file, fileProvider) ?? throw new FormatException($"{file} holds no list of records");
        Data = ToDictinary(list, file);
        List = list;
        IsLoaded = true;
    }

    /// <summary>The record of that id; a missing one is logged and gives null.</summary>
    public T? Get(string id)
    {
        if (Data.TryGetValue(id, out var record))
            return record;
        Log.Error("Element with id " + id + " no exist");
        return null;
    }

    /// <summary>All records that have an id of their own, in file order.</summary>
    public IEnumerable<T> Get() => Data.Values;

    private static async Task<List<T>?> Parse(string file, string text)
    {
        try
        {
            return await Flow.OnWorker(() => TableJson.ReadList<T>(file, text));
        }
        catch (Exception e)
        {
            Log.Error(file + " failed to parse: " + e.Message);
            return null;
        }
    }

    private static Dictionary<string, T> ToDictinary(List<T> list, string file)
    {
        var data = new Dictionary<string, T>(list.Count);
        foreach (var record in list)
        {
            if (string.IsNullOrEmpty(record.ID))
                continue;
            if (!data.TryAdd(record.ID, record))
                Log.Error("Same ID " + record.ID + " already added in " + file);
        }

        return data;
    }
}
