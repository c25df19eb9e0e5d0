/*
 * Offers the steps of everything that runs on a timer: food, training, bank deposits, rent and
 * improvements of the home. Each method asks the services how far a thing has got and offers only
 * the step that fits, to start it or to collect it; while it is still running, there is no deed
 * for it. Dishes and improvements go through Cook and Improve, which take the money before they
 * start the timer. The other deeds call their service directly.
 */
using HouseUpgradeState = Tovlin.Simulation.Environments.EnvironmentService.HouseUpgradeState;

namespace Tovlin.Game.Tests.Balance;

/// <content>What takes real time until it is ready: dishes, training, improvements of the home, deposits.</content>
internal sealed partial class Choices
{
    /// <summary>The part of a dish's cooking time that the player saves by tapping.</summary>
    private const float TappedAway = 0.4f;

    /// <summary>The strength that the player adds to a training by tapping.</summary>
    private const int TappedStrength = 15;

    private EnvironmentService Belongings => game.Services.Environment;

    /// <summary>
    /// The next step towards better food: all dishes of the current food one after the other, then the search for the next food.
    /// </summary>
    public IEnumerable<Deed> Food()
    {
        // The current food owns the dishes, and the next one is what the search is for.
        var (food, next) = (Belongings.GetCurrentFoodId(), Belongings.GetFoodSearchCandidateId());
        // A dish in the making blocks all else: until it is collected, neither another dish nor a
        // search is offered. The index counts from 0, the name from 1.
        if (Belongings.TryGetActiveFoodUpgrade(out _, out var cooking, out _))
        {
            if (Belongings.IsFoodUpgradeReady(food, cooking))
                yield return FoodDeed($"dish {cooking + 1} of {food}", 0, () => Belongings.TryCollectFoodUpgrade(food, cooking));
            yield break;
        }

        // Without a next food there is no step to take, so the dishes of the current food are not
        // offered either.
        if (next is null)
            yield break;
        if (Belongings.IsFoodSearchInProgress(next))
        {
            // A search can be claimed only when no time at all remains.
            if (Belongings.GetFoodSearchRemaining(next) == TimeSpan.Zero)
                yield return FoodDeed(next, 0, () => Belongings.TryClaimFoodSearch(next)) with { IsNews = true };
            yield break;
        }

        // The search comes first as soon as the dishes no longer lock it. Otherwise the next dish
        // is due.
        if (!Belongings.IsFoodSearchLockedByUpgrades(next, out _, out _))
        {
            var seconds = Belongings.GetFoodPrototype(next)!.SearchDuration;
            yield return FoodDeed($"the search for {next}", 0, () => Belongings.TryStartFoodSearch(next, seconds));
        }
        else if (Belongings.GetFoodUpgradeState(food) is { } state && Belongings.GetFoodPrototype(food) is { } row)
        {
            // Takes the lowest index not yet collected: with 0 and 1 collected it is 2, named dish
            // 3. First throws if none is left, so this relies on the search being locked only
            // while a dish is missing.
            var dish = Enumerable.Range(0, row.Upgrades.Count).First(index => !state.CollectedUpgradeIndexes.Contains(index));
            yield return FoodDeed($"dish {dish + 1} of {food}", row.Upgrades[dish].Cost, () => Cook(food, dish, row.Upgrades[dish]));
        }
    }

    public IEnumerable<Deed> Gym()
    {
        var gym = game.Services.Gym;
        if (!IsOpen(PropertyType.Strength) || gym.IsMaxLevel())
            yield break;
        // The two answers are checked one by one. A training that is active but not ready yields
        // nothing.
        var (isActive, isReady, _) = gym.GetActivityStatus();
        if (!isActive)
            yield return new(PropertyType.Strength, "a short training", 0, () => gym.StartActivity(0));
        if (isReady)
        {
            // One deed does both: it claims the training and then adds the strength from tapping.
            yield return new(PropertyType.Strength, "the end of a training", 0, () =>
            {
                gym.Claim();
                gym.AddTapStrength(TappedStrength);
            });
        }
    }

