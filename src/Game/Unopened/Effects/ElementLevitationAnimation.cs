using System.Numerics;

namespace Tovlin.Unopened.Effects;

/// <summary>Moves an object slowly between random points near its position while it is visible.</summary>
public sealed class ElementLevitationAnimation : Behaviour
{
    /// <summary>The greatest distance from its position along each axis.</summary>
    public float Radius;

    /// <summary>Seconds for one unit of distance, so a higher value makes the movement slower.</summary>
    public float Speed;

    private Vector3? _originalPosition;
    private Tween? _tween;

    /// <summary>Not earlier, because the layout sets the position before the first frame.</summary>
    protected override void OnStart()
    {
        _originalPosition = Placement.LocalPosition;
        Float();
    }

    protected override void OnEnabled() => Float();

    protected override void OnDisabled() => _tween?.Kill();

    private void Float()
    {
        if (_originalPosition is not { } home)
            return;
        var target = new Vector3(home.X + RandomOffset(), home.Y + RandomOffset(), 0);
        _tween = Placement.MoveLocalTo(target, Vector3.Distance(Placement.LocalPosition, target) * Speed).Calmly();
        if (Radius != 0)
            _tween.OnComplete(Float);
    }

    private float RandomOffset() => Radius * (2 * (float)Chance.Shared.NextDouble() - 1);
}
