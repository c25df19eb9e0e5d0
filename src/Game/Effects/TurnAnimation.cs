namespace Tovlin.Effects;

/// <summary>Turns an object without end.</summary>
public sealed class TurnAnimation : Behaviour
{
    /// <summary>Degrees per second. A negative value turns clockwise.</summary>
    public float Speed = -720;

    protected override void OnFrame() =>
        Placement.LocalRotation = Placement.LocalRotation with { Z = (Placement.LocalRotation.Z + Speed * (float)Time.Delta) % 360 };
}