    /// <summary>Cashback and finished deposits that the player can collect.</summary>
    public IEnumerable<Deed> Money()
    {
        var bank = game.Services.Bank;
        if (game.Services.Trigger.IsActivated(GameTriggers.CashbackUnlocked) && game.Data.Bank.Cashback.Accumulated > 0)
            yield return new(PropertyType.None, "cashback", 0, game.Api.Bank.ClaimBankCashback);
        foreach (var deposit in game.Data.Bank.Deposits.Where(deposit => deposit.State == BankDepositState.Done))
            yield return new(PropertyType.None, $"the end of {deposit.Prototype.ID}", 0, () => bank.ClaimDepositReward(deposit));
    }

    public IEnumerable<Deed> Rent()
    {
        // Only the home in which the player lives now is asked for rent. Its id is kept for the
        // deed, even if he moves before it is done.
        var home = game.Data.Environment[PropertyType.Home].CurrentID.Value;
        if (Belongings.GetCollectableRent(home) > 0)
            yield return new(PropertyType.None, "rent", 0, () => Belongings.TryCollectRent(home, out _));
    }

    /// <summary>A deed for each free deposit, the shortest first. The player puts in as much as the bank accepts.</summary>
    public IEnumerable<Deed> Deposits()
    {
        // Rounded down to whole money: 250.7 becomes 250, and 0.8 becomes 0, which offers nothing.
        // All deeds of one call share this amount, so after one of them has been done, the others
        // no longer fit what the bank accepts and the page must be asked again.
        var amount = Math.Floor(game.Services.Bank.MaxMoneyDeposit());
        if (!game.Services.Trigger.IsActivated(GameTriggers.DepositsUnlocked) || amount < 1)
            return [];
        return
            from deposit in game.Data.Bank.Deposits
            where deposit.State == BankDepositState.Available
            select new Deed(PropertyType.None, deposit.Prototype.ID, amount, () => game.Services.Bank.SetDeposit(deposit, amount, 0));
    }

    /// <summary>The steps until the home is let: three improvements, then the tenants.</summary>
    public IEnumerable<Deed> Improvements()
    {
        var id = game.Data.Environment[PropertyType.Home].CurrentID.Value;
        // An unknown id and a home without rent both end here.
        if (game.Tables.Environments.HousesPrototypes.Data.GetValueOrDefault(id) is not { Rent: > 0 } house)
            yield break;
        // Each improvement has its own state, so one call can offer to start one and to collect
        // another. Take keeps the index within the number of improvements that the service knows,
        // should the table list more prices.
        foreach (var (index, price) in house.RentUpgradeCosts.Take(EnvironmentService.HouseUpgradesCount).Index())
        {
            var state = Belongings.GetHouseUpgradeState(id, index);
            if (state == HouseUpgradeState.NotStarted)
                yield return HomeDeed($"improvement {index + 1} of {id}", price, () => Improve(id, index, price));
            if (state == HouseUpgradeState.ReadyToCollect)
                yield return HomeDeed($"the end of improvement {index + 1}", 0, () => Belongings.TryCollectHouseUpgrade(id, index));
        }

        // The service decides when tenants may come; the loop above does not count finished
        // improvements.
        if (Belongings.GetHouseRentButtonState(id) == EnvironmentService.HouseRentButtonState.ReadyToStart)
            yield return HomeDeed($"tenants for {id}", 0, () => Belongings.TryStartRent(id));
    }

    private static Deed FoodDeed(string name, double price, Action act) => new(PropertyType.Food, name, price, act);

    private static Deed HomeDeed(string name, double price, Action act) => new(PropertyType.Home, name, price, act);

    private void Cook(string food, int dish, FoodUpgradePrototype upgrade)
    {
        // If the payment fails, nothing is started and the dish stays on offer.
        if (!game.Api.SpentMoney(upgrade.Cost, new(AccountingType.food_upgrades, "FoodUpgrade", $"{food}_{dish}"), notify: true))
            return;
        Belongings.TryStartFoodUpgrade(food, dish);
        // This must follow the start, as it shortens a dish that is already cooking. For a
        // duration of 100, tapping takes off 40 at once. Dishes with another way of speeding up
        // run their full time.
        if (upgrade.SpeedUpMode == FoodUpgradeSpeedUpMode.Tap)
            Belongings.TrySpeedUpFoodUpgradeByTap(food, dish, TappedAway * upgrade.Duration);
    }

    private void Improve(string home, int index, float price)
    {
        // The improvement starts only if the payment went through.
        if (game.Api.SpentMoney(price, new(AccountingType.house_upgrades, "HouseUpgrade", $"{home}_{index}"), notify: true))
            Belongings.TryStartHouseUpgrade(home, index);
    }
}
