namespace Tovlin.Ui.Warnings;

/// <summary>A banner over all windows. It is visible while the game can't be saved.</summary>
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
