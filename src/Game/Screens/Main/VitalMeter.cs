namespace Tovlin.Screens.Main;

/// <summary>Shows health or joy: the bar runs to the new value, and the picture beats while the value is low.</summary>
public sealed class VitalMeter
{
    private const float CountTime = 0.8f;
    private const float Low = 30;
    private const float VeryLow = 15;

    private readonly StatContent _content;
    private readonly VitalDynamic _vital;
    private readonly ModifierContainer.Dynamic _modifiers;
    private readonly RunningNumber _value;

    /// <summary>It runs beside the value: a bar that is full stays full while both rise.</summary>
    private readonly RunningNumber _max;
    private readonly Beat _beat;

    public VitalMeter(StatContent content, VitalDynamic vital, ModifierContainer.Dynamic modifiers)
    {
        (_content, _vital, _modifiers) = (content, vital, modifiers);
        _value = new(content, CountTime, _ => Draw());
        _max = new(content, CountTime, _ => Draw());
        _beat = new(content.Icon);
    }

    private bool IsEndless => _modifiers.Have(ModifierType.Elixir);

    public void Show(float value, bool animated)
    {
        _max.Show(_vital.MaxValue, runs: animated);
        _value.Show(value, runs: animated);
        _beat.Set(PaceOf(value));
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

    /// <summary>The lower, the quicker.</summary>
    private static AnimationState PaceOf(float value) => value switch
    {
        < VeryLow => AnimationState.Fast,
        < Low => AnimationState.Normal,
        _ => AnimationState.None,
    };
}
