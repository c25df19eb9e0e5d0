namespace Tovlin.App;

/// <summary>
/// Rewards that belong to the player but are still on their way: money that flies to its counter, or the rest of a list of rewards. They
/// are delivered at the latest when the life is saved, so nothing is lost if the game ends meanwhile.
/// </summary>
public sealed class Deliveries
{
    private readonly LinkedList<Action> _open = [];

    public bool Any() => _open.Count > 0;

    /// <summary>Registers a delivery. Returns the action that delivers it; only the first call has an effect.</summary>
    public Action Expect(Action deliver)
    {
        var place = _open.AddLast(deliver);
        return () => Deliver(place);
    }

    /// <summary>
    /// Runs the steps one after another with growing pauses, so that the player sees each reward. A save in between runs the rest at once.
    /// If a step fails, the others still run, because their rewards belong to the player already.
    /// </summary>
    /// <param name="steps">Each returns whether the player had something to see; only then a pause follows.</param>
    /// <param name="pauseMs">The first pause.</param>
    /// <param name="growthMs">How much longer each pause is than the one before.</param>
    public async Task InTurn(IEnumerable<Func<bool>> steps, int pauseMs, int growthMs = 0)
    {
        var left = new Queue<Func<bool>>(steps);
        var bringRest = Expect(() =>
        {
            while (left.Count > 0)
                TakeNext();
        });
        while (left.Count > 0)
        {
            if (!TakeNext())
                continue;
            await Flow.Delay(pauseMs);
            pauseMs += growthMs;
        }

        bringRest();

        bool TakeNext()
        {
            try
            {
                return left.Dequeue()();
            }
            catch (Exception e)
            {
                Log.Exception(e, "delivering one of several rewards");
                return true;
            }
        }
    }

    /// <summary>Delivers everything now, including what a delivery registers meanwhile.</summary>
    public void DeliverAll()
    {
        while (_open.First is { } next)
        {
            try
            {
                Deliver(next);
            }
            catch (Exception e)
            {
                Log.Exception(e, "delivering a reward early");
            }
        }
    }

    private void Deliver(LinkedListNode<Action> place)
    {
        if (place.List is null)
            return;
        _open.Remove(place);
        place.Value();
    }
}
