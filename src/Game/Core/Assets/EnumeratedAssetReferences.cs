using System.Globalization;

namespace Tovlin.Core.Assets;

/// <summary>A configuration asset with one asset for each member of an enumeration: the member's number is its place in the list.</summary>
public class EnumeratedAssetReferences<TKey, TValue>
    where TKey : struct, Enum
    where TValue : class
{
    public List<EnumeratedReference> references = [];

    public AssetReference? GetReference(TKey key) => EntryOf(key)?.Reference;

    /// <summary>Passes the asset to the callback; null for a member without an entry.</summary>
    public Task GetAssync(TKey key, Action<TValue?>? onExit)
    {
        if (EntryOf(key) is { } entry)
            return entry.GetAsync(onExit);
        try
        {
            onExit?.Invoke(null);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"telling that there is no asset for {key}");
        }

        return Task.CompletedTask;
    }

    /// <summary>Gives every member an entry with its name. The assets of the entries stay.</summary>
    [DeveloperEntry]
    public void RefreshEnumNames()
    {
        foreach (var (place, name) in Enum.GetNames<TKey>().Index())
        {
            if (place == references.Count)
                references.Add(new());
            references[place].Name = name;
        }
    }

    private EnumeratedReference? EntryOf(TKey key) => references.TryGet(Convert.ToInt32(key, CultureInfo.InvariantCulture));
}

public enum ExampleEnumeratedAssets
{
    LoadingScreen,
    MainMenu,
    Shop,
}

/// <summary>Shows how such an asset is declared.</summary>
public sealed class ExempleEnumeratedAssetReferences : EnumeratedAssetReferences<ExampleEnumeratedAssets, ViewTemplate>
{
    public const string FILE_NAME = "Example Enumerated Assets";

    public List<RemoteAsset_Audio> LoadingSongs = [];
    public RemoteAsset_Sprite LoadingScreenGraphic = new();
}
