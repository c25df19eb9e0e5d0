using Tovlin.Engine.Storage;

namespace Tovlin.Unopened.Offers;

/// <summary>An image whose picture is only loaded on request.</summary>
public sealed class RemoteImage : Behaviour, IDisposable
{
    [Wired]
    private Image _bg = null!;
    private AssetHandle<Sprite>? _loaded;

    /// <summary>The address of the picture.</summary>
    public string BgImageReference { get; set; } = "";

    public static Task LoadAll(IEnumerable<RemoteImage> images) => Task.WhenAll(images.Select(image => image.Load()));

    public async Task Load()
    {
        if (_bg.Sprite is not null)
            return;
        var load = _loaded ??= World.Assets.Load<Sprite>(BgImageReference);
        try
        {
            _bg.Sprite = await load.Task;
        }
        catch (OperationCanceledException)
        {
            // The card was closed before the picture was loaded.
        }
    }

    public void Dispose()
    {
        _loaded?.Release();
        (_loaded, _bg.Sprite) = (null, null);
    }
}
