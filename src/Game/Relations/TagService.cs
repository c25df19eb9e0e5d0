using R3;

namespace Tovlin.Relations;

/// <summary>Receives additional tags of people and does nothing with them. No rule gives any yet.</summary>
public sealed class TagService : IService
{
    public TagService(Context context) => context.Events.Tags.RelationTagAdded.Subscribe(OnTagAdded);

    public void OnTagAdded(Tag tag) => _ = tag;
}
