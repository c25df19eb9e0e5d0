namespace Tovlin.Unopened.Effects;

/// <summary>A loading icon: a ring of circles that light up one after another. It fades in when it is enabled.</summary>
public sealed class LoadingIconRotator : Behaviour
{
    /// <summary>How many circles light up per second.</summary>
    public float rotationSpeed = 10;

    public Color frontColor = Color.White;
    public Color backColor = Color.Black;
    public List<Graphic> loadingCircles = [];
    public Graphic? shadow;

    private const float FadeInSpeed = 2;
    private const float FadeOutSpeed = 8;

    /// <summary>The position of the brightest circle in the ring.</summary>
    private float _rotation;
    private float _transparency = 0.1f;
    private bool _isFadingOut;

    public void FadeAway() => _isFadingOut = true;

    public void MakeTransparent()
    {
        TwEngine.TrySetColor_RGBA(loadingCircles, Color.Clear);
        TwEngine.TrySetAlpha(shadow, 0);
        _transparency = 0;
    }

    protected override void OnEnabled()
    {
        _isFadingOut = false;
        MakeTransparent();
    }

    protected override void OnDisabled() => MakeTransparent();

    protected override void OnFrame()
    {
        var count = loadingCircles.Count;
        if (count < 2)
            return;
        var (target, speed) = _isFadingOut ? (0, FadeOutSpeed) : (1, FadeInSpeed);
        if (!LerpUtils.IsLerpingBySpeed(ref _transparency, target, speed, unscaledTime: true) && _transparency <= 0)
            return;

        _rotation = (_rotation + (float)Time.Delta * rotationSpeed) % count;
        for (var i = 0; i < count; i++)
            TwEngine.TrySetColor_RGBA(loadingCircles[i], Color.Lerp(backColor, frontColor, Brightness(i, count)).WithAlpha(_transparency));
        TwEngine.TrySetAlpha(shadow, _transparency);
    }

    private float Brightness(int circle, int count)
    {
        var brightness = 1 - (_rotation - circle + count) % count / count;

        // The circle in front of the brightest one lights up gradually.
        brightness += MathF.Max(0, 1f / count - brightness) * count;
        return brightness * brightness;
    }
}
