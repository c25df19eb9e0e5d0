using Tovlin.Engine.Storage;

namespace Tovlin.Core.Sprites;

/// <summary>
/// Puts pictures into images by their keys. Images are used again and again, so whatever order the loads end in, the one asked
/// for last is shown, and a picture that nobody shows any more is given back.
/// </summary>
public sealed class TovlinSpriteService(Context context, RemoteAssetService assets)
{
    private const string DefaultHome = "house_stat_modifier_0";
    private const string DefaultClothes = "clothes_stat_modifier_0";

    private readonly Context _context = context;

    /// <summary>Ends when the picture is there, or was overtaken by another one.</summary>
    public Task AssignAddressableSprite(string? key, Image? image)
    {
        if (!image.Exists())
            return Task.CompletedTask;
        var slot = image.Object.GetOrAdd<ImageIndexComponent>();
        if (!string.IsNullOrEmpty(key))
            return slot.Show(image, assets.Load<Sprite>(PictureKeys.AddressOf(key)));
        slot.Clear(image);
        return Task.CompletedTask;
    }

    public Task SetSprite(Image? image, string? id) => AssignAddressableSprite(id, image);

    public Task SetEventCharacterSprite(Image? image, string eventId) => AssignAddressableSprite(eventId, image);

    public Task SetIapIconSprite(Image? image, string id) => AssignAddressableSprite(id, image);

    /// <summary>What the character has of that kind now.</summary>
    public Task SetSprite(Image? image, PropertyType type) =>
        _context.Services.TypedPrototypeProvider.GetCurrentPrototype(type) is { } current
            ? AssignAddressableSprite(current.Key, image)
            : Task.CompletedTask;

    public Task SetSprite(Image? image, BaseElementPrototype? prototype)
    {
        if (prototype is not null)
            return AssignAddressableSprite(prototype.Key, image);
        Log.Error("TypedElementPrototype is null");
        if (image.Exists())
            image.Sprite = World.Current.Sprites.Missing;
        return Task.CompletedTask;
    }

    public Task SetHomeOnMainScreen(Image? image, string? key) =>
        AssignAddressableSprite(OrElse(key, DefaultHome) + ".main_screen", image);

    public Task SetClothesOnMainScreen(Image? image, string? key) => AssignAddressableSprite(OrElse(key, DefaultClothes), image);

    public Task SetRelationsOnMainScreen(Image? image, string? key) => AssignAddressableSprite(key, image);

    /// <summary>What stands beside the character may have a picture of its own; else it looks as in the market.</summary>
    public Task SetTransportOnMainScreen(Image? image, string? key)
    {
        var onStage = key + ".main_screen";
        return AssignAddressableSprite(World.Current.Sprites.Has(PictureKeys.AddressOf(onStage)) ? onStage : key, image);
    }

    /// <summary>The small picture that stands for a whole kind of things.</summary>
    public Sprite? GetCategorySprite(PropertyType type) =>
        _context.StaticData.Sprites.PropertyTypeIcons?.Sprites.GetValueOrDefault(type.ToString().ToLowerInvariant()) is { } address
            ? World.Current.Sprites.Find(address)
            : null;

    public void SetCategorySprite(Image? image, PropertyType type)
    {
        if (image.Exists())
            image.Sprite = GetCategorySprite(type);
    }

    public void Release(Image? image)
    {
        if (image.Exists())
            image.Object.GetOrAdd<ImageIndexComponent>().Clear(image);
    }

    private static string OrElse(string? key, string otherwise) => string.IsNullOrEmpty(key) ? otherwise : key;
}

/// <summary>Remembers which load an image waits for, and which one it shows.</summary>
public sealed class ImageIndexComponent : Behaviour
{
    private AssetHandle<Sprite>? _wanted;
    private AssetHandle<Sprite>? _shown;

    internal async Task Show(Image image, AssetHandle<Sprite> load)
    {
        _wanted?.Release();
        _wanted = load;
        try
        {
            var sprite = await load.Task;
            if (load != _wanted || !image.Exists())
                return;
            image.Sprite = sprite;
            _shown?.Release();
            (_shown, _wanted) = (load, null);
        }
        catch (OperationCanceledException)
        {
            // Overtaken by a newer picture for this image.
        }
        catch (Exception e)
        {
            Log.Error($"Failed to load: {e.Message} | {load.Address}");
            if (load != _wanted)
                return;
            _wanted = null;

            // An old picture would say something false; the plain mark says that one is missing.
            if (image.Exists())
                image.Sprite = World.Sprites.Missing;
        }
    }

    internal void Clear(Image image)
    {
        ReleaseAll();
        image.Sprite = null;
    }

    protected override void OnDestroyed() => ReleaseAll();

    private void ReleaseAll()
    {
        _wanted?.Release();
        _shown?.Release();
        (_wanted, _shown) = (null, null);
    }
}
