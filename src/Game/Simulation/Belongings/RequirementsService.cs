/*
 * Hands the context to PendingService and adds nothing to it.
 */
namespace Tovlin.Simulation.Belongings;

[Pending("requirements")]
public sealed class RequirementsService(Context context) : PendingService(context);
