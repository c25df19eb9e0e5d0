namespace Tarnwick.Inspector.Values;

/// <summary>A plain colour behind a block of rows.</summary>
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

    /// <summary>Makes this the background in force until the token is disposed.</summary>
    public IDisposable SetDisposible() =>
        TwGeneral.SetTemporaryValueDisposable(this, next => TaviEditorOnly.nextBgStyle = next, () => TaviEditorOnly.nextBgStyle);
}
