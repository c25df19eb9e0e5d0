namespace Tovlin.App.Data;

public sealed class SaveDynamicContainer
{
    public string CurrentSaveId = "";
    public bool SaveAllowed = true;
}
