/*
 * Belongings are changed through EnvironmentService, and the effects are read from the joy and
 * health services, from the costs and from the data of each kind. Vehicles follow a chain that
 * depends on the job, premium items stay outside it, and limited offers run against the game
 * clock. Many tests reopen the game, because ownership and offers have to survive in the save.
 * Item IDs such as h2 or tp come from the tables of SmallLife.
 */
using R3;

namespace Tovlin.Game.Tests.Simulation.Environments;

public sealed class EnvironmentTests : IDisposable
{
    private readonly SmallLife life = new();

    private EnvironmentService Service => life.Services.Environment;

    private EnvironmentData Transport => life.Data.Environment[PropertyType.Transport];

    private EnvironmentData Home => life.Data.Environment[PropertyType.Home];

    public void Dispose() => life.Dispose();

    [Fact]
    public void A_belonging_changes_health_and_joy_until_it_is_replaced()
    {
        Service.ChangeProperty(PropertyType.Home, "h2");
        Assert.Equal((3, 1), (life.Services.Joy.GetBonus(), life.Services.Health.GetBonus()));
        Assert.Equal(3, life.Data.Joy.Expenses.Value);
        // h3 has no bonuses, so zeros prove that those of h2 were taken away and not added to.
        Service.ChangeProperty(PropertyType.Home, "h3");
        Assert.Equal((0, 0), (life.Services.Joy.GetBonus(), life.Services.Health.GetBonus()));
    }

    [Fact]
    public void An_unknown_belonging_removes_the_present_one()
    {
        Service.ChangeProperty(PropertyType.Home, "h2");
        var told = new List<string>();
        // Skip(1) drops the value that a subscriber receives at once. Choosing h2 again then
        // publishes nothing, while the unknown ID and the loss leave two empty IDs.
        Home.CurrentID.Skip(1).Subscribe(told.Add);
        Service.ChangeProperty(PropertyType.Home, "h2");
        Service.ChangeProperty(PropertyType.Home, "gone");
        Service.Loose(PropertyType.Home);
        Assert.Equal(["", ""], told);
        Assert.Equal((0, "", 0f), (Home.Level, Home.Current.ID, life.Services.Joy.GetBonus()));
        // Ownership outlasts use: h2 still belongs to the hero although no home is current.
        Assert.True(Service.IsHouseOwned("h2"));
    }

    [Fact]
    public void Premium_belongings_stay_owned_and_have_no_monthly_cost()
    {
        var villa = life.Item(PropertyType.Home, "hp");
        // Before it is taken, the premium home shows a monthly cost of 500. Once owned it costs
        // nothing, so the list of costs below holds r1 alone.
        Assert.Equal((0, 500), (Service.GetCost(villa), Service.GetMonthlyCost(villa)));
        Service.ChangeProperty(PropertyType.Home, "hp");
        Service.ChangeProperty(PropertyType.Relations, "r1");
        Assert.Equal([("Relations", "r1", 50f)], Service.GetCostInfo().Select(cost => (cost.Key.SpendType, cost.Key.Id, cost.Value)));
        // Moving to h1 shows that the premium home stays bought while it is not in use.
        Service.ChangeProperty(PropertyType.Home, "h1");
        Assert.Equal((true, 0), (Service.IsPremiumBought(villa), Service.GetMonthlyCost(villa)));
        Assert.Equal(50, Service.GetCost(life.Item(PropertyType.Relations, "r1")));
    }

