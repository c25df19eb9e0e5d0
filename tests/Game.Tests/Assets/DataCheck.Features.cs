/*
 * Goes through the tables of the game's side features and compares them with each other, with the
 * general settings, and with the texts and pictures they name. There are two entry points:
 * CheckFeatures covers doors, businesses, cars, the gym, cards, the bank and bonuses, while
 * CheckMiniGames covers the quiz, the digging board and the slots, then calls the checks for the
 * digging event, panels, opponents and places. They share the loaded tables in _data, and neither
 * depends on the other having run.
 */
namespace Tovlin.Game.Tests.Assets;

/// <summary>Checks businesses, cars, the gym, cards, the bank, bonuses, and the small games.</summary>
public sealed partial class DataCheck
{
    private void CheckFeatures()
    {
        CheckDoors();
        CheckBusinesses();
        foreach (var (at, car) in Rows("Garage", _data.Garage.Repository.List))
        {
            at.Texts([car.Name, .. car.Params.Split(';'), .. car.UpgradedParams.Split(';')]);
            at.Pictures(car.Image, car.ImageOff);
            // One job must match both numbers. A car with WorkLevel 12 and WorkCategory 2 fails if
            // job 12 belongs to category 3, even if other jobs are in category 2.
            at.Expect(
                _data.Work.Repository.List.Any(job => job.Level == car.WorkLevel && (int)job.Category == car.WorkCategory),
                "its job is in another chapter, so no market lists it");
        }

        foreach (var (at, level) in Rows("Gym", _data.Gym.List))
        {
            at.Expect(level.Points > 0 && level.Points1 > 0 && level.Timer1 > 0, "Points, Points1 and Timer1 must be above 0");
            at.Texts($"{level.ID.Replace('_', '.')}.title");
        }

        CheckCards();
        foreach (var (at, deposit) in Rows("BankDeposites", _data.Bank.Deposits))
        {
            at.Texts(deposit.Title);
            at.Pictures(deposit.Key);
            at.Expect(deposit is { SecondsInterval: > 0, Rate: > 0 }, "SecondsInterval and Rate must be above 0");
        }

        foreach (var (at, bonus) in Rows("PremiumModifiers", _data.PremiumModifierSettings.List))
        {
            at.Texts(bonus.Name, bonus.Description);
            at.Pictures(bonus.Key);
            at.Expect(bonus.Multiplier > 0, "Multiplier must be above 0");
        }
    }

    private void CheckBusinesses()
    {
        var s = _data.GeneralSettings;
        foreach (var (at, firm) in Rows("Businesses", _data.Business.Prototypes.List))
        {
            at.Texts(firm.Name, firm.ID.Replace('_', '.') + ".desc");
            at.Pictures(firm.Key);
            // StarsIncomeCoef needs one entry more than Stars, as a firm without stars has a
            // coefficient too. With a maximum of 5 stars, that makes at least 5 prices and 6
            // coefficients.
            at.Expect(
                firm.Stars.Count >= s.BusinessMaxStars && firm.StarsIncomeCoef.Count > s.BusinessMaxStars,
                "a star has no price or pays nothing");
            at.Expect(firm is { CycleDays: > 0, Income: > 0 }, "CycleDays and Income must be above 0");
        }

        CheckSteps("Businesses", _data.Business.Prototypes.List.Select(firm => firm.Level));
        var chapters = _data.Business.Prototypes.List.Select(firm => firm.Category).Distinct().ToList();
        // Rows 1, 1, 2, 3 give the categories 1, 2, 3, which are in order. Category 2 then needs a
        // car with WorkCategory 1, and category 3 one with 2. The first category is skipped
        // because no car has to open it.
        new Place(this, "Businesses", "categories").Expect(
            chapters.SequenceEqual(chapters.Order())
                && chapters.Skip(1).All(chapter => _data.Garage.Repository.List.Any(car => car.WorkCategory == chapter - 1)),
            "the categories must be in order, and each must have a car that opens it");

        foreach (var (at, manager) in Rows("BusinessManagers", _data.Business.Managers))
        {
            at.Texts([manager.Name, .. manager.Descriptions]);
            at.Pictures(manager.Key);
            if (manager.Iap.Length > 0)
                at.Product(manager.Iap);
        }

        // Goes through the enum rather than the table, so a role added to BusinessManagerType
        // fails here until a manager has it.
        foreach (var role in Enum.GetValues<BusinessManagerType>())
            new Place(this, "BusinessManagers", $"{role}").Expect(
                _data.Business.Managers.Any(manager => manager.Type == role),
                "no manager has this role");
        Need(
            _data.Business.Managers.Any(manager => manager.ID == s.TimedRewardManagerId), "TimedRewardManagerId",
            "there is no such manager");
    }

