namespace Tovlin.Core.Views;

/// <summary>Keeps as many parts as requested. They are copied from the templates in turn.</summary>
public abstract class ListFillerBase<T> : ReactiveHubBehaviour
    where T : Component
{
    public Placement content = null!;
    public List<T> templates = [];

    [NotWired]
    public List<T> instances = [];

    public int Count => instances.Count;

    /// <summary>The part with this index; null if there is none.</summary>
    public T? this[int index] => TwGeneral.TryGet(instances, index);

    /// <summary>The part with this index. Missing parts are created.</summary>
    public T? GetOrCreate(int index)
    {
        if (index >= Count)
            SetInstancesCount(index + 1);
        return this[index];
    }

    public void SetInstancesCount(int count)
    {
        while (Count > Math.Max(count, 0))
            TwGeneral.RemoveLast(instances).Object.Destroy();
        while (Count < count)
            instances.Add(World.Views.Copy(templates[Count % templates.Count], content.Object));
    }

    /// <summary>Removes a part from the list. Its object stays in the scene.</summary>
    public void Remove(T instance) => instances.Remove(instance);
}
