/*
 * Tests the digging event's ground, chests, tasks and shop against what its window can show and
 * what a player can afford. CheckDigEvent sends both grids through CheckGrid, cell by cell, and
 * goes on to CheckDigging if that added no problem. CheckDigging treats the ground as a loop, with
 * its last row lying above its first, and weighs the knives that a dig costs against those given
 * out. The tasks matter twice: their stages are checked as rows, and their values count as knives.
 */
namespace Tovlin.Game.Tests.Assets;

/// <summary>Checks the ground of the digging event, its tasks and its shop.</summary>
public sealed partial class DataCheck
{
    private void CheckDigEvent()
    {
        var pictures = _world.Resources.Config<DigEventSpritesConfig>("DigEventSpritesConfig")!.Items;
        new Place(this, "DigEventSpritesConfig", "pictures").Pictures(pictures.Select(item => item.Sprite));
        foreach (var (at, data) in Rows("DigEventData", _data.DigEvent.DataList.Take(1)))
        {
            // The count shows whether the two grids add a problem. CheckDigging reads a cell of
            // each column in each row, so it needs full rows of valid codes.
            var before = Problems.Count;
            CheckGrid(at, "Level", data.Level, pictures, width: DigEventWindowService.Cols);
            CheckGrid(at, "ChestReward", data.ChestReward, pictures);
            if (Problems.Count == before)
                CheckDigging(at, DigEventHub.Parse(data.Level), DigEventHub.Parse(data.ChestReward));

            var depths = data.DepthRewards.Split(';').Select(entry => entry.Split(':')).ToList();
            // Dropping depths below 2, removing duplicates and sorting must leave the list
            // unchanged. So 2, 5, 9 passes, but 2, 5, 5 shrinks to 2, 5 and 1, 4 shrinks to 4, and
            // both fail.
            at.Expect(
                depths.Select(entry => int.Parse(entry[0])) is var steps
                    && steps.SequenceEqual(steps.Where(depth => depth > 1).Distinct().Order()),
                "the depths in DepthRewards must be 2 or more, in ascending order");
            Rewards(at, depths.Select(entry => new SimpleRewardPrototype { Type = entry[1], Value = entry[2] }));
        }

        foreach (var (at, task) in Rows("DigEventTasks", _data.DigEvent.TasksRepository.List))
        {
            at.Texts(task.Description);
            at.Class("DigEventTaskProgressManager", task.Task);
            at.Expect(
                task.TargetsAndRewards.Count > 0 && task.TargetsAndRewards.All(stage => stage is { Type: > 0, Value: > 0 }),
                "the target and the reward of each stage must be above 0");
        }

        foreach (var (at, lot) in Rows("DigEventShop", _data.DigEvent.ShopRepository.List))
        {
            at.Texts(lot.Title);
            Rewards(at, lot.Rewards);
            at.Expect(
                lot is { Type: "Offer" or "Lot" or "Ads", Tab: "Fish" or "Pearl", Rewards.Count: > 0, Limit: > 0 },
                "its Type, Tab, Rewards or Limit isn't valid");
            at.Expect(lot.Type != "Lot" || lot.Cost > 0, "Cost must be above 0");
            if (lot.Type == "Offer")
                Sold(at, lot.OfferIapId, lot.Rewards);
        }

        Need(_data.GeneralSettings.DigEventKnifeCount > 0, "DigEventKnifeCount", "an event would begin without a single knife");
    }

    private static void CheckGrid(Place at, string name, string text, List<DigEventSpriteItem> known, int? width = null)
    {
        // Rows are numbered before blank lines are dropped, so the number in a message still
        // matches the line in the text.
        foreach (var (index, line) in text.Split('\n').Index().Where(line => line.Item.Trim().Length > 0))
        {
            var (cells, where) = (line.Split(';', StringSplitOptions.TrimEntries), $"{name}, row {index + 1}");
            at.Expect(width is null || cells.Length == width, $"{where} has {cells.Length} cells instead of {width}");
            foreach (var cell in cells)
            {
                // The thousands of a code select its picture: 3012 / 1000 gives 3, so an item with
                // Id 3 must exist. A cell of 0 needs none.
                at.Expect(
                    int.TryParse(cell, out var code) && (code == 0 || known.Exists(item => item.Id == code / 1000)),
                    $"{where}: \"{cell}\" is no valid cell");
            }
        }
    }

    /// <summary>
    /// Checks that a player can dig to the bottom with the knives that he gets. Digging straight down in one column is always possible, so
    /// the cheapest column tells how many he needs.
    /// </summary>
    private void CheckDigging(Place at, List<List<int>> ground, List<List<int>> chests)
    {
        if (!DigEventWindowService.CanBuild(ground, chests))
        {
            at.Expect(false, "Level is empty, or it has chests and ChestReward is empty");
            return;
        }

        // Two open cells above each other would let the ground move up without a single dig, until the player's shaft is out of sight.
        foreach (var (index, row) in ground.Index())
            at.Expect(!row.Zip(ground[(index + 1) % ground.Count]).Contains((0, 0)), $"Level, row {index + 1}: a hole lies above a hole");
        // The pattern also fails for ground with a single row, so that is reported here too.
        at.Expect(ground is [_, var second, ..] && second.Contains(0), "the second row needs a hole for the first hint");

        // Adds up the knives for each column and keeps the lowest sum. A column with one ordinary
        // cell, one hard rock and one chest costs 1 + 2 + 0 = 3.
        var price = Enumerable.Range(0, DigEventWindowService.Cols).Min(col => ground.Sum(row => KnivesFor(row[col])));
        // Counts the knives at the start plus the rewards of all task stages, so the player is
        // assumed to finish every task.
        var free = _data.GeneralSettings.DigEventKnifeCount
            + _data.DigEvent.TasksRepository.List.SelectMany(task => task.TargetsAndRewards).Sum(stage => stage.Value);
        at.Expect(price <= free, $"a player needs {price} knives to reach the bottom, but gets only {free} in a period");

        static int KnivesFor(int code) => (code / 1000) switch { DigCodes.Empty or DigCodes.Chest => 0, DigCodes.HardRock => 2, _ => 1 };
    }
}
