/*
 * Checks what the player is paid for time away from the game. Each test adds seconds to the stored
 * offline interval and lets CheckOfflineTime turn them into money, which starts at 0 so that the
 * balance is the pay itself.
 */
namespace Tovlin.Game.Tests.Simulation.Money;

public sealed class OfflineIncomeTests : IDisposable
{
    private readonly SmallLife life = new();

    public OfflineIncomeTests()
    {
        var offline = life.Services.OfflineIncome;
        (offline.MinOfflineTime, offline.MaxOfflineTime) = (60, 43200);
        (offline.OfflineMultiplier, offline.MinOfflineReward, offline.MaxReward) = (0.5, 100, 50000);
        life.Services.Work.SetWorkRaw("w1");
        life.Money = 0;
    }

    public void Dispose() => life.Dispose();

    /// <summary>
    /// Job w1 pays 100 and the multiplier is 0.5, so 60 seconds give 60 * 100 * 0.5 = 3000, and
    /// 60.01 give 3000.5, rounded up. Below 60 seconds nothing is paid, and the longest absence
    /// stops at the reward limit of 50000.
    /// </summary>
    [Theory]
    [InlineData(59, 1, 0)]
    [InlineData(60, 1, 3000)]
    [InlineData(60.01, 1, 3001)]
    [InlineData(60, 3, 9000)]
    [InlineData(72000, 1, 50000)]
    public void An_absence_is_paid_by_its_length_up_to_a_limit(double seconds, float multiplier, double money)
    {
        life.Services.PremiumModifiers.AddModifier(
            new() { ID = "a", ModifierType = EPremiumModifierType.OfflineIncomeMultiplier, Multiplier = multiplier });
        ComeBack(seconds);
        // A second check with no new time must add nothing, which shows that the first one used up
        // the interval.
        ComeBack(0);
        Assert.Equal(money, life.Money);
    }

    /// <summary>
    /// The car g1 matches the level of w2. Its price of 60000 replaces the limit of 50000 only when
    /// the absence is longer than 7200 seconds.
    /// </summary>
    [Theory]
    [InlineData(7200, 50000)]
    [InlineData(7201, 60000)]
    public void After_two_hours_the_pay_is_enough_for_the_car_of_the_job(double seconds, double money)
    {
        life.Services.Work.SetWorkRaw("w2");
        var car = life.Context.StaticData.Garage.Repository.Data["g1"];
        car.Cost = 60000;
        ComeBack(seconds);
        Assert.Equal(money, life.Money);
    }

    [Theory]
    [InlineData("", DeathType.None)]
    [InlineData("w1", DeathType.Age)]
    public void An_absence_without_a_job_or_after_a_death_is_not_paid(string work, DeathType dead)
    {
        life.Services.Work.SetWorkRaw(work);
        life.Data.PlayerInfo.Dead = dead;
        ComeBack(600);
        // With a job and a living hero again, the 600 seconds would bring 30000 if they had been
        // kept, so the refused time must be gone.
        life.Services.Work.SetWorkRaw("w1");
        life.Data.PlayerInfo.Dead = DeathType.None;
        ComeBack(0);
        Assert.Equal(0, life.Money);
    }

    private void ComeBack(double seconds)
    {
        life.Data.Lifecycle.TotalLocalOfflineInterval += TimeSpan.FromSeconds(seconds);
        life.Services.OfflineIncome.CheckOfflineTime();
    }
}
