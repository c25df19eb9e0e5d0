using R3;

namespace Tovlin.Unopened.Widgets;

/// <summary>Toggles of which one is on: switching one on switches the others off.</summary>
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

    /// <summary>Forgets its toggles. It still hears them: one that is switched on switches those off that are listed then.</summary>
    public void Clear() => _toggles.Clear();

    /// <summary>Switches all others off; this one stays as it is.</summary>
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

/// <summary>A tab that stands for a value.</summary>
public abstract class TypedToggle<T> : ToggleReactiveBase
{
    public T Type { get; set; } = default!;
}

/// <summary>Tabs of which one is open, and the value of the open one.</summary>
public abstract class TypedReactiveGroup<T> : ToggleGroupReactive
{
    public ReactiveProperty<T> Current { get; } = new();

    /// <summary>In the order of the toggles; none for one of another kind.</summary>
    public IEnumerable<TypedToggle<T>?> Tabs => GetToggles().Select(toggle => toggle as TypedToggle<T>);

    public override void SetCurrent(ToggleReactiveBase toggle)
    {
        base.SetCurrent(toggle);
        if (toggle is TypedToggle<T> tab)
            Current.Value = tab.Type;
    }
}
