using Tovlin.Engine.Storage;

namespace Tovlin.Core.Sprites;

/// <summary>
/// Shows pictures in images by their keys. Images are used again and again, so only the picture that was requested last is shown, in
/// whatever order the loads end. A picture that no image shows is released. Callers needn't dispose the loads that are returned.
/// </summary>
public sealed class TovlinSpriteService(Context context, IRemoteAssetService assets) : SpriteService(assets)
{
    private const string DefaultHome = "house_stat_modifier_0";
    private const string CatAsGuest = "action_event_cat";
    private const string DefaultClothes = "clothes_stat_modifier_0";

    private static readonly Task<IDisposable?> Nothing = Task.FromResult<IDisposable?>(null);

    private readonly Context _context = context;

    public UIResources? UIResources =>
        field ??= World.Current.Registry.Find<UIResourceReference>(includeInactive: true)?.UIResourcesReference;

    /// <summary>
    /// Loads a picture and shows it. Ends with the load. If that fails, as it does without a key, the image stays as it is and the log
    /// reports it.
    /// </summary>
    public Task<IDisposable?> AssignAddressableSprite(string? key, Image? image)
    {
        if (!image.Exists())
            return Nothing;
        var counter = image.Object.GetOrAdd<ImageIndexComponent>();
        var index = ++counter.DataIndex;
        return GetAddressableSprite(key ?? "", Show);

        void Show(AssetHandle<Sprite> load)
        {
            if (load.Exception is { } failure)
                Log.Error($"Failed to load: {failure.Message} | {key}");
            if (load.Result is null || counter.DataIndex != index || !image.Exists())
            {
                load.Release();
                return;
            }

            image.Sprite = load.Result;
            counter.Hold(load);
        }
    }

    /// <summary>Loads a picture. Returns the load, or null if it has failed.</summary>
    public async Task<IDisposable?> GetAddressableSprite(string path, Action<AssetHandle<Sprite>>? onDone)
    {
        try
        {
            var load = _remoteAssetService.LoadAsync(InYears(PictureKeys.AddressOf(path)), onDone);
            await load.Task;
            return load;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            Log.Error($"Loading {path} failed");
            return null;
        }
    }

    /// <summary>
    /// The picture that fits the hero's age, if there is one: persons who grow old with him have more pictures for later years.
    /// </summary>
    public string InYears(string address)
    {
        var kind = address.IndexOf('.', address.LastIndexOf('/') + 1);
        return PlayerUtils.GetLaterLooks(_context.DynamicData.PlayerInfo.Age)
            .Select(look => address.Insert(kind < 0 ? address.Length : kind, $".{look}"))
            .FirstOrDefault(World.Current.Sprites.Has) ?? address;
    }

    public new Task<IDisposable?> SetSprite(Image? image, string? id) => AssignAddressableSprite(id, image);

    public Task<IDisposable?> SetEventCharacterSprite(Image? image, string eventId) => AssignAddressableSprite(eventId, image);

    /// <summary>Shows the guest of a story. A guest with bad news doesn't smile, if there is such a picture.</summary>
    public Task<IDisposable?> SetEventCharacterSprite(Image? image, string eventId, bool isSerious)
    {
        var serious = $"{eventId}.no_smile";
        return SetEventCharacterSprite(image, isSerious && World.Current.Sprites.Has(PictureKeys.AddressOf(serious)) ? serious : eventId);
    }

    public Task<IDisposable?> SetBoosterPackSprite(Image? image, string key) => AssignAddressableSprite(key, image);

    public Task<IDisposable?> SetIapIconSprite(Image? image, string id) => AssignAddressableSprite(id, image);

    public Task<IDisposable?> SetSprite(Image? image, IRewardInfo? rewardInfo) => AssignAddressableSprite(rewardInfo?.Icon, image);

    public Task<IDisposable?> SetSprite(Image? image, SimpleRewardPrototype rewardPrototype) =>
        SetSprite(image, _context.Api.Reward.CreateReward(rewardPrototype)?.Info);

