/*
 * Tests how rewards are created from prototypes, granted in a list and paid into the purse. The
 * tests go in through the reward service, or through the game's Api.Reward for amounts, and read
 * the result from the purse, the modifiers, the events or the log. Part of a reward comes only
 * with time, so most payments are followed by a run of the world before the check. The last test
 * reads the JSON tables themselves and compares the reward types in them with the classes.
 */
using Newtonsoft.Json.Linq;
using R3;

namespace Tovlin.Game.Tests.Progression.Rewards;

public sealed class RewardTests : IDisposable
{
    private readonly FrameOfGame game = new();

    public RewardTests()
    {
        // Fixed limits make the expected amounts independent of the settings: at least 50, at most
        // 5000, and a tenth of the salary for an interstitial.
        var settings = game.Context.StaticData.GeneralSettings;
        (settings.MinimalSalaryReward, settings.MaximalSalaryReward, settings.InterstitialSalaryReward) = (50, 5000, 0.1f);
    }

    private RewardService Rewards => game.Context.Services.Reward;

    private CurrencyContainer.Dynamic Purse => game.Context.DynamicData.Currency;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_rewards_of_a_list_come_with_growing_pauses_and_unknown_ones_are_skipped()
    {
        Rewards.Grant([Star(1), new() { Type = "Nothing" }, Star(10), Star(100), Star(1000)]);
        Assert.Equal(1, Purse.Stars.Value);
        // Each reward fills its own decimal digit, so the sum tells which ones have come. The
        // waits add up: the second comes between 0.35 and 0.45 seconds, the third between 1.05 and
        // 1.2, the fourth between 2.1 and 2.3. The unknown type adds no stars and doesn't end the
        // list.
        foreach (var (seconds, stars) in new[] { (0.35, 1), (0.1, 11), (0.6, 11), (0.15, 111), (0.9, 111), (0.2, 1111) })
        {
            game.World.Run(seconds);
            Assert.Equal(stars, Purse.Stars.Value);
        }
    }

    [Fact]
    public void A_reward_that_fails_does_not_stop_the_others_of_its_list()
    {
        // The broken reward stands first, so the star can come only if its exception is caught and
        // logged.
        Rewards.Grant([new Broken(), Rewards.CreateReward(Star(1))]);
        game.World.Run(1);
        Assert.Equal(1, Purse.Stars.Value);
        Assert.Contains(game.Lines, line => line.Text.Contains("broken"));
    }

    [Theory]
    [InlineData(" StarReward ", 3L, null)]
    [InlineData("starReward", 3L, "[RewardServiceBase] Can't create reward 'starReward'.")]
    [InlineData("  ", 3L, "[RewardServiceBase] Reward prototype has empty type. Prototype ID: 'cell'.")]
    [InlineData("StarReward", "many", "[RewardServiceBase] Failed to initialize reward 'StarReward'.")]
    public void The_type_of_a_reward_must_be_exact_except_for_spaces(string type, object value, string? complaint)
    {
        var reward = Rewards.CreateReward(new SimpleRewardPrototype { ID = "cell", Type = type, Value = value });
        // A reward that can't be made comes back as null with a line in the log, not as an
        // exception.
        Assert.Equal(complaint is null, reward is not null);
        if (complaint is not null)
            Assert.Contains(game.Lines, line => line.Text == complaint);
    }

    [Fact]
    public void A_reward_with_the_weight_zero_is_never_chosen()
    {
        List<WeightedRewardPrototype> cells = [Weighted(1, 1), Weighted(2, 0), Weighted(3, 3)];
        var drawn = Enumerable.Range(0, 400).Select(_ => Rewards.CreateRandomReward(cells)!.Info!.Value).ToList();
        Assert.DoesNotContain(2, drawn);
        // Weights of 1 and 3 give the third cell three quarters of the draws, about 300 of 400.
        // The range is more than four standard deviations wide on each side, so chance hardly ever
        // breaks the test.
        Assert.InRange(drawn.Count(value => value == 3), 260, 340);
    }

    [Theory]
    [InlineData(500, false, 500)]
    [InlineData(500, true, 500)]
    [InlineData(0, false, 0)]
    [InlineData(-5, true, 0)]
    [InlineData(double.NaN, false, 0)]
    public void Only_positive_amounts_are_paid(double amount, bool silent, double money)
    {
        // NaN has its own row because each comparison with it is false: a check for amounts of
        // zero or less would let it through to the purse.
        game.Api.Reward.ApplyMoneyReward(amount, AccountingType.casino, silent);
        game.Api.Reward.ApplyTickersReward(amount, silent);
        game.World.Run(2);
        Assert.Equal((money, money), (Purse.Money.Value, Purse.Tickets.Value));
    }

