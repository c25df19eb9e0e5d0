namespace Tovlin.Ui;

[Pending("sounds of feelings")]
public sealed class CharacterEmotionManager(SoundService soundService) : PendingService(soundService);
