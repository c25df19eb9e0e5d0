/*
 * Adds no members and only hands the context to its base class.
 */
namespace Tovlin.Simulation.Dates;

[Pending("the speed of time")]
public sealed class TimeManagementService(Context context) : PendingService(context);
