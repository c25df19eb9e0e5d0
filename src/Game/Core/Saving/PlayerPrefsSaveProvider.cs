using Newtonsoft.Json;

namespace Tovlin.Core.Saving;

/// <summary>Keeps an object as JSON text in the preferences. The life of the player lies here.</summary>
public sealed class PlayerPrefsSaveProvider : ISaveProvider
{
    public T? Load<T>(string path)
    {
        var preferences = World.Current.Preferences;
        var text = preferences.GetText(path);
        if (text.Length == 0)
            return default;
        try
        {
            return JsonConvert.DeserializeObject<T>(text);
        }
        catch (JsonException e)
        {
            // The next save will write over this entry, so what stands there is put where it can be found again.
            var aside = $"{path}.unreadable.{Time.LocalNow:yyyyMMdd-HHmmss}";
            preferences.SetText(aside, text);
            Log.Info("save not found");
            Log.Error($"The entry \"{path}\" can't be read ({e.Message}); it is kept as \"{aside}\"");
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
