namespace Tovlin.Simulation.Education;

public sealed class EducationPropertyPrototype : EduEnvWorkPrototype
{
    public EducationPropertyPrototype() => Type = PropertyType.Education;

    /// <summary>The fee of a month, while the course runs.</summary>
    public float Monthly { get; set; }

    /// <summary>Months.</summary>
    public int Duration { get; set; }

    /// <summary>What the exam asks.</summary>
    public string Questions { get; set; } = "";
}
