namespace Tovlin.Ui;

/// <summary>Holds the sounds for whoever gives the hero's moods a voice. It has no duties of its own yet.</summary>
public sealed class CharacterEmotionManager(ISoundService soundService) : IService
{
    private readonly ISoundService _soundService = soundService;
}