    [Theory]
    [InlineData(0, 1, 50, 100, 0)]
    [InlineData(2000, 0.5, 1000, 200, 1000)]
    [InlineData(90000, 1, 5000, 5000, 90000)]
    public void Rewards_that_depend_on_the_salary_have_limits(
        float salary, float share, float immediate, float interstitial, float collection)
    {
        game.Context.DynamicData.Work.Salary = salary;
        var hub = game.Api.Reward;
        // A salary of 2000 with a share of 0.5 stays within the limits: 1000 at once and 200 for
        // the interstitial. At 90000 both are cut to 5000, but the collection isn't limited. At 0
        // the collection is 0, while the others still pay 50 and 100.
        Assert.Equal((immediate, interstitial, collection),
            (hub.ImmediateSalaryReward(share), hub.InterstitialReward(), hub.CollectionFromSalaryReward(share)));
    }

    [Fact]
    public void The_time_at_the_money_gun_counts_even_without_money()
    {
        var gun = game.Context.DynamicData.MoneyGun;
        var told = new List<double>();
        game.Context.Events.MoneyGun.OnCollect.Subscribe(collected => told.Add(collected.Money));
        // Two rounds of 30 seconds, the first without money. The time adds up to 60, but only the
        // second round is told, and EarnedMoney is back at 0 after it.
        foreach (var earned in new[] { 0, 80 })
        {
            (gun.SpentTime, gun.EarnedMoney) = (30, earned);
            game.Api.Reward.ApplyMoneyGunReward();
        }

        game.World.Run(2);
        Assert.Equal((60, 0, 80, 80), (gun.TotalSpentTime, gun.EarnedMoney, gun.TotalEarnedMoney, Purse.Money.Value));
        Assert.Equal([80], told);
    }

    [Theory]
    [InlineData(nameof(SalaryX2Reward), 30, ModifierType.SalaryX2, 30)]
    [InlineData(nameof(IapSalaryX2Reward), null, ModifierType.SalaryX2, -1)]
    [InlineData(nameof(ExtraSalaryEternalModifierReward), 100, ModifierType.ExtraSalary, -1)]
    [InlineData(nameof(AutoTapReward), 45, ModifierType.AutoTap, 45)]
    public void Boosts_last_for_their_time_or_for_ever(string type, int? value, ModifierType boost, int seconds)
    {
        Rewards.Grant(type, value);
        game.World.Run(1);
        var given = Assert.Single(game.Context.DynamicData.Modifiers.All[boost]);
        Assert.Equal(seconds < 0, given.Eternal);
        // The end is set when the boost is granted, and the clock then runs on for a second. The
        // tolerance of 1.1 seconds covers that. An expected -1 stands for a boost without end.
        Assert.Equal(seconds < 0 ? DateTime.MaxValue : game.Clock.UtcNow.AddSeconds(seconds), given.End, TimeSpan.FromSeconds(1.1));
    }

    [Theory]
    [InlineData(24, "2 yr")]
    [InlineData(18, "1.5 yr")]
    [InlineData(11, "11 mo")]
    [InlineData(-6, "-6 mo")]
    [InlineData(-12, "-1 yr")]
    public void Years_are_used_for_a_lifetime_of_a_year_or_more(int months, string text)
    {
        game.InEnglish();
        // The size of the number decides, not its sign: 11 and -6 stay months, while 18 becomes
        // 1.5 years and -12 becomes -1.
        Assert.Equal(text, ((LifeTimeRewardInfo)Rewards.CreateReward(typeof(LifeTimeReward), months)!.Info!).ValueString);
    }

    [Fact]
    public void Every_reward_that_a_table_names_has_a_class()
    {
        var tables = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "assets/PrototypesJson"), "*.json");
        // Looks at members at any depth whose name contains "Reward" or is "OnStart", and takes
        // the objects directly inside their value. This finds the cells of an array, but not a
        // reward that is written as a single object.
        var cells = tables.SelectMany(file => ((JContainer)JToken.Parse(File.ReadAllText(file))).Descendants().OfType<JProperty>())
            .Where(member => member.Name.Contains("Reward") || member.Name == "OnStart")
            .SelectMany(member => member.Value.Children<JObject>());
        var named = cells.Select(cell => cell["Type"]).Where(type => type?.Type == JTokenType.String)
            .Select(type => (string)type!).Distinct().ToList();
        // An empty list would pass the check below without testing anything, so a fair number of
        // types must be found first.
        Assert.InRange(named.Count, 15, 100);
        Assert.All(named, name => Assert.NotNull(ReflectionCache<IReward>.GetTypeByNme(name)));
    }

    /// <summary>
    /// The cast gives the value the type that Newtonsoft uses for whole numbers in a table when the
    /// target is an object.
    /// </summary>
    private static SimpleRewardPrototype Star(int count) => new() { Type = nameof(StarReward), Value = (long)count };

    private static SimpleRewardPrototype Money(int amount) => new() { Type = nameof(MoneyReward), Value = (long)amount };

    private static WeightedRewardPrototype Weighted(int stars, float weight) =>
        new() { Type = nameof(StarReward), Value = (long)stars, Weight = weight };

    private sealed class Broken : IReward
    {
        public IRewardInfo? Info => null;

        public void Initialize(Context context, Tovlin.App.GameApi api, object? data)
        {
        }

        /// <summary>
        /// The test looks for this message in the log.
        /// </summary>
        public void Apply() => throw new InvalidOperationException("broken");
    }
}
