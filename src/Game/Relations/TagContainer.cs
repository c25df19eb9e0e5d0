/*
 * Holds the streams that announce tags; TagService subscribes to RelationTagAdded as soon as it is
 * constructed.
 */
using R3;

namespace Tovlin.Relations;

/// <summary>The data of tags.</summary>
public static class TagContainer
{
    public sealed class Dynamic;

    public sealed class Events
    {
        public Subject<Tag> RelationTagAdded = new();

        /// <summary>Unused.</summary>
        public Subject<Tag> RelationTagReplaced = new();
    }
}
