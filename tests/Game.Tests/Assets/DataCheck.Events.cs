namespace Tovlin.Game.Tests.Assets;

/// <summary>Checks that the events that the game sends are those in their table.</summary>
public sealed partial class DataCheck
{
    private void CheckEvents()
    {
        // Names are compared in both directions: a record without a constant is reported at its
        // row, and a constant without a record at a place made for it, since it has no row.
        const string table = AnalyticContainer.Static.Path;
        var known = typeof(AnalyticEvents).GetFields().Select(field => $"{field.GetValue(null)}").ToList();
        foreach (var (at, row) in Rows(table, _data.Analytic.Prototypes.List))
            at.Expect(known.Contains(row.ID), "the game knows no such event");
        foreach (var missing in known.Except(_data.Analytic.Prototypes.Data.Keys))
            new Place(this, table, missing).Expect(false, "the event has no record, so it would never be sent");
    }
}
