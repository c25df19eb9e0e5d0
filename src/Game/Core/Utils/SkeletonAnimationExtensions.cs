namespace Tovlin.Core.Utils;

public static class SkeletonAnimationExtensions
{
    /// <summary>
    /// Ends everything else that the figure does, and shows the first pose in this very frame. The figure's own
    /// <see cref="Figure.Play"/> does neither, so call this one by the name of its class.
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

    /// <summary>Until it has played through, was interrupted or was cleared.</summary>
    public static Task Wait(this FigureTrack track) => Flow.Until(() => track.Over.IsCompleted);
}
