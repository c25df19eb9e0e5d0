/*
 * Does no work in Update, so calling it changes no state.
 */
namespace Tovlin.Simulation.Boosts;

[Pending("boosts")]
public sealed class ModifierService(Context context) : PendingService(context)
{
    public void Update() { }
}
