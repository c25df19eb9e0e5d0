namespace Tovlin.MiniGames.SubGames;

/// <summary>The data of small games.</summary>
[Pending("small games")]
public sealed class SubGamesContainer
{
    public sealed class Static
    {
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
