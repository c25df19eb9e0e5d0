using R3;

namespace Tovlin.MiniGames.SubGames;

/// <summary>The questions of the exam, and the wits that they have given.</summary>
public sealed class SubGamesContainer
{
    public sealed class Static
    {
        public const string EducationPath = "sub_games_education";

        public CollectionRepository<SubGameEducationPrototype> EducationPrototypes = new();
    }

    public sealed class Dynamic
    {
        /// <summary>The IQ, from 50 to 150.</summary>
        public int EducationCleverness;
    }

    public sealed class Persistent
    {
        public int EducationCleverness;

        /// <summary>Exams begun since the last one that was passed.</summary>
        public int ExamAttemp;
    }

    public sealed class Events
    {
        public Subject<int> OnIQChange = new();
    }
}
