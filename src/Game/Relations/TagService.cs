using R3;

namespace Tovlin.Relations;

/// <summary>Hears of additional tags. No rule gives any, and nothing follows from them.</summary>
public sealed class TagService : IService
{
    public TagService(Context context) => context.Events.Tags.RelationTagAdded.Subscribe(OnTagAdded);

    public void OnTagAdded(Tag tag) => _ = tag;
}
