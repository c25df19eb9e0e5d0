namespace Tovlin.Ui.Warnings;

/// <summary>Stands over everything for as long as the life can't be saved.</summary>
public sealed class UnsavedBanner : Component
{
    public Label Message = null!;

    public void Show(bool isUnsaved)
    {
        if (isUnsaved)
            Message.Text = World.Preferences.IsFailing ? Text("ui.save.disk_fails") : Text("ui.save.fails");
        Object.SetActive(isUnsaved);
    }
}
