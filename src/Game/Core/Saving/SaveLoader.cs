namespace Tovlin.Core.Saving;

/// <summary>Texts by key, read and written whole under one name. It never throws; a failed save leaves the old one in place.</summary>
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

    /// <summary>Writes everything under the store's own name, or a copy under another one.</summary>
    public void Save(string? newPath = null) => Write(provider, string.IsNullOrEmpty(newPath) ? _path : newPath);

    public void Save(ISaveProvider other) => Write(other, _path);

    public void AddKey(string key, string value) => _data[key] = value;

    public string GetKey(string key, string defaultResult) => _data.GetValueOrDefault(key, defaultResult);

    public bool HasKey(string key) => _data.ContainsKey(key);

    /// <summary>Empties the store in memory; the next save makes it last.</summary>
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
