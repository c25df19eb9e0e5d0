/*
 * Shows the dictionary under its element type's name, keeping the inspected index between calls.
 */
namespace Tarnwick.Foundation.Collections;

public partial class StaticDictionaryGeneric<T> : ITAVI
{
    private int _inspectedElement = -1;

    public void Inspect() => TwGeneral.ToTaviStringType(typeof(T)).TaviLabel().Edit_Dictionary(AllElements, ref _inspectedElement).Nl();
}
