using R3;

namespace Tovlin.MiniGames.SubGames;

/// <summary>The data of the exam: its questions, and the hero's IQ.</summary>
public sealed class SubGamesContainer
{
    public sealed class Static
    {
        public const string EducationPath = "sub_games_education";

        public CollectionRepository<SubGameEducationPrototype> EducationPrototypes = new();
    }

    public sealed class Dynamic
    {
        /// <summary>The hero's IQ, from 50 to 150.</summary>
        public int EducationCleverness;
    }

    public sealed class Persistent
    {
        public int EducationCleverness;

        /// <summary>The number of exams that were begun since the last one that was passed.</summary>
        public int ExamAttemp;
    }

    public sealed class Events
    {
        public Subject<int> OnIQChange = new();
    }
}
