/*
 * Draws the array's developer page: two slot counters, then the opened slot or a page of slots,
 * and a create button where allowed. The list gets `_inspectedIndex` by reference, and -1 means
 * that no slot is open.
 */
namespace Tarnwick.Foundation.Collections;

public abstract partial class ValidatabeArrayGeneric<T> : ITAVI
{
    private const int PageLength = 30;

    private int _inspectStart;
    private int _inspectedIndex = -1;

    public virtual void Inspect()
    {
        TwGeneral.F("Vacant: {0}", _firstVacantElement).TaviLabel().Nl();
        TwGeneral.F("Last Valid: {0}", _lastValidElement).TaviLabel().Nl();
        if (Length == 0)
            "Empty Array".TaviLabel().Nl();
        else if (_inspectedIndex >= 0 && IsValid(_inspectedIndex))
            InspectOpenSlot();
        else
            InspectSlots();
        if (CanAddFromInspector && _inspectedIndex < 0)
            TwGeneral.F("Create {0}", TwGeneral.ToTaviStringType(typeof(T))).TaviLabel().Click(() => Create(out _)).Nl();
    }

    private void InspectOpenSlot()
    {
        // Boxing copies the struct, so a change reaches the array only when the box is written
        // back.
        object? element = _array[_inspectedIndex];
        // The single | draws the label even when the icon was clicked.
        if ((Icon.Exit.Click() | tavi.GetNameForInspector(element).TaviLabel().ClickLabel()).Nl())
            _inspectedIndex = -1;
        else if (element is ITAVI && tavi.Nested_Inspect(ref element))
            _array[_inspectedIndex] = (T)element!;
    }

    private void InspectSlots()
    {
        if (_inspectStart > 0 && Icon.Up.Click().Nl())
            _inspectStart = Math.Max(0, _inspectStart - PageLength);
        // With 64 slots, pages start at 0, 30 and 60, and the last shows 4.
        for (var i = _inspectStart; i < Math.Min(Length, _inspectStart + PageLength); i++)
        {
            if (IsValid(i) && Icon.Delete.Click())
                TryDestroyFromInspectro(i);
            tavi.InspectValueInArray(ref _array, i, ref _inspectedIndex).Nl();
        }

        if (_inspectStart + PageLength < Length && Icon.Down.Click().Nl())
            _inspectStart += PageLength;
    }
}
