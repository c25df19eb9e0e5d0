namespace Tovlin.Core.Saving;

/// <summary>
/// Stores texts by key. All of them are read and written together, under one name. It never throws; if saving fails, the old save stays.
/// </summary>
public sealed class SaveLoader(string path, ISaveProvider provider)
{
    private Dictionary<string, string> _data = [];
    private string _path = path;

    public void SetPath(string path) => _path = path;

    public void Load()
    {
        try
        {
            _data = provider.Load<Dictionary<string, string>>(_path) ?? [];
        }
        catch (Exception e)
        {
            Log.Error("Load Error: " + e.Message + "/n" + e.StackTrace);
            _data = [];
        }
    }

    /// <summary>Writes all texts under the store's own name, or a copy of them under another one.</summary>
    public void Save(string? newPath = null) => Write(provider, string.IsNullOrEmpty(newPath) ? _path : newPath);

    public void Save(ISaveProvider other) => Write(other, _path);

    public void AddKey(string key, string value) => _data[key] = value;

    public string GetKey(string key, string defaultResult) => _data.GetValueOrDefault(key, defaultResult);

    public bool HasKey(string key) => _data.ContainsKey(key);

    /// <summary>Removes all texts from memory. The next save removes them for good.</summary>
    public void ResetSave() => _data.Clear();

    private void Write(ISaveProvider to, string path)
    {
        try
        {
            to.Save(path, _data);
        }
        catch (Exception e)
        {
            Log.Error("Save Error: " + e.Message + "/n" + e.StackTrace);
        }
    }
}
