using System.Numerics;

namespace Tovlin.Effects;

/// <summary>The base of effects in which several small pictures fly together. The pictures are children of this object.</summary>
public abstract class RewardFlyBatch : Component
{
    public List<RewardFly> Batch = [];

    /// <summary>The least number of pictures that fly. If the batch has fewer, all of them fly.</summary>
    public int Min { get; set; } = 5;

    public int Max { get; set; } = 9999;

    /// <summary>The target of <see cref="TestFly"/>.</summary>
    public Placement? Target { get; set; }

    /// <summary>For developers: lets the pictures fly to <see cref="Target"/>, without a reward.</summary>
    public void TestFly() => Fly(Placement.Position, (Target ?? Placement).Position, null, null).Forget("trying out a flight");

    /// <summary>Lets a random number of pictures fly. Ends when the last one has arrived.</summary>
    /// <param name="from">World position.</param>
    /// <param name="to">World position.</param>
    /// <param name="release">Runs at the end, when the effect may be used again.</param>
    /// <param name="eachFlyComplete">Runs for each picture that arrives.</param>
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

    /// <summary>
    /// Adds the reward after a delay. It doesn't wait for the flight, because the effect may serve another reward by then.
    /// </summary>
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
