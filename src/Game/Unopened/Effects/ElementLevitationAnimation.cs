using System.Numerics;

namespace Tovlin.Unopened.Effects;

/// <summary>Floats from one point near its place to another, for as long as it is seen.</summary>
public sealed class ElementLevitationAnimation : Behaviour
{
    /// <summary>How far it strays along each axis.</summary>
    public float Radius;

    /// <summary>Seconds for one unit of the way: more is slower.</summary>
    public float Speed;

    private Vector3? _originalPosition;
    private Tween? _tween;

    /// <summary>Only now has its layout given it a place.</summary>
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
        var target = new Vector3(home.X + Stray(), home.Y + Stray(), 0);
        _tween = Placement.MoveLocalTo(target, Vector3.Distance(Placement.LocalPosition, target) * Speed).Calmly();
        if (Radius != 0)
            _tween.OnComplete(Float);
    }

    private float Stray() => Radius * (2 * (float)Chance.Shared.NextDouble() - 1);
}
