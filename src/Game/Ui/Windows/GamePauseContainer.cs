namespace Tovlin.Ui.Windows;

/// <summary>Which parts of the game are paused.</summary>
public sealed class GamePauseContainer
{
    /// <summary>Holds the names of the paused parts. It doesn't count: one resume is enough after several pauses.</summary>
    public sealed class Dynamic
    {
        public readonly HashSet<string> PausedSystems = [];

        public bool IsSystemPaused(string system) => PausedSystems.Contains(system);

        public void PauseSystem(string system) => PausedSystems.Add(system);

        public void ResumeSystem(string system) => PausedSystems.Remove(system);

        public void ClearAllPauses() => PausedSystems.Clear();
    }
}
