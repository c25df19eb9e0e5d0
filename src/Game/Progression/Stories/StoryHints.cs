namespace Tovlin.Progression.Stories;

/// <summary>What an answer is good for and what it costs, as sums that fit on its button.</summary>
public sealed class StoryHints(Context context)
{
    /// <summary>So many months of life are worth about as much as a month's pay.</summary>
    public const float MonthsOfSalary = 4;

    /// <summary>Between what was and what will be.</summary>
    public const string Arrow = " → ";

    /// <summary>The kind of texts that say whom a gift is for.</summary>
    private const string Gift = "story.mark";

    /// <summary>The picture of what he will owe.</summary>
    private const string Later = "Bill";

    /// <summary>Whatever he owns stands before all sums.</summary>
    private const float MuchToLose = 100;

    /// <summary>Good to have, and nothing that a life hangs on.</summary>
    private const float LittleGift = 0.01f;

    /// <summary>Time to live is told apart from health.</summary>
    public static string PictureOf(IRewardInfo gain) => gain is LifeTimeRewardInfo ? "Calendar" : gain.Icon;

    /// <summary>More than full, whatever he had before.</summary>
    public static string Raised(VitalDynamic vital, IReward reward) =>
        $"{Math.Floor(vital.Value.Value)}{Arrow}{MostWith(vital, reward)}";

    /// <summary>There is room for so much of it for the rest of the life.</summary>
    public static double MostWith(VitalDynamic vital, IReward reward) => vital.MaxValue + (reward.Info?.Value ?? 0);

    /// <summary>After the last first of a month nothing counts any more but what stays.</summary>
    private bool IsFarewell =>
        context.DynamicData.PlayerInfo.LifeTimeLeft.TotalDays < PlayerUtils.DaysToNextMonth(context.DynamicData.Cycle.CurrentDate);

    /// <summary>A change does something to him: nobody is more than well.</summary>
    public bool IsFelt(VitalDynamic vital, double change) => !IsFarewell && (change <= 0 || vital.Value.Value < vital.MaxValue);

    /// <summary>
    /// First the most that the answer may bring, then the most that it may cost, also by a game that is lost, then what comes only later,
    /// and last what no money buys back.
    /// </summary>
    public List<StoryHint> Of(StoryEvent story, StoryActionPrototype answer)
    {
        List<StoryHint>[] ends = answer.SubGame.IsValid() && story.Actions.ElementAtOrDefault(answer.SubGameFailAction) is { } lost
            ? [Weigh(story, answer), Weigh(story, context.Services.Story.Costs.Payable(story, lost))]
            : [Weigh(story, answer)];
        var hints = ends.SelectMany(end => end).Select(hint => hint with
        {
            IsOpen = !Array.TrueForAll(ends, end => end.Exists(other => (other.Icon, other.IsGain) == (hint.Icon, hint.IsGain))),
        });
        return
        [
            .. hints.OrderByDescending(hint => hint.IsGain)
                .ThenBy(hint => hint.Icon == Later)
                .ThenByDescending(hint => Math.Abs(hint.Weight))
                .DistinctBy(hint => (hint.Icon, hint.IsGain)),
            .. MarksOf(story, answer),
        ];
    }

    /// <summary>
    /// What stands above an answer: that it is a game, why he can't give it, what pays for it instead, why another one stands in its place,
    /// or why he would lose the bet that he had agreed to. Mostly nothing.
    /// </summary>
    public string TitleOf(StoryEvent story, StoryActionPrototype answer)
    {
        if (context.Services.Story.Costs.Affordable(story, answer) is null)
            return Text("story.hint.lack", LackOf(story, answer));
        var asked = answer.InsteadOf ?? story.Actions.Find(
            other => other is { Enabled: true, CantPayAction: > 0 } && story.Actions.ElementAtOrDefault(other.CantPayAction) == answer);
        if (asked is not null && (answer.MonthsForSalary > 0 || answer.AsksAgain > 0))
            return Text(
                asked.IsFeat ? "story.hint.lost" : answer.MonthsForSalary > 0 ? "story.hint.in_time" : "story.hint.lack",
                LackOf(story, asked));
        if (answer.SubGame.IsValid())
            return Text("story.hint.skill");
        var feat = VisitsAfter(answer).SelectMany(visit => visit.Row.Actions).FirstOrDefault(other => other.IsFeat);
        return feat is null ? "" : Text("story.hint.won", string.Join(' ', PrizesOf(feat)), feat.Strain);
    }

