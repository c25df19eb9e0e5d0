namespace Tarnwick.Foundation.SmartIds;

/// <summary>Points at one entry of a table. The entry is looked up every time, so the id follows the table as it is now.</summary>
public abstract partial class SmartId
{
    /// <summary>Of exactly the same class, and pointing at the same place.</summary>
    public abstract bool SameAs(SmartId? other);

    private protected static string NameOf(object? target, object? id) =>
        target is null ? TwGeneral.F("Target (Id: {0}) NOT FOUND", id) : TwGeneral.F("Id of {0}", target);

    private protected static string? Warning(bool hasTable, bool hasTarget, object? id) =>
        !hasTable ? "No Entities" : hasTarget ? null : TwGeneral.F("No Entity for {0}", id);
}
