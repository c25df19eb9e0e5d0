/*
 * Rewards that hand the hero a belonging, a job, a starter pack or an offer. Read turns the
 * table's value into an id, a prototype or a list, and Apply later passes that to the game API or
 * the environment service. Read has to come first, since Apply works only with what it stored.
 */
using Newtonsoft.Json;

namespace Tovlin.Progression.Rewards;

/// <summary>A belonging that the hero uses at once. If it has a price, he pays that.</summary>
public sealed class EnvironmentReward : RewardBase
{
    public EnvironmentPropertyPrototype Item { get; private set; } = null!;

    public override void Apply()
    {
        // Grants only an item that the current game data lists under its type. For any other item
        // it returns silently, neither buying nor adding it.
        if (!Context.DynamicData.Environment[Item.Type].All.Exists(listed => listed.ID == Item.ID))
            return;
        Api.BuyProperty(Item);
        Services.Environment.AddOwnedProperty(Item);
    }

    protected override void Read(object? data)
    {
        var cell = JsonConvert.DeserializeObject<Cell>(Written(data));
        // Both the JSON text "null" and a cell for which nothing is found end in the exception, so
        // Item is set whenever Read returns.
        Item = (cell is null ? null : Context.StaticData.Environments.GetBy(cell.Type, cell.Id))
            ?? throw new KeyNotFoundException($"there is no such belonging: {data}");
        Info = new RewardInfoWithDescription(Text(Item.Title), Item.Type.ToString(), 0.01f, "", "");
    }

    private sealed record Cell(string Id, PropertyType Type);
}

public sealed class WorkReward : RewardBase
{
    private string _id = "";

    /// <summary>
    /// The description doesn't depend on the job, so it is set before Read.
    /// </summary>
    public WorkReward() => Info = new RewardInfoBase("", "", 1);

    public override void Apply() => Api.Work.ApplyWork(_id);

    protected override void Read(object? data) => _id = Written(data);
}

/// <summary>A pack of a job, courses and belongings.</summary>
public sealed class WorkBoosterReward : RewardBase
{
    private List<WorkBoosterRewardData> _items = [];

    public override void Apply() => Api.OnBoughtStarterPack(_items);

    protected override void Read(object? data)
    {
        // JSON null gives an empty pack instead of a null list, while malformed JSON throws.
        _items = JsonConvert.DeserializeObject<List<WorkBoosterRewardData>>(Written(data)) ?? [];
        Info = new RewardInfoBase("WorkBoosterReward", "shop_icons_booster_1", 0);
    }
}

/// <summary>Offers a belonging for a limited time that is otherwise not for sale.</summary>
public sealed class EnvOfferReward : RewardBase
{
    private string _id = "";

    public override void Apply() => Services.Environment.CreateEnvOfferReward(_id);

    protected override void Read(object? data)
    {
        _id = Written(data);
        Info = new RewardInfoBase("", "", 0);
    }
}

public sealed class IncomeOfferReward : RewardBase
{
    private string _id = "";

    public override void Apply() => Api.IncomeOffers.Add(_id);

    protected override void Read(object? data)
    {
        _id = Written(data);
        // An id without an offer in the table sets no Info here and doesn't throw.
        if (Context.StaticData.IncomeOffers.Repository.Data.TryGetValue(_id, out var offer))
            Info = new RewardInfoBase(offer.Title, offer.Icon, 1);
    }
}
