namespace Tovlin.Unopened.Widgets;

/// <summary>A row of switches that tells which of them was turned on.</summary>
public sealed class CustomToggleMenu : Behaviour
{
    [Wired]
    private List<CustomToggleMenuItem> _toggles = [];

    /// <summary>With the id of the item.</summary>
    public event Action<int>? OnChangeActiveToggle;

    public void OnChangeToggle(CustomToggleMenuItem item) => OnChangeActiveToggle?.Invoke(item.MenuId);

    /// <summary>Turns the item of this id on, and all others off.</summary>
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
