namespace Tovlin.Core.Utils;

public static class SkeletonAnimationExtensions
{
    /// <summary>
    /// Plays this animation alone, and shows its first pose in this very frame. The figure's own <see cref="Figure.Play"/> does neither, so
    /// call this method with its class name.
    /// </summary>
    public static FigureTrack Play(Figure? figure, string animation, bool loop = false, int trackIndex = 0)
    {
        if (figure.OrNull() is not { Data: not null } present)
            return FigureTrack.Nothing;
        present.ClearTracks();
        var track = present.Play(animation, loop, trackIndex);
        present.UpdateNow();
        return track;
    }

    public static void StopTrack(this Figure figure, int trackIndex = 0) => figure.PlayNothing(trackIndex);

    /// <summary>Waits until the track has played to its end, was interrupted or was cleared.</summary>
    public static Task Wait(this FigureTrack track) => Flow.Until(() => track.Over.IsCompleted);
}