    /// <summary>What he gets who does what he has bet on.</summary>
    private IEnumerable<string> PrizesOf(StoryActionPrototype feat)
    {
        var given = (feat.Rewards ?? []).Select(context.Api.Reward.CreateReward).ToList();
        return new[]
            {
                ("Health", Math.Max(0, feat.Health) + given.OfType<HealthReward>().Sum(reward => reward.Info?.Value ?? 0)),
                ("Joy", Math.Max(0, feat.Happiness) + given.OfType<JoyReward>().Sum(reward => reward.Info?.Value ?? 0)),
            }
            .Where(prize => prize.Item2 > 0)
            .Select(prize => $"{prize.Item1.SpriteTag()}+{prize.Item2}");
    }

    /// <summary>What he has too little of for it, as "has/needs".</summary>
    private string LackOf(StoryEvent story, StoryActionPrototype answer)
    {
        var (data, price) = (context.DynamicData, -context.Services.Story.Costs.SumOf(story, answer));
        if (price > data.Currency.Money.Value)
            return "Money".SpriteTag() + OutOf(data.Currency.Money.Value, price);
        return StoryCosts.TakesAll(data.Health, answer.Health)
            ? Strength("Health", data.Health, answer.Health)
            : Strength("Joy", data.Joy, answer.Happiness);

        static string Strength(string icon, VitalDynamic vital, int change) =>
            $"{icon.SpriteTag()}{Math.Floor(vital.Value.Value)}/{1 - change}";

        static string OutOf(double money, double price)
        {
            // Who lacks only a little would read the same sum twice.
            var (has, needs) = CurrencyUtils.Compare(money, price);
            return $"{has}/{needs}";
        }
    }

    /// <summary>
    /// What would do him no good now, how the partner will be because of it, with the joy that he then lacks, and whether it is still told
    /// of him when he is gone.
    /// </summary>
    private IEnumerable<StoryHint> MarksOf(StoryEvent story, StoryActionPrototype answer)
    {
        if (GiftOf(answer) is { } gift)
        {
            yield return new("Keepsake", 0, Text($"{Gift}.{gift}"));
            yield break;
        }

        if (answer.Health > 0 && !IsFelt(context.DynamicData.Health, answer.Health) && !IsFarewell)
            yield return new("Health", 0, Text("story.hint.full"));
        if (answer.Happiness > 0 && !IsFelt(context.DynamicData.Joy, answer.Happiness) && !IsFarewell)
            yield return new("Joy", 0, Text("story.hint.full"));
        if (PartnerAfter(answer) is { } state)
            yield return new($"{PropertyType.Relations}", 0, Text($"love.mark.{state}"));
        if (JoyLostBy(answer) is > 0 and var joy)
            yield return new("Joy", -joy / StoryActionPrototype.PointsOfSalary, EnvironmentBonus.Loss(joy));

        // What comes of every answer helps nobody to choose.
        if (IsKept(answer) && !story.Actions.TrueForAll(other => !other.Enabled || IsKept(other)))
            yield return new("Keepsake", 0, Text("story.mark.kept"));
    }

    /// <summary>What he goes without each month from then on, because the partner isn't well with him any more.</summary>
    public float JoyLostBy(StoryActionPrototype answer) =>
        context.Services.Partner is { State: PartnerState.Well } partner && PartnerAfter(answer) is not null ? partner.MonthlyJoy : 0;

    /// <summary>How the partner will be because of an answer; none when that changes nothing.</summary>
    private PartnerState? PartnerAfter(StoryActionPrototype answer)
    {
        var triggers = answer.TriggersArray ?? [];
        var then = context.StaticData.StoryEventPrototype.List.Find(
            later => later.PartnerUntilThen != PartnerState.Well && later.ComesOf(triggers));
        return then?.PartnerUntilThen is { } state && state != context.Services.Partner.State ? state : null;
    }

    /// <summary>Who gives something to the town is told whom it is for, not how he will feel.</summary>
    private static string? GiftOf(StoryActionPrototype answer) =>
        Array.Find(answer.TriggersArray ?? [], trigger => LocalizationUtils.HasText($"{Gift}.{trigger}"));

    private static bool IsKept(StoryActionPrototype answer) => Array.Exists(answer.TriggersArray ?? [], Deeds.IsKept);

