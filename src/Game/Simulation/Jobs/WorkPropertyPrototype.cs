/*
 * Describes one job by its ID alone, as an entry of WorkContainer.Static.Repository.
 */
namespace Tovlin.Simulation.Jobs;

[Pending("jobs")]
public sealed class WorkPropertyPrototype : IId
{
    public string ID { get; set; } = "";
}
