/*
 * Draws a pool in the inspector, in full or as one row of a list. Both forms offer a button for
 * ClearAll, which destroys the unused instances along with those in use.
 */
namespace Tarnwick.Foundation.Pools;

public static partial class Pool
{
    public abstract partial class Generic<T> : ITAVI, ITAVI_ListInspect
    {
        private int _inspected = -1;

        /// <summary>The instances that are in use.</summary>
        public List<T> Active => _instances;

        public virtual void Inspect()
        {
            TwGeneral.F("Active {0}", GetReadOnlyName()).TaviLabel().Edit_List(_instances, ref _inspected).Nl();
            if (TotalCount == 0)
                return;
            TwGeneral.F("Capacity: {0}", TotalCount).TaviLabel().Write();
            Icon.Delete.Click().Nl(ClearAll);
        }

        public virtual void InspectInList(ref int edited, int index)
        {
            // Counts only instances in use, unlike the test in Inspect: with 0 in use and 5
            // unused, the row has no button, but Inspect shows capacity 5 and its button.
            if (Count > 0)
            {
                Icon.Clear.Click().OnChanged(ClearAll);
                $"{Count}".TaviLabel(60).Write();
            }

            GetReadOnlyName().TaviLabel().Write();
            tavi.ClickEnter(ref edited, index);
        }
    }

    public partial class WithPrefabAndRoot<T>
    {
        /// <summary>
        /// Asks for one reference at a time: the parent until it exists, then the template that
        /// CreateInternal copies.
        /// </summary>
        public override void InspectInList(ref int edited, int index)
        {
            base.InspectInList(ref edited, index);
            if (parent.Exists())
                "Prefab".TaviLabel(50).Edit(ref prefab);
            else
                "Parent".TaviLabel(90).Edit(ref parent!);
        }
    }
}
