namespace Tovlin.Simulation.Education;

/// <summary>An unused part of the save, kept for its format. <see cref="EducationContainer.Persistent"/> holds the saved course.</summary>
public sealed class EducationPersistentContainer
{
    public List<CurrentEducation> CurrentEducations = [];
    public List<CurrentEducation> PausedEducations = [];
    public List<CurrentEducation> UnexamEducations = [];
    public List<string> CompletedEducations = [];
}

public sealed class CurrentEducation
{
    public int duration;
    public int totalDuration;
    public string id = "";
}

/// <summary>An unused type without members. <see cref="EducationContainer.Persistent"/> holds the saved course.</summary>
public sealed class EducationPersistent;
