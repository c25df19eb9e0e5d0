/*
 * Identifies a course by a text ID, empty until set.
 */
namespace Tovlin.Simulation.Courses;

[Pending("courses")]
public sealed class EducationPropertyPrototype : IId
{
    public string ID { get; set; } = "";
}
