namespace Tovlin.MiniGames.SubGames;

/// <summary>What a figure does in a fight. Legs, arms and head have a track each, so one can punch while being hit.</summary>
public sealed class Boxer(Figure figure)
{
    private const int Arms = 1;
    private const int Head = 2;

    /// <summary>Seconds from one pose into the next. A punch has no time for more.</summary>
    private const float Snap = 0.04f;

    private int _punches;

    public void Guard() => Change("guard", loop: true);

    /// <summary>With each hand in turn.</summary>
    public void Punch() => PlayOver(Arms, _punches++ % 2 == 0 ? "jab" : "cross");

    public void Flinch() => PlayOver(Head, "flinch");

    /// <summary>Down, and there he sits and sees stars.</summary>
    public void Fall() => Change("fall", loop: false).Completed += () => figure.Play("dazed", loop: true);

    public void Cheer() => Change("triumph", loop: true);

    private FigureTrack Change(string animation, bool loop)
    {
        figure.ClearTracks();
        return figure.Play(animation, loop);
    }

    private void PlayOver(int track, string animation)
    {
        var usual = figure.MixSeconds;
        figure.MixSeconds = Snap;
        figure.Play(animation, track: track).Completed += () => figure.PlayNothing(track, Snap);
        figure.MixSeconds = usual;
    }
}
