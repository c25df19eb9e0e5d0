namespace Tovlin.Unopened.Widgets;

/// <summary>A button that repeats its action while it is held, at shorter and shorter intervals.</summary>
public sealed class ButtonWithLongTapExample : ButtonStateAndSounds
{
    private const float INITIAL_HOLD_GAP = 0.4f;
    private const float GAP_COEFFICIENT = 0.75f;
    private const float MIN_GAP = 0.01f;

    private float holdGap = INITIAL_HOLD_GAP;

    public Action? LongEvent { get; set; }

    protected override void OnFrame()
    {
        if (!Down)
        {
            holdGap = INITIAL_HOLD_GAP;
            return;
        }

        if (!TryUseHoldTime(holdGap))
            return;
        holdGap = MathF.Max(holdGap * GAP_COEFFICIENT, MIN_GAP);
        LongEvent?.Invoke();
    }
}
