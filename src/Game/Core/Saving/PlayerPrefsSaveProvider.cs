using Newtonsoft.Json;

namespace Tovlin.Core.Saving;

/// <summary>Keeps an object as JSON text in the preferences. The life of the player lies here.</summary>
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

        // Beside the game, so that saving never costs a frame; whoever leaves waits until it is done.
        preferences.FlushAsync().Forget("saving the game");
    }
}
