namespace Tovlin.Core.Sprites;

/// <summary>An atlas of pictures that is loaded once for all users of this record.</summary>
public sealed class SpriteAtlasInfo(string path)
{
    public string Path { get; } = path;

    public LoadHandleDisposable<SpriteAtlas>? Handle { get; set; }

    public SpriteAtlas? Atlas => Handle?.Result;
}

/// <summary>Shows pictures from a shared pool and from atlases, or a mark in the place of a missing picture.</summary>
public class SpriteService(IRemoteAssetService assets) : IService
{
    protected readonly IRemoteAssetService _remoteAssetService = assets;

    private readonly RemoteAssetPool<Sprite> _spritePool = new(assets);

    private static Sprite MissingSprite => World.Current.Sprites.Missing;

    /// <summary>
    /// Shows a picture. The image is invisible until the picture that was requested last is loaded. Disposing the result releases this use
    /// of the picture.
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

    /// <summary>Shows a picture that is never released.</summary>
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

    /// <summary>
    /// Begins to load the atlas and returns the load, which the caller keeps. Returns null if the record has a load that wasn't released.
    /// </summary>
    public LoadHandleDisposable<SpriteAtlas>? PreloadAtlas(SpriteAtlasInfo info) =>
        info.Handle is { IsValid: true } ? null : _remoteAssetService.LoadAsync<SpriteAtlas>(info.Path);

    /// <summary>The picture with this name, or else the default one, or else the mark for a missing picture.</summary>
    public Sprite GetSpriteFromAtlas(SpriteAtlas? atlas, string spriteName, string? defaultSpriteName = null)
    {
        if (atlas is null)
            return LogMissing($"{spriteName}: SpriteAtlas is null");
        if (atlas.GetSprite(spriteName) is { } sprite)
            return sprite;
        Log.Error($"No |{spriteName}| sprite in {atlas.Name}");
        if (!defaultSpriteName.IsValid())
            return MissingSprite;
        return atlas.GetSprite(defaultSpriteName) ?? LogMissing($"No default sprite |{defaultSpriteName}| in {atlas.Name}");
    }

    public void SetMissingSprite(Image? image)
    {
        if (image.Exists())
            image.Sprite = MissingSprite;
    }

    public bool IsMissingSprite(Sprite? sprite) => sprite is null || sprite == MissingSprite;

    private static Sprite LogMissing(string error)
    {
        Log.Error(error);
        return MissingSprite;
    }
}
