/*
 * Holds the run-time state of saving, which starts out allowed.
 */
namespace Tovlin.App.Data;

public sealed class SaveDynamicContainer
{
    /// <summary>Unused.</summary>
    public string CurrentSaveId = "";
    public bool SaveAllowed = true;
}
