namespace Tovlin.Core.Sprites;

/// <summary>A folder of pictures that is loaded once for all who use this record.</summary>
public sealed class SpriteAtlasInfo(string path)
{
    public string Path { get; } = path;

    public LoadHandleDisposable<SpriteAtlas>? Handle { get; set; }

    public SpriteAtlas? Atlas => Handle?.Result;
}

/// <summary>Pictures out of a shared pool and out of atlases, and the mark for one that is missing.</summary>
public class SpriteService(IRemoteAssetService assets) : IService
{
    protected readonly IRemoteAssetService _remoteAssetService = assets;

    private readonly RemoteAssetPool<Sprite> _spritePool = new(assets);

    private static Sprite MissingSprite => World.Current.Sprites.Missing;

    /// <summary>
    /// The image is unseen until the picture that it was asked for last has come. Disposing the answer gives one use of the picture back.
    /// </summary>
    public async Task<IDisposable?> SetSprite(Image image, string key)
    {
        var (address, counter) = (PictureKeys.AddressOf(key), image.Object.GetOrAdd<ImageIndexComponent>());
        var index = ++counter.DataIndex;
        var color = counter.HiddenColor ??= image.Color;
        image.Color = Color.White.WithAlpha(0);
        try
        {
            var sprite = await _spritePool.Load(address);
            if (image.Exists() && counter.DataIndex == index)
                image.Sprite = sprite;
        }
        finally
        {
            if (counter.DataIndex == index)
                (image.Color, counter.HiddenColor) = (color, null);
        }

        return new DisposableAction(() => _spritePool.Release(address));
    }

    /// <summary>For a picture that is never given back.</summary>
    public void SetAloneSprite(Image image, string key) => SetSprite(image, key).Forget($"showing the picture {key}");

    public Task<IDisposable> SetSprite(Image? image, SpriteAtlasInfo atlasInfo, string key) => LoadSpriteFromAtlas(image, atlasInfo, key);

    /// <returns>The load of the whole atlas.</returns>
    public async Task<IDisposable> LoadSpriteFromAtlas(
        Image? image, SpriteAtlasInfo info, string spriteName, string defaultSprite = "", Action<Sprite>? onResult = null)
    {
        if (!image.Exists())
        {
            onResult?.Invoke(MissingSprite);
            return new EmptyDisposable();
        }

        var load = info.Handle = PreloadAtlas(info) ?? info.Handle!;
        await Task.WhenAny(load.Task);
        var sprite = GetSpriteFromAtlas(load.Result, spriteName, defaultSprite);
        image.Sprite = sprite;
        onResult?.Invoke(sprite);
        return load;
    }

    /// <summary>A new load for the caller to keep; none when the record has one that was not given back.</summary>
    public LoadHandleDisposable<SpriteAtlas>? PreloadAtlas(SpriteAtlasInfo info) =>
        info.Handle is { IsValid: true } ? null : _remoteAssetService.LoadAsync<SpriteAtlas>(info.Path);

    /// <summary>That picture, else the default one, else the mark for a missing one.</summary>
    public Sprite GetSpriteFromAtlas(SpriteAtlas? atlas, string spriteName, string? defaultSpriteName = null)
    {
        if (atlas is null)
            return Miss($"{spriteName}: SpriteAtlas is null");
        if (atlas.GetSprite(spriteName) is { } sprite)
            return sprite;
        Log.Error($"No |{spriteName}| sprite in {atlas.Name}");
        if (!defaultSpriteName.IsValid())
            return MissingSprite;
        return atlas.GetSprite(defaultSpriteName) ?? Miss($"No default sprite |{defaultSpriteName}| in {atlas.Name}");
    }

    public void SetMissingSprite(Image? image)
    {
        if (image.Exists())
            image.Sprite = MissingSprite;
    }

    public bool IsMissingSprite(Sprite? sprite) => sprite is null || sprite == MissingSprite;

    private static Sprite Miss(string error)
    {
        Log.Error(error);
        return MissingSprite;
    }
}
