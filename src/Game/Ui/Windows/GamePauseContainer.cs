namespace Tovlin.Ui.Windows;

/// <summary>Parts of the game that stand still while something else goes on.</summary>
public sealed class GamePauseContainer
{
    /// <summary>A set, not a counter: whoever resumes a part resumes it for all.</summary>
    public sealed class Dynamic
    {
        public readonly HashSet<string> PausedSystems = [];

        public bool IsSystemPaused(string system) => PausedSystems.Contains(system);

        public void PauseSystem(string system) => PausedSystems.Add(system);

        public void ResumeSystem(string system) => PausedSystems.Remove(system);

        public void ClearAllPauses() => PausedSystems.Clear();
    }
}
