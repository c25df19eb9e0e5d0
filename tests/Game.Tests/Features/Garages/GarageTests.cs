/*
 * Checks buying, giving up and saving cars with the few cars and jobs of a SmallLife. The service
 * keeps two records that the tests compare: the cars owned now and the history of all that were
 * bought. Giving up a car changes only the first, a restart keeps both and a death empties both.
 * Buy on the hub charges money, while Add on the service puts a car in the garage directly.
 */
using R3;
using Tovlin.Game.Tests.Simulation;

namespace Tovlin.Game.Tests.Features.Garages;

public sealed class GarageTests : IDisposable
{
    private readonly SmallLife life = new();

    private GarageService Garage => life.Services.Garage;

    public void Dispose() => life.Dispose();

    [Fact]
    public void A_car_is_paid_once_and_stays_in_the_history_when_it_is_given_up()
    {
        var bought = new List<string>();
        life.Context.Events.Garage.OnGarageBuy.Subscribe(car => bought.Add(car.ID));
        // The second purchase of g2 and the one of g3 neither take money nor raise the event, so
        // 300 is what remains after a single payment.
        life.Context.Api.Garage.Buy(Car("g2"));
        life.Context.Api.Garage.Buy(Car("g2"));
        life.Context.Api.Garage.Buy(Car("g3"));
        Assert.Equal(300, life.Money);
        Assert.Equal(["g2"], bought);

        Assert.True(Garage.Remove(Car("g2")));
        Assert.False(Garage.Remove(Car("g2")));
        // The car is no longer owned but stays in the history. An id that no car has gives false
        // and no exception.
        Assert.Equal((false, true, false), (Garage.IsBought("g2"), Garage.WasBought(Car("g2")), Garage.IsBought("gone")));
    }

    [Fact]
    public void All_cars_of_a_chapter_unlock_the_next_chapter()
    {
        // Boss counts as complete before anything is bought. Workshop needs both g2 and g3, and
        // these do nothing for GasStation.
        Assert.True(Garage.WasBoughtAll(WorkCategory.Boss));
        Garage.Add(Car("g2"));
        Assert.False(Garage.WasBoughtAll(WorkCategory.Workshop));
        Garage.Add(Car("g3"));
        Assert.True(Garage.WasBoughtAll(WorkCategory.Workshop));
        Assert.False(Garage.WasBoughtAll(WorkCategory.GasStation));
    }

    /// <summary>
    /// Cars add up from job to job: none at w1, g1 at w2, and g1 with g2 at w3. As nothing has been
    /// bought, WasBoughtAfterWork is true only for w1, where no car is on sale.
    /// </summary>
    [Theory]
    [InlineData("w1", "", true)]
    [InlineData("w2", "g1", false)]
    [InlineData("w3", "g1 g2", false)]
    public void A_car_can_be_bought_from_its_job_on(string work, string available, bool wasBought)
    {
        life.Services.Work.SetWorkRaw(work);
        Assert.Equal(
            available, string.Join(' ', life.Context.StaticData.Garage.Repository.List.Where(Garage.IsAvailable).Select(car => car.ID)));
        Assert.Equal(wasBought, Garage.WasBoughtAfterWork(life.Data.Work));
    }

    [Fact]
    public void The_garage_is_saved_in_order_and_is_empty_in_the_next_life()
    {
        // Added out of the order of their ids, so the check shows that the order of adding is
        // saved. g3 leaves the list but keeps its first place in the history.
        foreach (var id in new[] { "g3", "g1", "g2" })
            Garage.Add(Car(id));
        Garage.Upgrade("g1");
        Garage.Remove(Car("g3"));
        life.Reopen();
        Assert.Equal([("g1", true), ("g2", false)], life.Data.Garage.List.Select(car => (car.Prototype!.ID, car.Upgraded)));
        Assert.Equal(["g3", "g1", "g2"], life.Data.Garage.HistoryList);
        life.Die();
        Assert.False(Garage.WasBought(Car("g3")));
        Assert.False(Garage.IsBought("g1"));
    }

    private GaragePrototype Car(string id) => life.Context.StaticData.Garage.Repository.Data[id];
}
