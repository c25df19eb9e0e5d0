/*
 * Adds to PendingService only an Update that does nothing when called.
 */
namespace Tovlin.Progression.Ratings;

[Pending("rating the game")]
public sealed class RateUsService(GameApi api, Context context) : PendingService(api, context)
{
    public void Update() { }
}
