namespace Tovlin.Device.Sounds;

/// <summary>Chooses the piece of a list that is played next.</summary>
public interface INextClipProvider
{
    /// <param name="currentIndex">The index of the last piece; -1 before the first.</param>
    /// <param name="tracks">The pieces, at least one.</param>
    int GetNextIndex(int currentIndex, IReadOnlyList<Track> tracks);
}

/// <summary>Chooses the pieces in their order, and begins again after the last.</summary>
public sealed class NextInListClipProvider : INextClipProvider
{
    public int GetNextIndex(int currentIndex, IReadOnlyList<Track> tracks) => currentIndex + 1 < tracks.Count ? currentIndex + 1 : 0;
}

/// <summary>Chooses any piece at random, maybe the same again.</summary>
public sealed class RandomClipProvider : INextClipProvider
{
    public int GetNextIndex(int currentIndex, IReadOnlyList<Track> tracks) => Chance.Shared.Next(tracks.Count);
}
