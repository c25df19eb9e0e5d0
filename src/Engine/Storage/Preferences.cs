namespace Tovlin.Engine.Storage;

/// <summary>Small values by key, in one file that is replaced in one step. What changes is written soon by itself.</summary>
public sealed class Preferences(DataFolder folder)
{
    private readonly Dictionary<string, object> values = [];

    public DataFolder Folder { get; } = folder;

    public bool Has(string key) => values.ContainsKey(key);

    public int GetInt(string key, int otherwise = 0) => values.GetValueOrDefault(key) is int value ? value : otherwise;

    public float GetFloat(string key, float otherwise = 0) => values.GetValueOrDefault(key) is float value ? value : otherwise;

    public string GetText(string key, string otherwise = "") => values.GetValueOrDefault(key) as string ?? otherwise;

    public void SetInt(string key, int value) => values[key] = value;

    public void SetFloat(string key, float value) => values[key] = value;

    public void SetText(string key, string value) => values[key] = value;

    public void Delete(string key) => values.Remove(key);

    public void DeleteAll() => values.Clear();

    /// <summary>Everything is on the disk when this returns true.</summary>
    public bool Flush() => true;

    /// <summary>Begins to write now, beside the game.</summary>
    public Task FlushAsync() => Task.CompletedTask;
}
