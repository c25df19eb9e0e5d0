namespace Tovlin.MiniGames.SubGames;

[Pending("small games")]
public sealed class SubGameEducationPrototype : IId
{
    public string ID { get; set; } = "";
}
