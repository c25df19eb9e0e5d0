using System.Collections;
using System.Reflection;

namespace Tovlin.App;

/// <summary>Finds the ids of all rows in all tables, however the features keep them.</summary>
internal static class TableIds
{
    public static HashSet<string> Of(StaticData tables) => [.. In(tables, new(ReferenceEqualityComparer.Instance))];

    private static IEnumerable<string> In(object? holder, HashSet<object> seen) => holder switch
    {
        // A phrase has the id of the thing that it is about. That thing may be missing from its own table.
        null or CharacterSystem.PhrasePrototype => [],
        IId row => [row.ID],
        _ when !seen.Add(holder) => [],
        IDictionary map => In(map.Values, seen),
        ICollection items => items.Cast<object?>().SelectMany(item => In(item, seen)),
        _ when AssemblyLayers.Below(typeof(StaticData).Assembly).Contains(holder.GetType().Assembly) => holder.GetType()
            .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(field => !field.FieldType.IsValueType)
            .SelectMany(field => In(field.GetValue(holder), seen)),
        _ => [],
    };
}
