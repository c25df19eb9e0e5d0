namespace Tovlin.Game.Tests.Assets;

/// <summary>The ground of the digging event, its tasks and its shop.</summary>
public sealed partial class DataCheck
{
    private void CheckDigEvent()
    {
        var pictures = _world.Resources.Config<DigEventSpritesConfig>("DigEventSpritesConfig")!.Items;
        new Place(this, "DigEventSpritesConfig", "pictures").Pictures(pictures.Select(item => item.Sprite));
        foreach (var (at, data) in Rows("DigEventData", _data.DigEvent.DataList.Take(1)))
        {
            var ground = Grid(data.Level);
            at.Expect(ground.All(row => row.Length == 6), "a row of the ground has not six cells");
            foreach (var code in ground.Concat(Grid(data.ChestReward)).SelectMany(row => row).Where(code => code != 0).Distinct())
                at.Expect(pictures.Any(item => item.Id == code / 1000), $"nobody knows what {code} is");

            // Two open cells above each other let the ground move up without a single dig.
            at.Expect(
                !ground.Zip(ground.Skip(1).Append(ground[0])).Any(rows => rows.First.Zip(rows.Second).Any(cells => cells is (0, 0))),
                "there are two holes above each other");
            at.Expect(ground[1].Contains(0), "the second row needs a hole for the first hint");

            var depths = data.DepthRewards.Split(';').Select(entry => entry.Split(':')).ToList();
            at.Expect(
                depths.Select(entry => int.Parse(entry[0])) is var steps
                    && steps.SequenceEqual(steps.Where(depth => depth > 1).Distinct().Order()),
                "depths must grow, from 2 on");
            Rewards(at, depths.Select(entry => new SimpleRewardPrototype { Type = entry[1], Value = entry[2] }));
        }

        foreach (var (at, task) in Rows("DigEventTasks", _data.DigEvent.TasksRepository.List))
        {
            at.Texts(task.Description);
            at.Class("DigEventTaskProgressManager", task.Task);
            at.Expect(
                task.TargetsAndRewards.Count > 0 && task.TargetsAndRewards.All(stage => stage is { Type: > 0, Value: > 0 }),
                "a stage asks or pays nothing");
        }

        foreach (var (at, lot) in Rows("DigEventShop", _data.DigEvent.ShopRepository.List))
        {
            at.Texts(lot.Title);
            Rewards(at, lot.Rewards);
            at.Expect(
                lot is { Type: "Offer" or "Lot" or "Ads", Tab: "Fish" or "Pearl", Rewards.Count: > 0, Limit: > 0 },
                "it can't be shown or sold");
            at.Expect(lot.Type != "Lot" || lot.Cost > 0, "it costs nothing");
            if (lot.Type == "Offer")
                Sold(at, lot.OfferIapId, lot.Rewards);
        }

        Need(_data.GeneralSettings.DigEventKnifeCount > 0, "DigEventKnifeCount", "an event would begin without a single knife");
    }

    private static List<int[]> Grid(string text) => [.. text.Split('\n').Select(line => line.Split(';').Select(int.Parse).ToArray())];
}
