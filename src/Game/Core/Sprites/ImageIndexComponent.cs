using Tovlin.Engine.Storage;

namespace Tovlin.Core.Sprites;

/// <summary>Counts the pictures that an image was asked to show, and holds the load of the one that it shows.</summary>
public sealed class ImageIndexComponent : Component
{
    private AssetHandle? _shown;

    /// <summary>A load that began at another count has been overtaken.</summary>
    public uint DataIndex { get; internal set; }

    /// <summary>The colour of an image that is unseen until its picture has come.</summary>
    internal Color? HiddenColor { get; set; }

    /// <summary>Gives back the load that was held before.</summary>
    internal void Hold(AssetHandle? load)
    {
        _shown?.Release();
        _shown = load;
    }

    protected override void OnDetached() => Hold(null);
}
