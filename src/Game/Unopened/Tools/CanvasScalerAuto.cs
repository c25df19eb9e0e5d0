namespace Tovlin.Unopened.Tools;

/// <summary>Keeps the screens as narrow as on a phone when the window is a wide one. Decides once, at its start.</summary>
public sealed class CanvasScalerAuto : Behaviour
{
    /// <summary>A window whose height is less than this many times its width is wide.</summary>
    [Wired]
    private float _edge = 1.6f;

    /// <summary>Height to width of the shape for which the screens are made.</summary>
    [Wired]
    private float _fullHdRatio = 1.7777777f;

    private CanvasFit _canvasScaler = null!;

    /// <summary>What keeps a shape of its own in the scene. Only listed: they see to themselves.</summary>
    public List<Component> Fitters = [];

    /// <summary>What covers the whole window and gets empty sides in a wide one.</summary>
    public List<Placement> Canvases = [];

    protected override void OnStart()
    {
        _canvasScaler = World.CanvasFit;
        var screen = World.PixelSize;
        var ratio = screen.Y / screen.X;
        if (_edge > ratio)
            LeaveSides(1 - ratio / _fullHdRatio, screen.X);
        else
            FillWidth();
    }

    private void LeaveSides(float share, float screenWidth)
    {
        _canvasScaler.Match = 1 - share;
        var side = share * screenWidth * 0.5f;
        foreach (var canvas in Canvases)
        {
            canvas.OffsetMin = canvas.OffsetMin with { X = side };
            canvas.OffsetMax = canvas.OffsetMax with { X = -side };
            SetMask(canvas, true);
        }
    }

    private void FillWidth()
    {
        foreach (var canvas in Canvases)
            SetMask(canvas, false);
        _canvasScaler.Match = 0;
    }

    private static void SetMask(Placement canvas, bool enabled)
    {
        if (canvas.Object.Get<Mask>() is { } mask)
            mask.Enabled = enabled;
    }
}
