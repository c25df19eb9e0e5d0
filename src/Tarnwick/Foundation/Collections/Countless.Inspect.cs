/*
 * Draws the entries as rows, or a single one after it has been opened. _edited holds the index of
 * the open entry and is -1 while the rows are shown.
 */
namespace Tarnwick.Foundation.Collections;

public partial class Countless<T>
{
    private int _edited = -1;
    private int _testIndex = 100;

    public override void Inspect()
    {
        base.Inspect();
        if (_edited < 0)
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
            // A value type is boxed here, so a change reaches the storage only through Set.
            tavi.Nested_Inspect(ref element).OnChanged(() => Set(_edited, (T?)element));
        }
    }

    private void InspectRows()
    {
        // GetAllObjs returns new lists, so Set can remove entries during the loop.
        foreach (var (stored, index) in GetAllObjs(out var indexes).Zip(indexes))
        {
            var element = stored;
            $"{index}".TaviLabel(60).Write();
            // An edited value type is only a copy and must be stored again.
            if (Icon.Delete.Click())
                Set(index, default);
            else if (tavi.InspectValueInCollection(ref element, index, ref _edited) && typeof(T).IsValueType)
                Set(index, element);
            tavi.Nl();
        }

        if (_objs.Length == 0)
            return;
        "Test: ".TaviLabel(60).Edit(ref _testIndex);
        Icon.Add.Click().Nl(() => Set(_testIndex, _objs[0]));
    }
}
