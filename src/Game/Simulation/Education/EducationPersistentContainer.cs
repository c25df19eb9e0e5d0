namespace Tovlin.Simulation.Education;

/// <summary>An entry of the saved life that stays as it is; courses are saved in <see cref="EducationContainer.Persistent"/>.</summary>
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

/// <summary>Holds nothing; see <see cref="EducationContainer.Persistent"/>.</summary>
public sealed class EducationPersistent;
