namespace Tovlin.DigEvents.Board;

/// <summary>The animated knife that strikes a cell.</summary>
public sealed class DigEventKnifeView : Behaviour
{
    public Placement Blade = null!;

    private Sequence? _stab;

    /// <summary>Plays the animation from its start. Returns its duration in seconds.</summary>
    public float Play()
    {
        _stab?.Kill();
        (Blade.AnchoredPosition, Blade.LocalRotation) = (new(30, 20), new(0, 0, 180));
        _stab = new Sequence()
            .Append(Blade.MoveTo(new(70, 70), 0.14f))
            .Join(Blade.TurnTo(160, 0.14f))
            .Append(Blade.MoveTo(new(24, -6), 0.1f, Ease.InQuad))
            .Join(Blade.TurnTo(190, 0.1f))
            .Wait(0.14)
            .BoundTo(this);
        return (float)_stab.Seconds;
    }
}
