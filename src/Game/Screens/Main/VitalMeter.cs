namespace Tovlin.Screens.Main;

/// <summary>How the picture of health or joy beats.</summary>
public enum AnimationState
{
    None = 0,
    Normal = 1,
    Fast = 2,
}

/// <summary>Shows health or joy: the bar runs to the new value, and the picture beats while the value is low.</summary>
public sealed class VitalMeter(StatContent content, VitalDynamic vital, ModifierContainer.Dynamic modifiers)
{
    private const float CountTime = 0.8f;
    private const float Low = 30;
    private const float VeryLow = 15;
    private const float BeatScale = 1.1f;

    private float _previous;
    private AnimationState _state;
    private Tween? _animator;
    private Tween? _beat;

    private bool IsEndless => modifiers.Have(ModifierType.Elixir);

    public void Show(float value, bool animated)
    {
        _animator?.Kill();
        if (animated)
            _animator = Tween.Value(_previous, value, CountTime, Draw).BoundTo(content).Calmly();
        else
            Draw(value);
        _previous = value;
        Beat(value);
    }

    /// <summary>What a month changes.</summary>
    public void ShowRate(float rate)
    {
        var month = Text("id_month_name_top_bar");
        content.RateValue.Text = $"{(rate >= 0 ? "+" : "")}{rate:0.0}{month}";
        content.RateValue.Color = rate >= 0 ? content.Positive : content.Negative;
    }

    private void Draw(float value)
    {
        var text = IsEndless ? "∞" : CurrencyUtils.Display(value);
        content.Slider.Set(vital.MaxValue > 0 ? value / vital.MaxValue : 0, text);
    }

    /// <summary>The lower, the quicker. At the same pace it goes on unchanged.</summary>
    private void Beat(float value)
    {
        var state = value switch
        {
            < VeryLow => AnimationState.Fast,
            < Low => AnimationState.Normal,
            _ => AnimationState.None,
        };
        if (state == _state)
            return;
        _state = state;
        var time = TopBarView.AnimationDurationBuState(state);
        _beat?.Kill();
        content.Icon.Placement.LocalScale = System.Numerics.Vector3.One;
        _beat = time > 0 ? content.Icon.Placement.ScaleTo(BeatScale, time).ThereAndBack(Tween.Endless).Calmly() : null;
    }
}