    private List<StoryHint> Weigh(StoryEvent story, StoryActionPrototype end)
    {
        var result = context.Services.Story.GenerateReward(story, end);
        var isGift = GiftOf(end) is not null;
        List<StoryHint> hints =
        [
            Weigh("Money", result.Money, context.DynamicData.Work.Salary),
            Weigh("Health", IfFelt(context.DynamicData.Health, result.Health), StoryActionPrototype.PointsOfSalary),
            Weigh("Joy", IfFelt(context.DynamicData.Joy, result.Happiness), StoryActionPrototype.PointsOfSalary),
            .. result.Rewards.SelectMany(Weigh),
        ];
        hints.RemoveAll(hint => hint.Weight == 0);
        List<StoryHint> later = [.. WeighLater(end)];
        return later.Count == 0 ? hints : [.. hints.Select(hint => hint with { Amount = Text("story.hint.now", hint.Amount) }), .. later];

        int IfFelt(VitalDynamic vital, int change) => !isGift && IsFelt(vital, change) ? change : 0;
    }

    private static StoryHint Weigh(string icon, float sum, float ofSalary) =>
        new(icon, sum == 0 ? 0 : sum / ofSalary, (sum > 0 ? "+" : "") + sum.ToReadableString());

    /// <summary>The bill that somebody will bring because of it, and for a bet what he must be able to do instead.</summary>
    /// <param name="end">The answer, or what comes of it.</param>
    /// <param name="isTold">As a sentence of its own, where there is room for one.</param>
    public IEnumerable<StoryHint> WeighLater(StoryActionPrototype end, bool isTold = false)
    {
        foreach (var (visit, months) in VisitsAfter(end))
        {
            var price = visit.Actions[0].Money;
            var sum = (-price * context.DynamicData.Work.Salary).ToReadableString();
            var place = isTold ? "story.result" : "story.hint";
            yield return new(Later, price, visit.Actions.Find(answer => answer.IsFeat) is { Strain: var strain }
                ? Text($"{place}.wager", strain, sum, months)
                : Text($"{place}.bill", sum, months));
        }
    }

    /// <summary>Who will come for money because of it, and in how many months.</summary>
    private IEnumerable<(StoryEventPrototype Row, int Months)> VisitsAfter(StoryActionPrototype answer)
    {
        var fired = answer.TriggersArray ?? [];
        foreach (var visit in context.StaticData.StoryEventPrototype.List.Where(row => row.IsAnnounced))
        {
            var wait = visit.Conditions?.Find(
                one => one.Triggers.Intersect(fired).Any() && !Array.Exists(fired, trigger => one.Triggers.Contains("!" + trigger)));
            if (wait is not null)
                yield return (visit, wait.DelayMonths);
        }
    }

    /// <summary>Guests give and take years of a life, or put something simpler in the place of what he has.</summary>
    private IEnumerable<StoryHint> Weigh(IReward reward) => reward switch
    {
        MaxHealthReward => [Raise("Health", context.DynamicData.Health, reward)],
        MaxJoyReward => [Raise("Joy", context.DynamicData.Joy, reward)],
        WorkBoosterReward { Kinds: var kinds } => kinds.Select(kind => new StoryHint($"{kind}", -MuchToLose, Text("story.hint.gone"))),
        { Info: LifeTimeRewardInfo { Value: var months } time } =>
            [new(PictureOf(time), (float)months / MonthsOfSalary, Text(time.Name).Format((months > 0 ? "+" : "") + time.ValueString))],
        SalaryX2Reward { Info: RewardInfoWithDescription boost } => [new(boost.Icon, LittleGift, $"×2 {boost.ValueText}")],
        TicketReward { Info: { } tickets } => [new(tickets.Icon, LittleGift, $"+{tickets.Value}")],
        _ => [],
    };

    private static StoryHint Raise(string icon, VitalDynamic vital, IReward reward) => new(icon, 1, Raised(vital, reward));
}

/// <param name="Icon">Of what it is about.</param>
/// <param name="Weight">In salaries, about; less than nothing for a loss, and nothing for what has no price.</param>
/// <param name="Amount">"Life +2 mo", or a word for something that can't be counted.</param>
/// <param name="IsOpen">A game decides whether it comes to that.</param>
public readonly record struct StoryHint(string Icon, float Weight, string Amount, bool IsOpen = false)
{
    public bool IsGain => Weight > 0;

    public bool IsMark => Weight == 0;

    public string Words => IsOpen ? Amount + "?" : Amount;
}
