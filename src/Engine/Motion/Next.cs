using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Motion;

/// <summary>
/// Starts further tweens on the same object when the tween before has completed: <c>a.MoveX(…).Then().FadeTo(…)</c>. Killing or completing
/// the last tween of such a chain does the same to all before it.
/// </summary>
public readonly struct Next
{
    private readonly Tween previous;

    internal Next(Tween previous) => this.previous = previous;

    private SceneObject Object => previous.Target switch
    {
        Placement placement => placement.Object,
        Component component => component.Object,
        _ => throw new InvalidOperationException("The tween before has no object to go on with."),
    };

    public ValueTween MoveTo(Vector2 to, float seconds, Ease ease = Ease.Default) => Follow(Object.Placement.MoveTo(to, seconds, ease));

    public ValueTween MoveX(float x, float seconds, Ease ease = Ease.Default) => Follow(Object.Placement.MoveX(x, seconds, ease));

    public ValueTween MoveY(float y, float seconds, Ease ease = Ease.Default) => Follow(Object.Placement.MoveY(y, seconds, ease));

    public ValueTween ScaleTo(float to, float seconds, Ease ease = Ease.Default) => Follow(Object.Placement.ScaleTo(to, seconds, ease));

    public ValueTween TurnTo(float degrees, float seconds, Ease ease = Ease.Default) =>
        Follow(Object.Placement.TurnTo(degrees, seconds, ease));

    /// <summary>Fades the graphic or group that the tween before has changed, else the group or the graphic on the same object.</summary>
    public ValueTween FadeTo(float alpha, float seconds = 0.2f, Ease ease = Ease.Default)
    {
        if ((previous.Target as Group ?? (previous.Target is Graphic ? null : Object.Get<Group>())) is { } group)
            return Follow(group.FadeTo(alpha, seconds, ease));
        var graphic = previous.Target as Graphic ?? Object.Get<Graphic>();
        return Follow((graphic ?? throw new InvalidOperationException($"{Object.Name} has nothing to fade.")).FadeTo(alpha, seconds, ease));
    }

    /// <summary>Starts any other tween, also one on another object, when the tween before has completed.</summary>
    public T Do<T>(T tween)
        where T : Tween => Follow(tween);

    private T Follow<T>(T tween)
        where T : Tween
    {
        tween.StartAfter(previous);
        return tween;
    }
}
