using R3;

namespace Tovlin.Relations;

public enum PartnerState
{
    Well = 0,

    /// <summary>She stands there with folded arms and looks away.</summary>
    Hurt = 1,

    /// <summary>She isn't at home, and will be back.</summary>
    Away = 2,

    /// <summary>She has left him, and only writes.</summary>
    Gone = 3,
}

/// <summary>What an answer has done to the partner stays until the story that comes of it, or until he does something for love.</summary>
public sealed class PartnerMood : IService
{
    private const string Left = "story_robin_left";

    private readonly Context _context;
    private readonly StoryDynamicContainer _stories;

    public PartnerMood(Context context)
    {
        _context = context;
        _stories = context.DynamicData.StoryEvents;
        context.Events.Properties.OnAnyPropertyChanged.Where(change => change.Type == PropertyType.Relations).Subscribe(_ => MakeUp());
    }

    public PartnerState State => HasLeft ? PartnerState.Gone : Burdens.FirstOrDefault()?.Prototype.PartnerUntilThen ?? PartnerState.Well;

    public bool IsHome => State is PartnerState.Well or PartnerState.Hurt;

    /// <summary>Until he wins her back.</summary>
    private bool HasLeft => _context.Services.Trigger.IsActivatedRAW(Left)
        && _context.DynamicData.Environment[PropertyType.Relations].Current.Level <= 1;

    /// <summary>She will speak of it.</summary>
    private IEnumerable<StoryEvent> Burdens =>
        _stories.OnTheirWay.Where(story => story.Prototype.PartnerUntilThen != PartnerState.Well);

    private void MakeUp() => _stories.CompletedStories.UnionWith(Burdens.Except(_stories.ShowQueue).Select(story => story.Id));
}
