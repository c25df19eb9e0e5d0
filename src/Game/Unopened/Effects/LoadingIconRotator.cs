namespace Tovlin.Unopened.Effects;

/// <summary>A ring of circles round which a bright head runs. It fades in whenever it is enabled.</summary>
public sealed class LoadingIconRotator : Behaviour
{
    /// <summary>Circles a second.</summary>
    public float rotationSpeed = 10;

    public Color frontColor = Color.White;
    public Color backColor = Color.Black;
    public List<Graphic> loadingCircles = [];
    public Graphic? shadow;

    private const float FadeInSpeed = 2;
    private const float FadeOutSpeed = 8;

    /// <summary>Where the head is, in circles.</summary>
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
        var fresh = 1 - (_rotation - circle + count) % count / count;

        // The circle just ahead of the head lights up as the head comes near.
        fresh += MathF.Max(0, 1f / count - fresh) * count;
        return fresh * fresh;
    }
}
