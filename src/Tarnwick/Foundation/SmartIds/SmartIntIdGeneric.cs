/*
 * Stores the index of an entry and looks the entry up in the list that a derived class returns
 * from GetEnities. Names, warnings and search words come from the same lookup through
 * TryGetEntity. Since only the index is saved, inserting or reordering entries makes a reference
 * point to another one.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation.SmartIds;

/// <summary>A reference to an entry by its index in a list.</summary>
public abstract partial class SmartIntIdGeneric<TValue> : SmartId, ICfg, IGotReadOnlyName, INeedAttention, ISearchable
{
    /// <summary>The index of the entry; -1 for none.</summary>
    public int Id = -1;

    public virtual bool TryGetEntity([NotNullWhen(true)] out TValue? entity)
    {
        entity = default;
        // An Id of -1 ends this before the list is asked for, so the value set above is what the
        // caller gets.
        return Id != -1 && TwGeneral.TryGetValue(GetEnities(), Id, out entity) && entity is not null;
    }

    public virtual TValue? GetEntity() => TwGeneral.TryGet(GetEnities(), Id);

    public void SetEntity(SmartIntIdGeneric<TValue> other) => Id = other.Id;

    /// <summary>
    /// Gives -1 for null, for a value that isn't in the list and if there is no list. Of equal
    /// entries, the first is taken.
    /// </summary>
    public virtual void SetEntity(TValue? value) => Id = value is null ? -1 : GetEnities()?.IndexOf(value) ?? -1;

    /// <summary>
    /// The class is compared first, which rules out null and makes the cast valid.
    /// </summary>
    public override bool SameAs(SmartId? other) => other?.GetType() == GetType() && ((SmartIntIdGeneric<TValue>)other).Id == Id;

    public override bool Equals(object? obj) => SameAs(obj as SmartId);

    /// <summary>
    /// Changes with Id, so a reference must not be altered while it is a key in a hash table.
    /// </summary>
    public override int GetHashCode() => unchecked(Id + typeof(TValue).GetHashCode());

    public CfgEncoder Encode() => new CfgEncoder().Add("iid", Id);

    public void DecodeTag(string key, CfgData data)
    {
        if (key == "iid")
            Id = data.ToInt();
    }

    public virtual string GetReadOnlyName() => NameOf(TryGetEntity(out var entity) ? entity : null, Id);

    public virtual string? NeedAttention() => Warning(GetEnities() is not null, TryGetEntity(out _), Id);

    public virtual IEnumerator<object?> SearchKeywordsEnumerator()
    {
        yield return Id;
        if (TryGetEntity(out var entity))
            yield return entity;
    }

    protected abstract List<TValue>? GetEnities();
}
