/*
 * Stores the name of an entry and looks the entry up in the dictionary that a derived class
 * returns from GetEnities. Order doesn't matter here, but renaming a key leaves the reference
 * without a target, which NeedAttention then reports. Only the name is saved, under the tag "id".
 */
using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation.SmartIds;

/// <summary>A reference to an entry by its name, which is its key in a dictionary.</summary>
public abstract partial class SmartStringIdGeneric<TValue> : SmartId, ICfg, IGotReadOnlyName, INeedAttention, ISearchable
    where TValue : IGotName
{
    public string? Id;

    public virtual bool TryGetEntity([NotNullWhen(true)] out TValue? entity)
    {
        entity = default;
        // Comparing with true also covers a missing dictionary, where the call gives null.
        return !string.IsNullOrEmpty(Id) && GetEnities()?.TryGetValue(Id, out entity) == true && entity is not null;
    }

    public virtual TValue? GetEntity() => TwGeneral.TryGet(GetEnities(), Id);

    public void SetEntity(SmartStringIdGeneric<TValue> other) => Id = other.Id;

    /// <summary>
    /// The name isn't checked against the dictionary. An entry is found again only if its key there
    /// equals its NameForInspector.
    /// </summary>
    public void SetEntity(TValue? value) => Id = value?.NameForInspector;

    /// <summary>
    /// Two references of the same class without a name count as the same.
    /// </summary>
    public override bool SameAs(SmartId? other) => other?.GetType() == GetType() && ((SmartStringIdGeneric<TValue>)other).Id == Id;

    public CfgEncoder Encode() => new CfgEncoder().Add_String("id", Id);

    public void DecodeTag(string key, CfgData data)
    {
        if (key == "id")
            Id = data.ToString();
    }

    public virtual string GetReadOnlyName() => NameOf(TryGetEntity(out var entity) ? entity : null, Id);

    public virtual string? NeedAttention() => Warning(GetEnities() is not null, TryGetEntity(out _), Id);

    public virtual IEnumerator<object?> SearchKeywordsEnumerator()
    {
        // The name comes first and is given even if no entry is found, so a broken reference can
        // still be searched for.
        yield return Id;
        if (TryGetEntity(out var entity))
            yield return entity;
    }

    protected abstract Dictionary<string, TValue>? GetEnities();
}