    private void CheckCards()
    {
        var s = _data.GeneralSettings;
        foreach (var (at, card) in Rows("Cards", _data.Collection.Cards))
        {
            at.Texts($"{card.ID.Replace('_', '.')}.title", $"collection.card.category.{card.Category}");
            at.Pictures(card.Icon, card.Category + "On", card.Category + "Off");
            at.Expect(s.CollectionsRewardTimeoutSec.ContainsKey(card.Category), $"CollectionsRewardTimeoutSec has no \"{card.Category}\"");
            // An upgrade can be paid in cards or money, and either list may be empty, so the
            // longer one gives the number of upgrades. ProfitList also holds the value before the
            // first upgrade: three upgrades need four values.
            var steps = Math.Max(card.CardsToUpgrade.Count, card.MoneyToUpgrade.Count);
            at.Expect(
                steps is > 0 and <= 3 && card.ProfitList.Count == steps + 1,
                "it needs one to three upgrades, and one more value in ProfitList");
            // A card that is upgraded with money passes without being in a bag. One without prices
            // in money has to be in at least one.
            at.Expect(
                card.MoneyToUpgrade.Count > 0 || _data.Collection.CardsToDrop.Any(bag => bag.CardIds.Contains(card.ID)),
                "no record of CardsDropLogic contains it");
        }

        foreach (var (at, bag) in Rows("CardsDropLogic", _data.Collection.CardsToDrop))
        {
            foreach (var id in bag.CardIds.Except(_data.Collection.Cards.Select(card => card.ID)))
                at.Expect(false, $"there is no card \"{id}\"");
        }

        // The setting may name the same bag many times, and Distinct keeps a missing one from
        // being reported again for each.
        foreach (var bag in s.CardDropLogic.Distinct())
            Need(_data.Collection.CardsToDrop.Any(row => row.ID == $"{bag}"), "CardDropLogic", $"CardsDropLogic has no record {bag}");
        foreach (var (at, pack) in Rows("StickerPacks", _data.StickerPacks.Map.Values))
        {
            at.Texts(pack.Description);
            at.Pictures(pack.Icon);
            at.Expect(pack.CardsCount > 0, "CardsCount must be above 0");
        }
    }

    private void CheckMiniGames()
    {
        foreach (var (at, question) in Rows("sub_games_education", _data.SubGames.EducationPrototypes.List))
        {
            var answers = question.Answers.Split(';');
            at.Texts([question.Question, .. answers]);
            // CorrectAnswer counts from 0, and -1 is allowed as well. With three answers, the
            // valid values are -1, 0, 1 and 2.
            at.Expect(
                answers.Length <= 6 && question.CorrectAnswer >= -1 && question.CorrectAnswer < answers.Length,
                "there are more than six answers, or CorrectAnswer is none of them");
        }

        foreach (var (at, board) in Rows("DigGame", _data.DigMiniGame.Repository.List))
        {
            at.Texts(board.FinishText);
            Rewards(at, board.Rewards);
            at.Pictures(board.Keys.Select(find => find.Key));
            // Puts the cells of all finds on the board into one list, so the checks below also see
            // overlaps between different finds. The text "0,1;0,2" becomes the pairs (0, 1) and
            // (0, 2).
            var cells = board.Keys.SelectMany(find => find.Cells.Split(';'))
                .Select(cell => cell.Split(',').Select(int.Parse).ToArray())
                .ToList();
            at.Expect(
                cells.All(cell => cell is [var x, var y] && x >= 0 && x < board.SizeX && y >= 0 && y < board.SizeY),
                "a find lies outside the board");
            // Arrays are compared by reference, so each pair is turned into a tuple, which is
            // compared by its numbers.
            at.Expect(cells.DistinctBy(cell => (cell[0], cell[1])).Count() == cells.Count, "two finds lie in one cell");
        }

        CheckSlots(_data.Slots.Config!);
        CheckDigEvent();
        CheckDigPanels();
        CheckOpponents();
        CheckPlacesOfGames();
    }

    private void CheckSlots(SlotsConfig config)
    {
        var at = new Place(this, "SlotsConfig", "symbols");
        at.Expect(config.Multipliers.Length > 0, "Multipliers must not be empty");
        at.Pictures(config.SlotsData.Select(symbol => symbol.Sprite));
        foreach (var roll in config.Rolls.Concat(config.AdRolls))
            at.Expect(
                roll.ResultValues.All(id => config.SlotsData.Any(symbol => symbol.ID == id)),
                $"{roll.ID} contains an unknown symbol");
        // This is the average multiplier, weighted by how often a roll comes up. Weights 90 and 10
        // with multipliers 0.5 and 4 give (45 + 40) / 100 = 0.85, which passes. AdRolls have no
        // part in it.
        var back = config.Rolls.Sum(roll => roll.RollWeight * roll.Multiplier) / config.Rolls.Sum(roll => roll.RollWeight);
        // Both limits are excluded, so slots that pay back exactly the stakes fail too.
        at.Expect(back is > 0.7 and < 1, $"the slots pay back {back:P0} of the stakes instead of 70 to 100%");
    }
}
