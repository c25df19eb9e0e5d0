using Tovlin.Engine.Storage;

namespace Tovlin.Core.Sprites;

/// <summary>Counts the pictures that an image was asked to show, and holds the load of the current one.</summary>
public sealed class ImageIndexComponent : Component
{
    private AssetHandle? _shown;

    /// <summary>The number of requests. If it has changed since a load began, another picture has been requested.</summary>
    public uint DataIndex { get; internal set; }

    /// <summary>The colour of the image while it is invisible because its picture is loading.</summary>
    internal Color? HiddenColor { get; set; }

    /// <summary>Keeps this load, and releases the one that was kept before.</summary>
    internal void Hold(AssetHandle? load)
    {
        _shown?.Release();
        _shown = load;
    }

    protected override void OnDetached() => Hold(null);
}
