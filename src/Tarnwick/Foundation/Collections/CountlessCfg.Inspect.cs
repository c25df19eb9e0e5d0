/*
 * Draws the array as rows while _edited is -1, otherwise the one element at that index with a way
 * back.
 */
namespace Tarnwick.Foundation.Collections;

public partial class CountlessCfg<T>
{
    public override void Inspect()
    {
        if (_edited == -1)
        {
            InspectRows();
        }
        else if (Icon.List.Click("Back to elements window").Nl())
        {
            _edited = -1;
        }
        else
        {
            object? element = GetIfExists(_edited);
            tavi.Nested_Inspect(ref element).OnChanged(() => this[_edited] = (T?)element);
        }
    }

    private void InspectRows()
    {
        if (_allowAdd && Icon.Add.Click("Add " + TwGeneral.ToTaviStringType(typeof(T))).Nl())
        {
            // Steps past occupied indexes: with elements at 0 and 1 and a start at 0, the new one
            // goes to 2.
            while (!IsDefaultOrNull(GetIfExists(lastFreeIndex)))
                lastFreeIndex++;
            this[lastFreeIndex] = new();
        }

        foreach (var (stored, index) in GetAllObjs(out var indexes).Zip(indexes))
        {
            if (_allowDelete && Icon.Delete.Click("Clear element without shifting the rest"))
            {
                this[index] = default;
                continue;
            }

            var element = stored;
            TwGeneral.F("{0}", index).TaviLabel(20).Write();
            // A value type is edited as a copy, so it has to be stored again; an object is changed
            // in place.
            if (tavi.InspectValueInCollection(ref element, index, ref _edited).Nl() && typeof(T).IsValueType)
                this[index] = element;
        }
    }
}
