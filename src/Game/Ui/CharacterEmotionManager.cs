namespace Tovlin.Ui;

/// <summary>Reserved for the sounds of the hero's moods. It does nothing yet.</summary>
public sealed class CharacterEmotionManager(ISoundService soundService) : IService
{
    private readonly ISoundService _soundService = soundService;
}
