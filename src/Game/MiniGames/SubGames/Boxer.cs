namespace Tovlin.MiniGames.SubGames;

/// <summary>
/// Plays the movements of a figure in a fight. Legs, arms and head are separate tracks, so that the figure can punch while it is hit.
/// </summary>
public sealed class Boxer(Figure figure)
{
    private const int Arms = 1;
    private const int Head = 2;

    /// <summary>Seconds that a change of pose takes; punches need a short one.</summary>
    private const float PoseChangeTime = 0.04f;

    private int _punches;

    public void Guard() => Change("guard", loop: true);

    /// <summary>Punches with the left and the right hand in turn.</summary>
    public void Punch() => PlayOver(Arms, _punches++ % 2 == 0 ? "jab" : "cross");

    public void Flinch() => PlayOver(Head, "flinch");

    /// <summary>Falls down and stays there, dazed.</summary>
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
        figure.MixSeconds = PoseChangeTime;
        figure.Play(animation, track: track).Completed += () => figure.PlayNothing(track, PoseChangeTime);
        figure.MixSeconds = usual;
    }
}
