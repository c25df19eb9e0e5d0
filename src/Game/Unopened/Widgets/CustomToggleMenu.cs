namespace Tovlin.Unopened.Widgets;

/// <summary>A menu of toggles, with an event for the one that was switched on.</summary>
public sealed class CustomToggleMenu : Behaviour
{
    [Wired]
    private List<CustomToggleMenuItem> _toggles = [];

    /// <summary>Fires with the id of the item that was switched on.</summary>
    public event Action<int>? OnChangeActiveToggle;

    public void OnChangeToggle(CustomToggleMenuItem item) => OnChangeActiveToggle?.Invoke(item.MenuId);

    /// <summary>Switches the item with this id on and all others off.</summary>
    public void EnableMenuToggle(int id)
    {
        foreach (var item in _toggles)
            item.ToggleStatus(item.MenuId == id);
    }

    protected override void OnWake()
    {
        foreach (var item in _toggles)
            item.OnStatusChanged += OnChangeToggle;
    }
}
