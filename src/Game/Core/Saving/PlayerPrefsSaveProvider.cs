using Newtonsoft.Json;

namespace Tovlin.Core.Saving;

/// <summary>Stores an object as JSON text in the preferences. The player's life is stored in this way.</summary>
public sealed class PlayerPrefsSaveProvider : ISaveProvider
{
    public T? Load<T>(string path)
    {
        var text = World.Current.Preferences.GetText(path);
        if (text.Length == 0)
            return default;
        try
        {
            return JsonConvert.DeserializeObject<T>(text);
        }
        catch (Exception)
        {
            Log.Info("save not found");
            return default;
        }
    }

    public void Save<T>(string path, T data)
    {
        var preferences = World.Current.Preferences;
        preferences.SetText(path, JsonConvert.SerializeObject(data));

        // Written in the background, so that no frame waits for it. When the game ends, it waits until this is done.
        preferences.FlushAsync().Forget("saving the game");
    }
}
