namespace Tarnwick.Inspector.Values;

/// <summary>A background colour for a block of rows.</summary>
public sealed class BackgroundStyle(Color color)
{
    private readonly Color _color = color;
    private readonly GuiStyle style = new();
    private Texture? texture;

    public GuiStyle Get()
    {
        if (texture is null)
            style.Normal = style.Normal with { Background = texture = PixelTexture.Filled(_color) };
        return style;
    }

    /// <summary>Uses this background until the returned token is disposed.</summary>
    public IDisposable SetDisposible() =>
        TwGeneral.SetTemporaryValueDisposable(this, next => TaviEditorOnly.nextBgStyle = next, () => TaviEditorOnly.nextBgStyle);
}
