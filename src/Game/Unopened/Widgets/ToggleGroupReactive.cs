using R3;

namespace Tovlin.Unopened.Widgets;

/// <summary>A group of toggles, of which only one is on. Switching one on switches the others off.</summary>
public class ToggleGroupReactive : GameBehaviour
{
    [Wired]
    private List<ToggleReactiveBase> _toggles = [];

    public IReadOnlyList<ToggleReactiveBase> GetToggles() => _toggles;

    public void AddToggle(ToggleReactiveBase toggle)
    {
        _toggles.Add(toggle);
        Follow(toggle);
    }

    /// <summary>
    /// Removes all toggles from the group. If a removed toggle is switched on later, it still switches off those in the group.
    /// </summary>
    public void Clear() => _toggles.Clear();

    /// <summary>Switches off all other toggles. Doesn't change this one.</summary>
    public virtual void SetCurrent(ToggleReactiveBase toggle)
    {
        foreach (var other in _toggles)
        {
            if (other != toggle)
                other.Change(false);
        }
    }

    protected override void OnWake() => _toggles.ForEach(Follow);

    private void Follow(ToggleReactiveBase toggle) =>
        Collector.Add(toggle.OnValueChanged.Where(isOn => isOn).Subscribe(_ => SetCurrent(toggle)));
}

/// <summary>A tab with a value.</summary>
public abstract class TypedToggle<T> : ToggleReactiveBase
{
    public T Type { get; set; } = default!;
}

/// <summary>A group of tabs, with the value of the open one.</summary>
public abstract class TypedReactiveGroup<T> : ToggleGroupReactive
{
    public ReactiveProperty<T> Current { get; } = new();

    /// <summary>The tabs in the order of the toggles; null for toggles of another type.</summary>
    public IEnumerable<TypedToggle<T>?> Tabs => GetToggles().Select(toggle => toggle as TypedToggle<T>);

    public override void SetCurrent(ToggleReactiveBase toggle)
    {
        base.SetCurrent(toggle);
        if (toggle is TypedToggle<T> tab)
            Current.Value = tab.Type;
    }
}