    /// <summary>Shows what the hero has of this type now.</summary>
    public Task<IDisposable?> SetSprite(Image? image, PropertyType type) =>
        _context.Services.TypedPrototypeProvider.GetCurrentPrototype(type) is { } current
            ? AssignAddressableSprite(current.Key, image)
            : Nothing;

    public Task<IDisposable?> SetSprite(Image? image, BaseElementPrototype? prototype)
    {
        if (prototype is not null)
            return AssignAddressableSprite(prototype.Key, image);
        Log.Error("TypedElementPrototype is null");
        SetMissingSprite(image);
        return Nothing;
    }

    /// <summary>Shows the picture to which a configuration refers. Loads it only if that hasn't begun yet.</summary>
    public async Task SetSprite(Image image, AssetReference spriteReference)
    {
        var load = spriteReference.OperationHandle is { IsValid: true } begun ? begun : spriteReference.LoadAssetAsync<Sprite>();
        var before = image.Sprite;
        image.Sprite = (Sprite)await load.Task;
        if (before != image.Sprite)
            _remoteAssetService.Release(before);
    }

    public Task<IDisposable?> SetHomeOnMainScreen(Image? image, string? key) =>
        AssignAddressableSprite(OrElse(key, DefaultHome) + ".main_screen", image);

    /// <summary>
    /// Shows the home behind a guest. The cat is painted into every home, so another picture is needed if the cat is the guest or has moved
    /// out.
    /// </summary>
    public Task<IDisposable?> SetHomeBehindGuest(Image? image, string? key, string? guest)
    {
        var withoutCat = PictureKeys.AddressOf(OrElse(key, DefaultHome) + ".main_screen") + ".no_cat";
        return (guest == CatAsGuest || _context.Services.Story.Pledges.HasMovedOut(CatAsGuest)) && World.Current.Sprites.Has(withoutCat)
            ? AssignAddressableSprite(withoutCat, image)
            : SetHomeOnMainScreen(image, key);
    }

    /// <summary>
    /// Shows the home in a story. Where the guest would hide the cat except for its ears, the home has a picture of its own.
    /// </summary>
    public Task<IDisposable?> SetHomeInStory(Image? image, string? key, string? guest)
    {
        var inStory = key + ".story";
        return World.Current.Sprites.Has(PictureKeys.AddressOf(inStory))
            ? AssignAddressableSprite(inStory, image)
            : SetHomeBehindGuest(image, key, guest);
    }

    public Task<IDisposable?> SetClothesOnMainScreen(Image? image, string? key) =>
        AssignAddressableSprite(OrElse(key, DefaultClothes), image);

    public Task<IDisposable?> SetRelationsOnMainScreen(Image? image, string? key) => AssignAddressableSprite(key, image);

    /// <summary>
    /// Shows the vehicle beside the hero, with a picture of its own for the main screen or else that of the market. Each vehicle is as wide
    /// as its place and stands on the floor; a helicopter is taller than a car.
    /// </summary>
    public async Task<IDisposable?> SetTransportOnMainScreen(Image? image, string? key)
    {
        var onStage = key + ".main_screen";
        var load = await AssignAddressableSprite(World.Current.Sprites.Has(PictureKeys.AddressOf(onStage)) ? onStage : key, image);
        if (image is { Sprite.Size: { X: > 0 } size })
            image.Placement.SizeDelta = new(image.Placement.Width, image.Placement.Width * size.Y / size.X);
        return load;
    }

    /// <summary>The icon for a type of belonging.</summary>
    public Sprite? GetCategorySprite(PropertyType type) =>
        _context.StaticData.Sprites.PropertyTypeIcons?.GetSprite(type.ToString().ToLowerInvariant());

    public void SetCategorySprite(Image? image, PropertyType type)
    {
        if (image.Exists())
            image.Sprite = GetCategorySprite(type);
    }

    /// <summary>Removes the picture from the image, even if it is still loading.</summary>
    public void Release(Image? image)
    {
        if (!image.Exists())
            return;
        image.Sprite = null;
        if (image.Get<ImageIndexComponent>() is not { } counter)
            return;
        counter.DataIndex++;
        counter.Hold(null);
    }

    private static string OrElse(string? key, string otherwise) => string.IsNullOrEmpty(key) ? otherwise : key;
}
