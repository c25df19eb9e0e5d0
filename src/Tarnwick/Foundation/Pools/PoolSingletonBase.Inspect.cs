/*
 * Draws the scene's pool in the inspector, with one tab for the templates and one for the
 * instances in use. Counts and instances come from the store that all pools of T share, so
 * clearing here empties it for them too.
 */
namespace Tarnwick.Foundation.Pools;

public abstract partial class PoolSingletonBase<T>
{
    private readonly tavi.CollectionInspectorMeta _active = new("Active Instances", showAddButton: false, showEditListButton: false);
    private readonly tavi.TabContext _tab = new() { tab = "Prefabs" };

    public override void Inspect()
    {
        TwGeneral.F("Pool of {0}", TwGeneral.ToTaviStringType(typeof(T))).TaviLabel().Write();
        // Spawns at the zero position, and only if CanSpawn allows it.
        Icon.Play.Click().OnChanged(() => TrySpawn());
        if (TotalCount > 0)
            Icon.Delete.Click().OnChanged(ClearAll);
        tavi.Nl();
        using var tabs = _tab.StartContext();
        tavi.AddTab("Prefabs", InspectPrefabs);
        tavi.AddTab("Instance", () => _active.Edit_List(Shared.Active).Nl());
    }

    public override void InspectInList(ref int edited, int index)
    {
        if (InstancesCount > 0)
        {
            Icon.Clear.Click().OnChanged(ClearAll);
            TwGeneral.F("{0}/{1}", InstancesCount, MAX_INSTANCES).TaviLabel(60).Write();
        }

        base.InspectInList(ref edited, index);
    }

    private void InspectPrefabs()
    {
        "Prefabs".TaviLabel().Edit_List(prefabs).Nl();
        // Includes unused instances, unlike the list row: 3 in use and 2 unused give 5 here, but 3
        // there.
        TwGeneral.F("Capacity: {0}/{1}", TotalCount, MAX_INSTANCES).TaviLabel().Nl();
    }
}
