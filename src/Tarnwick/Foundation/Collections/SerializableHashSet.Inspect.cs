/*
 * Draws the developer pages of both sets: the general one is handed to a set editor, the enum one
 * shows a switch per matching member.
 */
namespace Tarnwick.Foundation.Collections;

public partial class SerializableHashSet<T> : ITAVI
{
    private int _inspectedElement = -1;

    public virtual void Inspect() => tavi.Edit_HashSet(this, ref _inspectedElement, out _).Nl();
}

public partial class SerializableHashSetForEnum<T>
{
    private string _search = "";

    public override void Inspect()
    {
        "Search".TaviLabel(70).Edit(ref _search).Nl();
        // Looping over the enum instead of the set lets a switch add or remove members meanwhile.
        foreach (var member in Enum.GetValues<T>())
        {
            if (tavi.GetNameForInspector(member) is var name && name.Contains(_search, StringComparison.Ordinal))
                name.TaviLabel().Switch(this[member], isIn => this[member] = isIn).Nl();
        }
    }
}
