namespace Tovlin.App.Data;

/// <summary>
/// The moments of loading and saving. Handlers run in the order in which they were added, which is the order in which the
/// services were created.
/// </summary>
public sealed class SaveLoadEvents
{
    /// <summary>At every save, on a fresh record that each feature fills with its part.</summary>
    public Action<PersistentData>? BeforeDataSave;

    /// <summary>Once at the start, with the saved life.</summary>
    public Action<PersistentData>? AfterDataLoaded;

    /// <summary>After a death, with the record of the new life.</summary>
    public Action<PersistentData>? LoadAfterDeath;

    /// <summary>Once, when the life is loaded and saving is armed.</summary>
    public Action? BeforeGameStart;

    /// <summary>At the start of the game and of every new life.</summary>
    public Action? OnGameStart;
}
