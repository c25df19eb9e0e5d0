namespace Tovlin.Progression.Stories;

/// <summary>What an answer is good for and what it costs, as signs that fit on its button.</summary>
public sealed class StoryHints(Context context)
{
    // More than this is much: salaries, points of health or joy, months of life.
    private const float MuchMoney = 1;
    private const float ManyPoints = 12;
    private const float ManyMonths = 6;

    /// <summary>Time to live is told apart from health.</summary>
    public static string PictureOf(IRewardInfo gain) => gain is LifeTimeRewardInfo ? "Calendar" : gain.Icon;

    /// <summary>First the most that the answer may bring, then the most that it may cost, also by a game that is lost.</summary>
    public List<StoryHint> Of(StoryEvent story, StoryActionPrototype answer)
    {
        List<StoryHint>[] ends = answer.SubGame.IsValid() && story.Actions.ElementAtOrDefault(answer.SubGameFailAction) is { } lost
            ? [Weigh(story, answer), Weigh(story, context.Services.Story.Payable(story, lost))]
            : [Weigh(story, answer)];
        var hints = ends.SelectMany(end => end).Select(hint => hint with
        {
            IsOpen = !Array.TrueForAll(ends, end => end.Exists(other => (other.Icon, other.IsGain) == (hint.Icon, hint.IsGain))),
        });
        return
        [
            .. hints.OrderByDescending(hint => hint.IsGain)
                .ThenByDescending(hint => Math.Abs(hint.Weight))
                .ThenByDescending(hint => Math.Abs(hint.Sum))
                .DistinctBy(hint => (hint.Icon, hint.IsGain)),
        ];
    }

    private List<StoryHint> Weigh(StoryEvent story, StoryActionPrototype end)
    {
        var result = context.Services.Story.GenerateReward(story, end);
        List<StoryHint> hints =
        [
            WeighMoney(result.Money), WeighPoints("Health", end.Health), WeighPoints("Joy", end.Happiness),
            .. result.Rewards.SelectMany(Weigh),
        ];
        return hints.FindAll(hint => hint.Weight != 0);
    }

    /// <summary>One sign for a little, two, and three for much.</summary>
    private static StoryHint Weigh(string icon, float amount, float much) =>
        new(icon, Math.Sign(amount) * Math.Clamp((int)Math.Ceiling(2 * Math.Abs(amount) / much), 1, 3));

    /// <summary>A price can only be weighed against another one when both are known.</summary>
    private StoryHint WeighMoney(float sum) =>
        Weigh("Money", sum == 0 ? 0 : sum / context.DynamicData.Work.Salary, MuchMoney).Worth(sum);

    private static StoryHint WeighPoints(string icon, int points) => Weigh(icon, points, ManyPoints).Worth(points);

    /// <summary>Guests give and take years of a life, or put something simpler in the place of what he has.</summary>
    private static IEnumerable<StoryHint> Weigh(IReward reward) => reward switch
    {
        WorkBoosterReward { Kinds: var kinds } => kinds.Select(kind => new StoryHint($"{kind}", -3)),
        { Info: LifeTimeRewardInfo { Value: var months } time } =>
            [Weigh(PictureOf(time), (float)months, ManyMonths) with { Amount = (months > 0 ? "+" : "") + time.ValueString }],
        _ => [],
    };
}

/// <param name="Icon">Of what it is about.</param>
/// <param name="Weight">From -3 for a great loss to 3 for a great gain.</param>
/// <param name="Sum">Of money, or of points.</param>
/// <param name="Amount">How much it is, in the place of the signs.</param>
/// <param name="IsOpen">A game decides whether it comes to that.</param>
public readonly record struct StoryHint(string Icon, int Weight, float Sum = 0, string? Amount = null, bool IsOpen = false)
{
    public bool IsGain => Weight > 0;

    public StoryHint Worth(float sum) => this with { Sum = sum, Amount = (sum > 0 ? "+" : "") + sum.ToReadableString() };

    /// <summary>"+2 mo", "---", or "++?" when it is open.</summary>
    public string Words => (Amount ?? new(IsGain ? '+' : '-', Math.Abs(Weight))) + (IsOpen ? "?" : "");
}
