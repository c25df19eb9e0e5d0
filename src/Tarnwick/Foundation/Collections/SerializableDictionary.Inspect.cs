/*
 * Draws the developer pages of three dictionaries. The general one leaves the work to the
 * dictionary editor. The one for enums goes through the members of the enum instead of the stored
 * keys, so missing entries can be created, and uses the open index in CollectionMeta to switch
 * between the list and one element. The one for tagged types shows its entries and, while none is
 * open, a choice of class to create.
 */
namespace Tarnwick.Foundation.Collections;

public partial class SerializableDictionary<TKey, TValue> : ITAVI
{
    /// <summary>
    /// Made at the first use and then kept, because it holds the index of the open element between
    /// draws; CanAdd and ElementName are read only then.
    /// </summary>
    protected virtual tavi.CollectionInspectorMeta CollectionMeta =>
        field ??= new(tavi.GetNameForInspector(this).Replace("Dictionary", ""), showAddButton: CanAdd) { ElementName = ElementName };

    public virtual void Inspect() => CollectionMeta.Edit_Dictionary(this).Nl();
}

public partial class SerializableDictionary_ForEnum<TKey, TValue>
{
    public override void Inspect()
    {
        typeof(TKey).FullName.TaviLabel(tavi.Styles.ListLabel).Nl();
        var (members, meta) = (Enum.GetValues<TKey>(), CollectionMeta);
        // A negative index or one past the last member shows the list: with 3 members, only 0 to 2
        // open an element.
        if (meta.inspectedElement_Internal is not (>= 0 and var open) || open >= members.Length)
        {
            foreach (var (index, member) in members.Index())
            {
                InspectElementInList(member, index);
                tavi.Nl();
            }
        }
        else if (NameOf(members[open]).TaviLabel().IsEntered(ref meta.inspectedElement_Internal, open).Nl())
        {
            meta.OnChanged();
            InspectElement(members[open]);
            tavi.Nl();
        }
    }

    protected virtual void InspectElementInList(TKey key, int index)
    {
        var (name, meta) = (NameOf(key), CollectionMeta);
        if (!TryGetValue(key, out var value) || value is null)
        {
            TwGeneral.F("Create {0}", name).TaviLabel().Click(() => Create(key));
        }
        else if (value is ITAVI_ListInspect row)
        {
            name.TaviLabel("Click to Copy to Clipboard", 90).ClickLabel().OnChanged(() => tavi.SetCopyPasteBuffer(name));
            // The row may be a boxed copy of a value type, so a change reaches the dictionary only
            // by storing it again.
            if (row.InspectInList_Nested(ref meta.inspectedElement_Internal, index).OnChanged(meta.OnChanged))
                this[key] = (TValue)row;
        }
        else
        {
            name.TaviLabel().Try_enter_Inspect(value, ref meta.inspectedElement_Internal, index).OnChanged(meta.OnChanged);
        }
    }

    protected virtual void InspectElement(TKey key)
    {
        if (TryGetValue(key, out var value) && value is not null)
            tavi.Try_Nested_Inspect(value);
        else
            "NULL".TaviLabel().Write();
    }

    private static string NameOf(TKey key) => TwGeneral.SimplifyTypeName(key.ToString());
}

public partial class SerializableDictionaryForTaggedTypesEnum<T> : ITAVI
{
    private int _inspected = -1;
    private string _selectedTag = "_";

    public virtual void Inspect()
    {
        GetReadOnlyName().TaviLabel().Edit_Dictionary(this, ref _inspected, showKey: true).Nl();
        if (_inspected != -1)
            return;
        var type = Cfg.TaggedTypes.GetValueOrDefault(_selectedTag);
        "Tag".TaviLabel(40).Write();
        if (Cfg.Inspect_Select(ref type).Nl())
            _selectedTag = Cfg.GetTag(type!)!;
        if (type is null)
            return;
        var name = TwGeneral.ToTaviStringType(type);
        if (ContainsKey(_selectedTag))
            TwGeneral.F("Type {0} is already in the Dictionary", name).TaviLabel().WriteHint();
        else if (TwGeneral.F("Create {0}", name).TaviLabel().Click().Nl())
            this[_selectedTag] = (T)Activator.CreateInstance(type)!;
    }
}
