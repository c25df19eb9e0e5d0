namespace Tovlin.MiniGames.Digging;

[Pending("the digging game")]
public sealed class DigLevelPrototype : IId
{
    public string ID { get; set; } = "";
}
