/*
 * Offers two methods with empty bodies, so calling them changes nothing.
 */
namespace Tovlin.Simulation.Courses;

[Pending("courses")]
public sealed class EducationService(Context context) : PendingService(context)
{
    public void UpdateExperience() { }

    public void Update() { }
}
