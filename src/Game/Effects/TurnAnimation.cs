namespace Tovlin.Effects;

/// <summary>Lets a thing turn without end.</summary>
public sealed class TurnAnimation : Behaviour
{
    /// <summary>Degrees in a second; less than nothing turns like a clock.</summary>
    public float Speed = -720;

    protected override void OnFrame() =>
        Placement.LocalRotation = Placement.LocalRotation with { Z = (Placement.LocalRotation.Z + Speed * (float)Time.Delta) % 360 };
}
