using System.Numerics;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Motion;

/// <summary>Moves a property of a placement, a graphic or a group, or some parts of it.</summary>
internal sealed class PropertyTween : ValueTween
{
    private readonly Property property;
    private readonly Func<float, Vector4>? path;
    private int parts;
    private Vector4 from;
    private Vector4 to;

    public PropertyTween(object target, IMortal life, Property property, Vector4 to, int parts, float seconds)
        : base(target, life, seconds) => (this.property, this.to, this.parts) = (property, to, parts);

    /// <summary>A value that leaves its place and comes home.</summary>
    /// <param name="path">How far it is away, by the share of the time.</param>
    public PropertyTween(object target, IMortal life, Property property, Func<float, Vector4> path, int parts, float seconds)
        : this(target, life, property, Vector4.Zero, parts, seconds) => this.path = path;

    /// <summary>Where the value will be when this tween is over.</summary>
    private Vector4 Destination => Returns && Legs % 2 != 1 ? from : to;

    /// <summary>The value that was given is one itself, and not counted from where the motion begins.</summary>
    private bool IsAbsolute => HasBegun || (path is null && !IsRelative);

    internal bool IsMove => property.Family == Property.Position;

    /// <summary>The anchored position at which the target of this move will rest.</summary>
    internal Vector2 FindEnd(Placement target)
    {
        var now = target.AnchoredPosition;
        if (HasBegun || (IsAbsolute && !IsReversed && !Returns))
            property.WriteParts(target, Destination, parts);
        var end = target.AnchoredPosition;
        target.AnchoredPosition = now;
        return end;
    }

    /// <summary>Leads from one anchored position to another one as it led from and to others before.</summary>
    internal void Shift(Placement target, Vector2 former, Vector2 place)
    {
        target.AnchoredPosition = former;
        var before = property.Read(target);
        target.AnchoredPosition = place;
        var way = property.Read(target) - before;
        from += way;
        if (IsAbsolute)
            to += way;
    }

    private protected override void OnBegin()
    {
        from = path is null ? property.Read(Target!) : FindHome();
        if (IsRelative || path is not null)
            to += from;
        if (IsReversed)
            (from, to) = (to, from);
        TakeOver();
    }

    private protected override void Apply(float share)
    {
        var free = Root.Legs == Endless ? parts & ~PartsInOtherHands() : parts;
        if (free == 0)
            return;
        var value = share == 1 ? to : path is null ? from + (to - from) * share : from + path(share);
        property.WriteParts(Target!, value, free);
    }

    /// <summary>Where a swing comes home to. In the middle of another motion that is its end, or taps in a row would add up.</summary>
    private Vector4 FindHome()
    {
        for (var other = Tweener.FirstOn(Target!); other is not null; other = other.NextOnTarget)
        {
            if (IsRival(other, out var rival) && (rival.parts & parts) == parts && rival.property == property)
                return rival.Destination;
        }

        return property.Read(Target!);
    }

    /// <summary>
    /// Earlier tweens of the same value run on without touching it again, so that they can't pull it back when this one is
    /// over. Endless ones only fall silent for as long.
    /// </summary>
    private void TakeOver()
    {
        for (var other = Tweener.FirstOn(Target!); other is not null; other = other.NextOnTarget)
        {
            if (IsRival(other, out var rival) && rival.Rank < Rank && rival.Root.Legs != Endless)
                rival.parts &= ~parts;
        }
    }

    private int PartsInOtherHands()
    {
        var taken = 0;
        for (var other = Tweener.FirstOn(Target!); other is not null; other = other.NextOnTarget)
        {
            if (IsRival(other, out var rival) && rival.Rank > Rank)
                taken |= rival.parts;
        }

        return taken;
    }

    /// <summary>Parts of one sequence are no rivals: they take turns, maybe again and again.</summary>
    private bool IsRival(Tween other, out PropertyTween rival)
    {
        rival = (other as PropertyTween)!;
        return rival is { HasBegun: true } && rival != this && rival.property.Family == property.Family && rival.Root != Root;
    }
}
