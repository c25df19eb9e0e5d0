namespace Tovlin.Screens.Main;

/// <summary>How the picture of health or joy beats.</summary>
public enum AnimationState
{
    None = 0,
    Normal = 1,
    Fast = 2,
}

/// <summary>Shows health or joy: the bar runs to the new value, and the picture beats while the value is low.</summary>
public sealed class VitalMeter
{
    private const float CountTime = 0.8f;
    private const float Low = 30;
    private const float VeryLow = 15;
    private const float BeatScale = 1.1f;

    private readonly StatContent _content;
    private readonly VitalDynamic _vital;
    private readonly ModifierContainer.Dynamic _modifiers;
    private readonly RunningNumber _value;

    /// <summary>It runs beside the value: a bar that is full stays full while both rise.</summary>
    private readonly RunningNumber _max;
    private AnimationState _state;
    private Tween? _beat;

    public VitalMeter(StatContent content, VitalDynamic vital, ModifierContainer.Dynamic modifiers)
    {
        (_content, _vital, _modifiers) = (content, vital, modifiers);
        _value = new(content, CountTime, _ => Draw());
        _max = new(content, CountTime, _ => Draw());
    }

    private bool IsEndless => _modifiers.Have(ModifierType.Elixir);

    public void Show(float value, bool animated)
    {
        _max.Show(_vital.MaxValue, runs: animated);
        _value.Show(value, runs: animated);
        Beat(value);
    }

    /// <summary>What a month changes.</summary>
    public void ShowRate(float rate)
    {
        var month = Text("id_month_name_top_bar");
        _content.RateValue.Text = $"{(rate >= 0 ? "+" : "")}{rate:0.0}{month}";
        _content.RateValue.Color = rate >= 0 ? _content.Positive : _content.Negative;
    }

    private void Draw()
    {
        var text = IsEndless ? "∞" : CurrencyUtils.Display(_value.Shown);
        _content.Slider.Set(_max.Shown > 0 ? (float)(_value.Shown / _max.Shown) : 0, text);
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
        _content.Icon.Placement.LocalScale = System.Numerics.Vector3.One;
        _beat = time > 0 ? _content.Icon.Placement.ScaleTo(BeatScale, time).ThereAndBack(Tween.Endless).Calmly() : null;
    }
}
