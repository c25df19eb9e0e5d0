/*
 * Gives the jobs a hub whose behaviour comes entirely from PendingHub.
 */
namespace Tovlin.Simulation.Jobs;

[Pending("jobs")]
public sealed class WorkHub : PendingHub;
