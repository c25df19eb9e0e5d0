using System.Numerics;

namespace Tovlin.Effects;

/// <summary>Small pictures that fly together. They are children of this object.</summary>
public abstract class RewardFlyBatch : Component
{
    public List<RewardFly> Batch = [];

    /// <summary>How many fly, at least and at most. When there are fewer pictures, all of them do.</summary>
    public int Min { get; set; } = 5;

    public int Max { get; set; } = 9999;

    /// <summary>Where a flight for trying it out goes.</summary>
    public Placement? Target { get; set; }

    /// <summary>For developers: flies from where it is to its target, and brings nothing.</summary>
    public void TestFly() => Fly(Placement.Position, (Target ?? Placement).Position, null, null).Forget("trying out a flight");

    /// <summary>Ends when the last one has arrived.</summary>
    /// <param name="from">World position.</param>
    /// <param name="to">World position.</param>
    /// <param name="release">The effect may be used again.</param>
    /// <param name="eachFlyComplete">One of them has arrived.</param>
    protected async Task Fly(Vector3 from, Vector3 to, Action? release, Action? eachFlyComplete)
    {
        Placement.Position = from;
        var flights = new List<Task>();
        foreach (var picture in Batch.Take(DrawCount()))
        {
            picture.Placement.Position = from;
            flights.Add(picture.FlyTo(to, eachFlyComplete));
            await Flow.Delay(picture.Config.DelayPerFx.ToMilliseconds());
        }

        await Task.WhenAll(flights);
        release?.Invoke();
    }

    /// <summary>By the clock: the object may serve another reward by then.</summary>
    protected static void Give(Action? addReward, int delayMs)
    {
        Wait().Forget("giving a reward");

        async Task Wait()
        {
            await Flow.Delay(delayMs);
            addReward?.Invoke();
        }
    }

    private int DrawCount()
    {
        var most = Math.Min(Max, Batch.Count);
        return Min >= most ? most : World.Tweens.Chance.Next(Min, most + 1);
    }
}
