/*
 * Declares a class without members, so it holds no course data.
 */
namespace Tovlin.Simulation.Courses;

[Pending("courses")]
public sealed class EducationPersistentContainer
{
}
