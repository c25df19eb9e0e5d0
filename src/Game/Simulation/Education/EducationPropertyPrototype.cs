namespace Tovlin.Simulation.Education;

public sealed class EducationPropertyPrototype : EduEnvWorkPrototype
{
    public EducationPropertyPrototype() => Type = PropertyType.Education;

    /// <summary>The monthly fee while the course runs.</summary>
    public float Monthly { get; set; }

    /// <summary>How many months the course takes.</summary>
    public int Duration { get; set; }

    /// <summary>The questions of the exam.</summary>
    public string Questions { get; set; } = "";
}
