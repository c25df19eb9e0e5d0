namespace Tovlin.Device.Sounds;

/// <summary>Chooses the piece of a list that is played next.</summary>
public interface INextClipProvider
{
    /// <param name="currentIndex">-1 before the first.</param>
    /// <param name="tracks">At least one.</param>
    int GetNextIndex(int currentIndex, IReadOnlyList<Track> tracks);
}

/// <summary>One after the other, and again from the first.</summary>
public sealed class NextInListClipProvider : INextClipProvider
{
    public int GetNextIndex(int currentIndex, IReadOnlyList<Track> tracks) => currentIndex + 1 < tracks.Count ? currentIndex + 1 : 0;
}

/// <summary>Any of them, maybe the same again.</summary>
public sealed class RandomClipProvider : INextClipProvider
{
    public int GetNextIndex(int currentIndex, IReadOnlyList<Track> tracks) => Chance.Shared.Next(tracks.Count);
}
