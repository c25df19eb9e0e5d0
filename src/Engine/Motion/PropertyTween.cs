using System.Numerics;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Motion;

/// <summary>Changes a property, or some of its parts, of a placement, graphic, group, slider or sound.</summary>
internal sealed class PropertyTween : ValueTween
{
    private readonly Property property;
    private readonly Func<float, Vector4>? path;
    private int parts;
    private Vector4 from;
    private Vector4 to;

    public PropertyTween(object target, IMortal life, Property property, Vector4 to, int parts, float seconds)
        : base(target, life, seconds) => (this.property, this.to, this.parts) = (property, to, parts);

    /// <summary>Creates a tween whose value leaves its present state and returns to it.</summary>
    /// <param name="path">The distance from the present state, by the share of the time.</param>
    public PropertyTween(object target, IMortal life, Property property, Func<float, Vector4> path, int parts, float seconds)
        : this(target, life, property, Vector4.Zero, parts, seconds) => this.path = path;

    /// <summary>The value at the end of this tween.</summary>
    private Vector4 Destination => Returns && Legs % 2 != 1 ? from : to;

    /// <summary>Whether <see cref="to"/> is the final value, not a distance from where the tween begins.</summary>
    private bool IsAbsolute => HasBegun || (path is null && !IsRelative);

    internal bool IsMove => property.Family == Property.Position;

    /// <summary>Returns the anchored position of the target at the end of this move.</summary>
    internal Vector2 FindEnd(Placement target)
    {
        var now = target.AnchoredPosition;
        if (HasBegun || (IsAbsolute && !IsReversed && !Returns))
            property.WriteParts(target, Destination, parts);
        var end = target.AnchoredPosition;
        target.AnchoredPosition = now;
        return end;
    }

    /// <summary>Shifts this move when a layout has moved the target's place from one anchored position to another.</summary>
    internal void Shift(Placement target, Vector2 former, Vector2 place)
    {
        target.AnchoredPosition = former;
        var before = property.Read(target);
        target.AnchoredPosition = place;
        var shift = property.Read(target) - before;
        from += shift;
        if (IsAbsolute)
            to += shift;
    }

    private protected override void OnBegin()
    {
        from = path is null ? property.Read(Target!) : FindRestingValue();
        if (IsRelative || path is not null)
            to += from;
        if (IsReversed)
            (from, to) = (to, from);
        TakeOver();
    }

    private protected override void Apply(float share)
    {
        var free = Root.Legs == Endless ? parts & ~PartsOfLaterTweens() : parts;
        if (free == 0)
            return;
        var value = share == 1 ? to : path is null ? from + (to - from) * share : from + path(share);
        property.WriteParts(Target!, value, free);
    }

    /// <summary>
    /// Finds the value to which a swing returns. If another tween is changing the value, it is that tween's end. Otherwise, quick taps in a
    /// row would add up.
    /// </summary>
    private Vector4 FindRestingValue()
    {
        for (var other = Tweener.FirstOn(Target!); other is not null; other = other.NextOnTarget)
        {
            if (IsRival(other, out var rival) && (rival.parts & parts) == parts && rival.property == property)
                return rival.Destination;
        }

        return property.Read(Target!);
    }

    /// <summary>
    /// Stops earlier tweens from changing the same value, so that they can't pull it back after this one has ended. Endless tweens only
    /// pause while this one runs.
    /// </summary>
    private void TakeOver()
    {
        for (var other = Tweener.FirstOn(Target!); other is not null; other = other.NextOnTarget)
        {
            if (IsRival(other, out var rival) && rival.Rank < Rank && rival.Root.Legs != Endless)
                rival.parts &= ~parts;
        }
    }

    private int PartsOfLaterTweens()
    {
        var taken = 0;
        for (var other = Tweener.FirstOn(Target!); other is not null; other = other.NextOnTarget)
        {
            if (IsRival(other, out var rival) && rival.Rank > Rank)
                taken |= rival.parts;
        }

        return taken;
    }

    /// <summary>
    /// Whether both tweens change the same value. Tweens of one sequence never count as rivals: they take turns, perhaps repeatedly.
    /// </summary>
    private bool IsRival(Tween other, out PropertyTween rival)
    {
        rival = (other as PropertyTween)!;
        return rival is { HasBegun: true } && rival != this && rival.property.Family == property.Family && rival.Root != Root;
    }
}
