namespace Tovlin.Screens.Markets;

/// <summary>One tap collects every line of a list that is ready. They pay one after another, so that each can be seen.</summary>
public sealed class CollectingRound
{
    private const int StepMs = 150;

    /// <summary>The button of a collected line leads away, and a finger that wanted to collect it may still be on its way.</summary>
    private const int RestMs = 600;

    /// <summary>Until then taps on the lines mean nothing.</summary>
    public bool IsOn { get; private set; }

    /// <param name="lines">In the order in which they pay.</param>
    /// <param name="isReady">Asked anew before each payment: a line may be ready again at once.</param>
    /// <param name="collect">Pays one of them.</param>
    public async Task Run<T>(IReadOnlyCollection<T> lines, Func<T, bool> isReady, Action<T> collect)
        where T : class
    {
        IsOn = true;
        try
        {
            while (lines.FirstOrDefault(isReady) is { } line)
            {
                collect(line);
                await Flow.Delay(StepMs);
            }

            await Flow.Delay(RestMs);
        }
        finally
        {
            IsOn = false;
        }
    }
}
