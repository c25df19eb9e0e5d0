namespace Tovlin.MiniGames.SubGames;

/// <summary>The data of small games.</summary>
[Pending("small games")]
public sealed class SubGamesContainer
{
    public sealed class Static
    {
        public const string EducationPath = "sub_games_education";

        public CollectionRepository<SubGameEducationPrototype> EducationPrototypes = new();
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
