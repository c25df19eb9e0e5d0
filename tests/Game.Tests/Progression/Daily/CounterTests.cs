/*
 * Checks every daily task and every achievement against the event that should move it, by pushing
 * events straight into the game's streams instead of playing. Both tests walk through a table of
 * cases and compare it with the types found by reflection, so a new kind of task without a case
 * makes them fail. The cases share one game and run in order, and some build on data that an
 * earlier one has left.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Progression.Daily;

/// <summary>Checks every counter that a table can name, with the event that it counts.</summary>
public sealed class CounterTests : IDisposable
{
    /// <summary>
    /// Adds one case per kind to both tables, where the kind becomes part of the counter's name,
    /// such as ApplyFoodCount and ApplyFood.
    /// </summary>
    private static readonly PropertyType[] Belongings =
        [PropertyType.Transport, PropertyType.Clothes, PropertyType.Relations, PropertyType.Food, PropertyType.Home];

    private readonly WholeGame game = new WholeGame().UntilReady();

    private Events Events => game.Context.Events;

    private DynamicData Data => game.Context.DynamicData;

    private BusinessPrototype Business => game.Context.StaticData.Business.Prototypes.List[0];

    public void Dispose() => game.End();

    /// <summary>
    /// The first value lists the counters that must react, in sorted order and parted by spaces. An
    /// empty one means that none may: an interstitial doesn't count as a watched advert.
    /// </summary>
    [Fact]
    public void Each_daily_task_counts_only_its_own_event()
    {
        (string Counters, Action Happen)[] cases =
        [
            ("DigGameCount", () => Events.DigMiniGame.OnDig.OnNext(default!)),
            ("DigChestCount", () => Events.DigMiniGame.OnChest.OnNext(default!)),
            ("BankCashbackCount", () => Events.Bank.OnCashbackClaimed.OnNext(7)),
            ("BankDepositCount", () => Events.Bank.OnSetDeposit.OnNext(default)),
            ("PlayMonths", () => Events.Cycle.MonthObservable.OnNext(Data.Cycle.CurrentDate)),
            ("SkipWork", () => Events.Work.OnWorkExperienceSpeedUp.OnNext(Data.Work.Current)),
            ("ApplyWork ApplyWorkCount", () => Events.Work.OnWorkChanged.OnNext(Data.Work.Current)),
            ("WatchAd", () => Events.Ad.OnAdWatch.OnNext(AdType.REWARDED)),
            ("", () => Events.Ad.OnAdWatch.OnNext(AdType.INTERSTITIAL)),
            ("CompleteQuests", () => Events.Goal.GoalCompleted.OnNext(default)),
            ("UpgradeBusinessCount", () => Events.Business.OnStar.OnNext(Business)),
            ("StoryEndId", () => Events.Story.OnStoryEnd.OnNext(new(game.Context.StaticData.StoryEventPrototype.List[0]))),
            .. Belongings.Select(kind => ($"Apply{kind}Count", (Action)(() => Change(kind)))),
        ];
        // Cuts the common start off each type name, so DailyTaskWatchAd becomes WatchAd, and
        // creates the task under that name. Sorting fixes the order in which the names are joined
        // later.
        var tasks = ReflectionCache<DailyTaskProgressManager>.GetAssignableTypes().Keys.Order().ToDictionary(
            name => name["DailyTask".Length..],
            name => game.Context.Services.DailyTasks.CreateEntity(new() { Task = $"{name["DailyTask".Length..]} : 0" }, default, 0));
        Assert.All(tasks.Values, task => Assert.Equal(0, task.Progress.ProgressRatio));
        foreach (var (counters, happen) in cases)
        {
            // ToList takes the open tasks before the event. Without it the filter would run
            // afterwards and miss the very tasks that have just become ready.
            var waiting = tasks.Where(task => task.Value.Status == DailyTaskStatus.InProgress).ToList();
            happen();
            Assert.Equal(
                counters, string.Join(' ', waiting.Where(task => task.Value.Status == DailyTaskStatus.Ready).Select(task => task.Key)));
        }

        // A counter that no case has reached is still at 0 and fails here.
        Assert.All(tasks.Values, task => Assert.Equal(1, task.Progress.Current));
    }

    /// <summary>
    /// Reach changes the data and Tell sends the event. They are apart so that the test can look at
    /// the state between them.
    /// </summary>
    [Fact]
    public void Each_achievement_is_ready_when_its_target_is_reached()
    {
        var car = game.Context.StaticData.Garage.Repository.List[0];
        (string Task, int Target, Action Reach, Action Tell)[] cases =
        [
            ("ApplyWork", 5, () => Data.Work.Level = 5, () => Events.Work.OnWorkChanged.OnNext(Data.Work.Current)),
            ("ApplyEducation", 5, () => Data.Education.CompletedLevel = 5, () => Events.Education.OnEducationChange.OnNext(default)),
            ("OpenBusiness", 1, () =>
                Data.Business.ActiveBusinesses.Add(new() { Stars = 1 }), () => Events.Business.OnOpen.OnNext(Business)),
            ("UpgradeBusiness", 1, () => Data.Business.ActiveBusinesses[0].Stars = 2, () => Events.Business.OnStar.OnNext(Business)),
            ("HireManager", 99, HireForAll, () => Events.Business.OnHireGlobalManager.OnNext(default)),
            ("GetCar", 1, () => Data.Garage.List.Add(new() { Id = car.ID, Prototype = car }), () => Events.Garage.OnGarageBuy.OnNext(car)),
            ("UpgradeCar", 1, () => Data.Garage.List[0].Upgraded = true, () => Events.Garage.OnGarageUpgrade.OnNext(default)),
            ("SetBankDeposit", 5, () => Data.Bank.TotalOpenedDeposits = 5, () => Events.Bank.OnSetDeposit.OnNext(default)),
            ("ClaimBankDeposit", 5, () => Data.Bank.TotalClaimedDeposits = 5, () => Events.Bank.OnClaimDeposit.OnNext(default)),
            ("SlotsSpin", 5, () => Data.Slots.TotalSpinsCount = 5, () => Events.Slots.OnSpin.OnNext(default!)),
            ("MoneyGunEarn", 5, () => Data.MoneyGun.TotalEarnedMoney = 5, () => Events.MoneyGun.OnCollect.OnNext(default)),
            ("CompleteGoal", 30, () => Data.Goal.GoalIndex = 30, () => Events.Goal.GoalCompleted.OnNext(default)),
            ("MaxMoney", 9000, () => Data.Currency.MaxMoney = 9000, () => game.Context.Services.Currency.Add(CurrencyType.Money, 1, true)),
            ("ApplyEnvironment", 4, () => Data.Environment[PropertyType.Transport].Level = 4, () => Change(PropertyType.Transport)),
            .. Belongings.Select(
                kind => ($"Apply{kind}", 5, (Action)(() => Data.Environment[kind].Level = 5), (Action)(() => Change(kind)))),
        ];
        // Each type needs exactly one case, so a new achievement type has to be added to the table
        // above.
        Assert.Equal(ReflectionCache<IAchievementNewTask>.GetAssignableTypes().Count, cases.Length);
        Data.Cycle.Work = false;
        // The order matters: UpgradeBusiness raises the business that OpenBusiness has added,
        // UpgradeCar needs the car from GetCar, and ApplyEnvironment sets Transport to 4 before
        // its own case sets it to 5.
        foreach (var (name, target, reach, tell) in cases)
        {
            var task = game.Context.Services.AchievementsNew.CreateTask(new() { Tasks = [new() { Type = name, Value = target }] })!;
            var isReady = task.Check();
            // The flag changes only when the task itself gives notice. The watch ends with each
            // round, so no earlier task writes into a later one.
            using var watch = R3.ObservableSubscribeExtensions.Subscribe(task.Bind(), _ => isReady = task.Check());
            reach();
            // Still false although the data has reached the target, which shows that it is the
            // event that brings the news.
            Assert.False(isReady, name);
            tell();
            game.World.WaitFor(() => isReady, 2, name);
        }

        void HireForAll()
        {
            // With no business left, the endless global manager alone must satisfy the target of
            // 99.
            Data.Business.ActiveBusinesses.Clear();
            Data.Business.GlobalManagerState = BusinessContainer.EGlobalManagerState.Endless;
        }
    }

    /// <summary>
    /// Only announces the kind with its current ID. The level has to be set before this is called.
    /// </summary>
    private void Change(PropertyType kind) =>
        Events.Properties.OnAnyPropertyChanged.OnNext(new(Data.Environment[kind].CurrentID.Value, kind));
}