    /// <summary>
    /// The columns are the job, the vehicles used, the one that can be bought next and those still
    /// owned. Under w3 the hero loses t2 but keeps t3; under w4 he loses both and continues with
    /// t5. The vehicles tp and th do not count in the chain, so after them t2 is next, just as
    /// after t1 alone. After t5 nothing is left to buy.
    /// </summary>
    [Theory]
    [InlineData("", "", "t1", "")]
    [InlineData("w2", "", "t2", "")]
    [InlineData("w2", "t2 t3", "t4", "t2 t3")]
    [InlineData("w3", "t2 t3", "t4", "t3")]
    [InlineData("w4", "t2 t3", "t5", "")]
    [InlineData("w2", "t5", "", "t5")]
    [InlineData("", "t1 tp th", "t2", "t1")]
    public void Vehicles_are_bought_in_order_and_owned_while_the_job_accepts_them(string work, string used, string next, string owned)
    {
        // The vehicles are taken under w2, and the tested job follows afterwards. This order shows
        // that a new job removes vehicles which the earlier one accepted.
        if (work != "")
            life.Services.Work.SetWorkRaw("w2");
        foreach (var id in used.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Service.ChangeProperty(PropertyType.Transport, id);
        if (work != "")
            life.Services.Work.SetWorkRaw(work);

        Assert.Equal(next, Ids(item => Service.CanPurchaseRegularTransport(item, out _)));
        Assert.Equal(owned, Ids(Service.CanSwitchToOwnedRegularTransport));
        // The same answers are expected after a restart, so they cannot depend on anything that is
        // missing from the save.
        life.Reopen();
        Assert.Equal(next, Ids(item => Service.CanPurchaseRegularTransport(item, out _)));
        Assert.Equal(owned, Ids(Service.IsRegularTransportOwned));
    }

    [Fact]
    public void The_market_gets_the_vehicle_that_must_be_bought_first()
    {
        // The blocking vehicle is the direct predecessor t2, although without a job t1 is the one
        // that can be bought. For th, which is outside the chain, there is no blocker.
        Assert.False(Service.CanPurchaseRegularTransport(life.Item(PropertyType.Transport, "t3"), out var first));
        Assert.Equal("t2", first?.ID);
        Service.CanPurchaseRegularTransport(life.Item(PropertyType.Transport, "th"), out first);
        Assert.Null(first);
    }

    /// <summary>
    /// A missing list is rebuilt on loading. A regular vehicle in use is entered itself, while for
    /// the premium tp the job w3 leads to t3. Without a vehicle the list stays empty.
    /// </summary>
    [Theory]
    [InlineData("tp", "t3")]
    [InlineData("t4", "t4")]
    [InlineData("", "")]
    public void Older_saves_get_a_list_of_owned_vehicles(string used, string owned)
    {
        Service.ChangeProperty(PropertyType.Transport, used);
        life.Services.Work.SetWorkRaw("w3");
        // The save has to be written before it is read, edited and loaded again.
        life.Services.Save.HardSave();
        var saved = life.Saved();
        saved.Environment.Environments[PropertyType.Transport].OwnedRegularTransport = null;
        life.Load(saved);
        Assert.Equal(owned, Ids(Service.IsRegularTransportOwned));
    }

    [Fact]
    public void Belongings_are_saved_and_a_new_life_begins_without_any()
    {
        Service.ChangeProperty(PropertyType.Home, "hp");
        Service.ChangeProperty(PropertyType.Home, "h2");
        Service.ChangeProperty(PropertyType.Food, "f2");
        Service.ChangeProperty(PropertyType.Clothes, "c1");
        life.Reopen();
        // The values come in the order of the map, with an empty ID for each kind that has
        // nothing.
        Assert.Equal(["h2", "", "", "f2", "c1"], life.Data.Environment.Map.Values.Select(kind => kind.Current.ID));
        Assert.Equal((2, 3, 1), (Home.Level, life.Services.Joy.GetBonus(), life.Services.Health.GetBonus()));
        Assert.True(Service.IsHouseOwned("hp"));

        // A new life clears premium ownership too, which a mere change of home does not.
        life.Die();
        Assert.All(
            life.Data.Environment.Map.Values, kind => Assert.Equal(("", "", 0), (kind.Current.ID, kind.CurrentID.Value, kind.Level)));
        Assert.False(Service.IsHouseOwned("hp"));
        Assert.False(Service.IsRegularClothesOwned("c1"));
    }

    [Fact]
    public void A_limited_offer_keeps_its_end_time_after_a_restart()
    {
        var offer = Service.CreateEnvOfferReward("tp")!;
        life.Pass(3600);
        // Asking again after an hour returns the same offer, so a repeated request cannot extend
        // it.
        Assert.Same(offer, Service.CreateEnvOfferReward("tp"));
        Assert.Null(Service.CreateEnvOfferReward("gone"));

        life.Reopen(1800);
        Assert.Equal(offer.ExpirationTime, Service.GetActiveOffer(PropertyType.Transport, "tp")?.ExpirationTime);
        // By now 3600 + 1800 + 1801 = 7201 seconds have passed since the offer was made. It has
        // run out but stays listed with no time left, and goes only at the next restart.
        life.Pass(1801);
        Assert.Equal((true, TimeSpan.Zero), (Service.HasActiveOffer("tp"), Service.GetActiveOffers()[0].TimeRemaining));
        life.Reopen();
        Assert.False(Service.HasActiveOffer("tp"));
    }

    [Fact]
    public void A_limited_offer_ends_when_the_hero_takes_the_belonging()
    {
        // Taking the belonging and removing the offer happen in one call. An ID without an offer
        // gives false.
        Service.CreateEnvOfferReward("tp");
        Assert.True(Service.ActivateEnvOfferReward("tp"));
        Assert.Equal(("tp", false), (Transport.Current.ID, Service.HasActiveOffer("tp")));
        Assert.False(Service.ActivateEnvOfferReward("gone"));
    }

    /// <summary>
    /// The IDs follow the order of the vehicle table, and no match gives an empty string, so a
    /// whole selection can be compared at once.
    /// </summary>
    private string Ids(Func<EnvironmentDynamic, bool> choice) => string.Join(' ', Transport.All.Where(choice).Select(item => item.ID));
}
