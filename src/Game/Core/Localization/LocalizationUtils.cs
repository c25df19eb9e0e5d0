namespace Tovlin.Core.Localization;

/// <summary>Looks up the texts that the player reads.</summary>
public static class LocalizationUtils
{
    public static bool IsInitialized => Own.Repository is { IsLoaded: true };

    private static Source Own => World.Current.Slot<Source>();

    public static void Initialize(LocalizationStaticContainer container) => Own.Repository = container.Repository;

    /// <summary>The text in the player's language, or the key itself if there is none.</summary>
    public static string GetLocalizedString(string? key)
    {
        if (key.IsValid() && Own.Repository is { } repository)
            return repository.GetString(key);
        Log.Error(key.IsValid() ? "_repository is null" : "GetLocalizedString: string is null");
        return "null";
    }

    /// <summary>The text for a key. Anything that isn't a key is returned as it is, and isn't logged as missing.</summary>
    public static string LocalizedOrSame(string words) =>
        Own.Repository?.GetString(words.ToJenkins()) is { Length: > 0 } text ? text : words;

    public static bool HasText(string key) => Own.Repository?.GetString(key.ToJenkins()) is { Length: > 0 };

    private sealed class Source
    {
        public LocalizationStringRepository? Repository { get; set; }
    }
}
