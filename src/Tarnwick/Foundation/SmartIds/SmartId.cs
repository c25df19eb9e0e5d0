namespace Tarnwick.Foundation.SmartIds;

/// <summary>A reference to an entry of a table. The entry is looked up each time, so changes to the table take effect at once.</summary>
public abstract partial class SmartId
{
    /// <summary>Whether the other reference has the same class and refers to the same entry.</summary>
    public abstract bool SameAs(SmartId? other);

    private protected static string NameOf(object? target, object? id) =>
        target is null ? TwGeneral.F("Target (Id: {0}) NOT FOUND", id) : TwGeneral.F("Id of {0}", target);

    private protected static string? Warning(bool hasTable, bool hasTarget, object? id) =>
        !hasTable ? "No Entities" : hasTarget ? null : TwGeneral.F("No Entity for {0}", id);
}
