/*
 * Picks the actions that carry one given tag, or at least one of several.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Relations.Rules;

public static class RelationUtils
{
    [return: NotNullIfNotNull(nameof(actions))]
    public static List<RelationAction>? FilterByTag(List<RelationAction>? actions, string tag) =>
        actions?.FindAll(action => action.Tags.Contains(tag));

    /// <summary>The actions that have any of these tags. Without tags, all actions.</summary>
    public static List<RelationAction> FilterByTag(List<RelationAction>? actions, List<string>? tags)
    {
        if (actions is null)
            return [];
        // Without tags the caller gets the source list itself, otherwise a new one, so changing
        // the result can change the source.
        return tags is { Count: > 0 } ? actions.FindAll(action => action.Tags.Exists(tags.Contains)) : actions;
    }
}
