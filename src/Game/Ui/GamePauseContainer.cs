/*
 * Holds paused systems by name in a set, so one removal undoes repeated adds.
 */
namespace Tovlin.Ui;

/// <summary>The data of pausing.</summary>
[Pending("pausing")]
public sealed class GamePauseContainer
{
    public sealed class Dynamic
    {
        public HashSet<string> PausedSystems = [];
    }
}
