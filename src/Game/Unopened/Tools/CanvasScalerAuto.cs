namespace Tovlin.Unopened.Tools;

/// <summary>Limits the width of the screens in a wide window. Checks the window only once, at the start.</summary>
public sealed class CanvasScalerAuto : Behaviour
{
    /// <summary>If the window's height divided by its width is less than this, the window counts as wide.</summary>
    [Wired]
    private float _edge = 1.6f;

    /// <summary>The ratio of height to width that the screens are designed for.</summary>
    [Wired]
    private float _fullHdRatio = 1.7777777f;

    private CanvasFit _canvasScaler = null!;

    /// <summary>Components that adapt to the window themselves. Not used here.</summary>
    public List<Component> Fitters = [];

    /// <summary>Canvases that cover the whole window. In a wide window they get empty margins.</summary>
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
