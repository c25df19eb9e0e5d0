/*
 * Purchases go through PropertyLogicService, which checks and takes the money, passes the item on
 * to its kind and announces the change. The tests compare its answer with the money left, the
 * events and the current item. Expenses and affordability are asked of the same service. SmallLife
 * begins with 1000 in money, which the tests replace where the exact amount matters.
 */
using R3;

namespace Tovlin.Game.Tests.Simulation.Environments;

public sealed class BuyingTests : IDisposable
{
    private readonly SmallLife life = new();

    private PropertyLogicService Service => life.Services.Properies;

    public void Dispose() => life.Dispose();

    /// <summary>
    /// The amounts sit at the edge of the price: h2 costs 80, so 79 is refused and stays untouched.
    /// The course e2 costs 20 and leaves 10 of 30.
    /// </summary>
    [Theory]
    [InlineData(PropertyType.Home, "h2", 79, false, 79)]
    [InlineData(PropertyType.Home, "h2", 80, true, 0)]
    [InlineData(PropertyType.Home, "h1", 0, true, 0)]
    [InlineData(PropertyType.Education, "e2", 30, true, 10)]
    [InlineData(PropertyType.Work, "w5", 0, true, 0)]
    public void A_purchase_costs_money_changes_the_belonging_and_sends_an_event(
        PropertyType type, string id, double money, bool isBought, double left)
    {
        var told = new List<string>();
        // The subscription must exist before the purchase, or the event would be missed.
        life.Context.Events.Properties.OnAnyPropertyChanged.Subscribe(change => told.Add($"{change.Type} {change.Id}"));
        life.Money = money;
        var item = life.Services.TypedPrototypeProvider.GetPropertyPrototypes(type)!.Single(row => row.ID == id);
        // The job gets a price of 99 while the hero has no money, and the purchase must still
        // succeed: a job is not paid for.
        item.Cost += type == PropertyType.Work ? 99 : 0;

        Assert.Equal(isBought, Service.BuyProperty(item));
        Assert.Equal(left, life.Money);
        Assert.Equal(isBought ? [$"{type} {id}"] : [], told);
        // After a refusal the current item is an object with an empty ID, not null.
        Assert.Equal(isBought ? id : "", life.Services.TypedPrototypeProvider.GetCurrentPrototype(type)!.ID);
    }

    /// <summary>
    /// A paused course makes the purchase succeed because e1 goes on, but e2 is neither begun nor
    /// charged. The other two states are refused with a logged error.
    /// </summary>
    [Theory]
    [InlineData(EducationState.Active, false)]
    [InlineData(EducationState.Unexam, false)]
    [InlineData(EducationState.Paused, true)]
    public void A_course_that_cannot_begin_costs_nothing(EducationState state, bool goesOn)
    {
        life.Services.Education.StartEducation(life.Context.StaticData.Education.Repository.Data["e1"]);
        life.Data.Education.State = state;
        using var log = new LogBook();
        Assert.Equal(goesOn, Service.BuyProperty(life.Context.StaticData.Education.Repository.Data["e2"]));
        Assert.Equal(goesOn ? [] : [$"Edutcation wrong state {state}"], log.Errors);
        Assert.Equal((1000, "e1"), (life.Money, life.Data.Education.Current!.Prototype.ID));
    }

    /// <summary>
    /// The request shows up as work waiting in the executor. The short course e1 causes none, and
    /// neither does e2 once the player has answered.
    /// </summary>
    [Theory]
    [InlineData("e1", false, false)]
    [InlineData("e2", false, true)]
    [InlineData("e2", true, false)]
    public void A_long_course_asks_for_notifications_once(string course, bool hasAnswered, bool isAsked)
    {
        life.Data.Settings.NotificationPermissionPassed = hasAnswered;
        Service.BuyProperty(life.Context.StaticData.Education.Repository.Data[course]);
        Assert.Equal(isAsked, life.Context.Api.Executor.Any());
    }

    /// <summary>
    /// The total of 97 is 90 for the home plus 7 for the course. The 300 reported for the job is
    /// not part of it, and pausing the course takes away its 7.
    /// </summary>
    [Fact]
    public void The_monthly_costs_are_calculated_for_each_kind()
    {
        life.Services.Work.SetWorkRaw("w3");
        life.Services.Environment.ChangeProperty(PropertyType.Home, "h2");
        life.Services.Education.StartEducation(life.Context.StaticData.Education.Repository.Data["e2"]);
        Assert.Equal([300, 90, 0, 7, 0], new[] { PropertyType.Work, PropertyType.Home, PropertyType.Food, PropertyType.Education,
            PropertyType.Joy }.Select(Service.GetPropertyExpenses));
        Assert.Equal(97, Service.GetCurrentExpenses());
        life.Data.Education.State = EducationState.Paused;
        Assert.Equal(90, Service.GetCurrentExpenses());
    }

    /// <summary>
    /// The exact amount is enough in both cases. h2 is measured by its price of 80, r1 by the 50 of
    /// its first month.
    /// </summary>
    [Theory]
    [InlineData("h2", 79, false)]
    [InlineData("h2", 80, true)]
    [InlineData("r1", 49, false)]
    [InlineData("r1", 50, true)]
    public void The_money_must_be_enough_for_the_price_or_for_the_first_month(string id, double money, bool isEnough)
    {
        life.Money = money;
        Assert.Equal(isEnough, Service.IsEnoughFor(life.Context.StaticData.Environments.GetById(id)!));
    }
}
