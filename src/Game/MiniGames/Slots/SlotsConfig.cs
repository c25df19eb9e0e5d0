namespace Tovlin.MiniGames.Slots;

[Pending("the slot machine")]
public sealed class SlotsConfig;
