namespace Tovlin.App;

/// <summary>
/// What belongs to the player already but is still on its way to him: money that flies to its counter, the rest of a list of
/// rewards. It arrives at the latest when the life is saved, so nothing is lost with a game that ends meanwhile.
/// </summary>
public sealed class Deliveries
{
    private readonly LinkedList<Action> _open = [];

    public bool Any() => _open.Count > 0;

    /// <summary>Returns what to call when it has arrived. However often that happens, it is delivered once.</summary>
    public Action Expect(Action deliver)
    {
        var place = _open.AddLast(deliver);
        return () => Deliver(place);
    }

    /// <summary>
    /// Hands over one thing after another, with growing pauses, so that the player sees each of them. A save in between brings
    /// the rest at once. One that fails doesn't take the others with it: they belong to the player already.
    /// </summary>
    /// <param name="steps">Each tells whether there was something to see; only then a pause follows.</param>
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
                Log.Exception(e, "handing over one of several things");
                return true;
            }
        }
    }

    /// <summary>Brings everything home now, also what is sent off by something that arrives.</summary>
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
                Log.Exception(e, "delivering what was on its way");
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
