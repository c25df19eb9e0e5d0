using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Motion;

/// <summary>A tween of one value, from its present state to a given one.</summary>
public abstract class ValueTween : Tween
{
    private protected ValueTween(object? target, IMortal? life, float seconds)
        : base(target, life) => Seconds = seconds;

    /// <summary>The length of one leg in seconds.</summary>
    public float Seconds { get; }

    internal override double Length => Seconds;

    private protected bool IsRelative { get; private set; }

    private protected bool IsReversed { get; private set; }

    private protected override bool BeginsBeforeDelay => IsReversed;

    /// <summary>Takes the given value as a distance from the start value.</summary>
    public ValueTween Relative()
    {
        IsRelative = true;
        return this;
    }

    /// <summary>Takes the given value as the start, set at once even if there is a delay. The tween ends at the present value.</summary>
    public ValueTween FromThere()
    {
        IsReversed = true;
        return this;
    }

    private protected sealed override void ShowLeg(long leg, double seconds, bool back)
    {
        var share = Length <= 0 ? 1 : (float)(seconds / Length);
        Apply(Pace.At(back ? 1 - share : share));
        if (!IsCalm)
            Tweener.Moved(Life);
    }

    private protected abstract void Apply(float share);
}

/// <summary>A tween that passes its value to a setter and may read the start value from a getter.</summary>
internal sealed class NumberTween<T> : ValueTween
    where T : struct
{
    private readonly Func<T>? read;
    private readonly Action<T> write;
    private readonly Func<T, T, float, T> mix;
    private readonly Func<T, T, T> add;
    private T from;
    private T to;

    public NumberTween(T from, T to, float seconds, Action<T> write, Func<T, T, float, T> mix, Func<T, T, T> add, Func<T>? read = null)
        : base(null, null, seconds)
    {
        (this.from, this.to, this.write, this.mix, this.add, this.read) = (from, to, write, mix, add, read);
    }

    private protected override void OnBegin()
    {
        if (read is not null)
            from = read();
        if (IsRelative)
            to = add(from, to);
        if (IsReversed)
            (from, to) = (to, from);
    }

    private protected override void Apply(float share) => write(share == 1 ? to : mix(from, to, share));
}
