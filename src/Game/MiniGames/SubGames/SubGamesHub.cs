namespace Tovlin.MiniGames.SubGames;

[Pending("small games")]
public sealed class SubGamesHub : PendingHub;
