namespace Tovlin.Screens.Main;

/// <summary>Shows health or joy in the top bar. The bar moves to a new value, and the picture pulses while the value is low.</summary>
public sealed class VitalMeter
{
    private const float CountTime = 0.8f;
    private const float Low = 30;
    private const float VeryLow = 15;

    private readonly StatContent _content;
    private readonly VitalDynamic _vital;
    private readonly ModifierContainer.Dynamic _modifiers;
    private readonly RunningNumber _value;

    /// <summary>The largest value. It moves together with the value, so that a full bar stays full while both rise.</summary>
    private readonly RunningNumber _max;
    private readonly Beat _beat;

    public VitalMeter(StatContent content, VitalDynamic vital, ModifierContainer.Dynamic modifiers)
    {
        (_content, _vital, _modifiers) = (content, vital, modifiers);
        _value = new(content, CountTime, _ => Draw());
        _max = new(content, CountTime, _ => Draw());
        _beat = new(content.Icon);
    }

    /// <summary>Below this value, the hero loses something each month. Zero if there is no such limit.</summary>
    public int Limit
    {
        get;
        set
        {
            field = value;
            Draw();
        }
    }

    private bool IsEndless => _modifiers.Have(ModifierType.Elixir);

    public void Show(float value, bool animated)
    {
        _max.Show(_vital.MaxValue, runs: animated);
        _value.Show(value, runs: animated);
        _beat.AnimateStat(PaceOf(value));
    }

    /// <summary>Shows the change per month. A loss that rounds to nothing reads "+0.0", as no change does.</summary>
    public void ShowRate(float rate)
    {
        var change = $"{rate:+0.0;-0.0;+0.0}";
        _content.RateValue.Text = change + Text("id_month_name_top_bar");
        _content.RateValue.Color = change[0] == '-' ? _content.Negative : _content.Positive;
    }

    /// <summary>Shows what a low value costs each month. An empty text hides the sign.</summary>
    public void ShowPrice(string price)
    {
        _content.Price.Text = price;
        _content.PriceTag.SetActive(price.Length > 0);
    }

    private void Draw()
    {
        MarkLimit();
        var text = IsEndless ? "∞" : CurrencyUtils.Display(_value.Shown);
        _content.Slider.Set(_max.Shown > 0 ? (float)(_value.Shown / _max.Shown) : 0, text);
    }

    private void MarkLimit()
    {
        var (notch, bar) = (_content.Notch, _content.Slider.FillImage);
        var isNeeded = Limit > 0 && _max.Shown > 0 && !IsEndless;
        notch.Object.SetActive(isNeeded);
        if (!isNeeded)
            return;
        var place = (float)((Limit / _max.Shown) - bar.Min) / (bar.Max - bar.Min);
        (notch.AnchorMin, notch.AnchorMax) = (notch.AnchorMin with { X = place }, notch.AnchorMax with { X = place });
    }

    /// <summary>How fast the picture pulses: the lower the value, the faster.</summary>
    private static AnimationState PaceOf(float value) => value switch
    {
        < VeryLow => AnimationState.Fast,
        < Low => AnimationState.Normal,
        _ => AnimationState.None,
    };
}
