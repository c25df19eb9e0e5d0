namespace Tovlin.Core.Views;

/// <summary>Keeps as many parts of one kind as it is told, made from its templates in turn.</summary>
public abstract class ListFillerBase<T> : ReactiveHubBehaviour
    where T : Component
{
    public Placement content = null!;
    public List<T> templates = [];

    [NotWired]
    public List<T> instances = [];

    public int Count => instances.Count;

    /// <summary>None when there is no such place.</summary>
    public T? this[int index] => TwGeneral.TryGet(instances, index);

    /// <summary>Grows the list up to this place when it must.</summary>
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

    /// <summary>Forgets an instance; its object is left alone.</summary>
    public void Remove(T instance) => instances.Remove(instance);
}
