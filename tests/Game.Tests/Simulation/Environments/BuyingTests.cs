using R3;

namespace Tovlin.Game.Tests.Simulation.Environments;

public sealed class BuyingTests : IDisposable
{
    private readonly SmallLife life = new();

    private PropertyLogicService Service => life.Services.Properies;

    public void Dispose() => life.Dispose();

    [Theory]
    [InlineData(PropertyType.Home, "h2", 79, false, 79)]
    [InlineData(PropertyType.Home, "h2", 80, true, 0)]
    [InlineData(PropertyType.Home, "h1", 0, true, 0)]
    [InlineData(PropertyType.Education, "e2", 30, true, 10)]
    [InlineData(PropertyType.Work, "w5", 0, true, 0)]
    public void What_can_be_paid_is_bought_and_told(PropertyType type, string id, double money, bool isBought, double left)
    {
        var told = new List<string>();
        life.Context.Events.Properties.OnAnyPropertyChanged.Subscribe(change => told.Add($"{change.Type} {change.Id}"));
        life.Money = money;
        var item = life.Services.TypedPrototypeProvider.GetPropertyPrototypes(type)!.Single(row => row.ID == id);
        item.Cost += type == PropertyType.Work ? 99 : 0;

        Assert.Equal(isBought, Service.BuyProperty(item));
        Assert.Equal(left, life.Money);
        Assert.Equal(isBought ? [$"{type} {id}"] : [], told);
        Assert.Equal(isBought ? id : "", life.Services.TypedPrototypeProvider.GetCurrentPrototype(type)!.ID);
    }

    [Theory]
    [InlineData(EducationState.Active, false)]
    [InlineData(EducationState.Unexam, false)]
    [InlineData(EducationState.Paused, true)]
    public void Nobody_pays_for_a_course_that_doesnt_begin(EducationState state, bool goesOn)
    {
        life.Services.Education.StartEducation(life.Context.StaticData.Education.Repository.Data["e1"]);
        life.Data.Education.State = state;
        using var log = new LogBook();
        Assert.Equal(goesOn, Service.BuyProperty(life.Context.StaticData.Education.Repository.Data["e2"]));
        Assert.Equal(goesOn ? [] : [$"Edutcation wrong state {state}"], log.Errors);
        Assert.Equal((1000, "e1"), (life.Money, life.Data.Education.Current!.Prototype.ID));
    }

    [Theory]
    [InlineData("e1", false, false)]
    [InlineData("e2", false, true)]
    [InlineData("e2", true, false)]
    public void A_long_course_asks_once_whether_the_game_may_send_notifications(string course, bool hasAnswered, bool isAsked)
    {
        life.Data.Settings.NotificationPermissionPassed = hasAnswered;
        Service.BuyProperty(life.Context.StaticData.Education.Repository.Data[course]);
        Assert.Equal(isAsked, life.Context.Api.Executor.Any());
    }

    [Fact]
    public void A_month_has_its_price()
    {
        life.Services.Work.SetWorkRaw("w3");
        life.Services.Environment.ChangeProperty(PropertyType.Home, "h2");
        life.Services.Education.StartEducation(life.Context.StaticData.Education.Repository.Data["e2"]);
        Assert.Equal([300, 90, 0, 7, 0], new[] { PropertyType.Work, PropertyType.Home, PropertyType.Food, PropertyType.Education,
            PropertyType.Joy }.Select(Service.GetPropertyExpenses));
        Assert.Equal(97, Service.GetCurrentExpenses());
        life.Data.Education.State = EducationState.Paused;
        Assert.Equal(90, Service.GetCurrentExpenses());

        // What was paid for in the store costs nothing any more, whoever asks.
        life.Services.Environment.ChangeProperty(PropertyType.Home, "hp");
        Assert.Equal((0, 0), (Service.GetPropertyExpenses(PropertyType.Home), Service.GetCurrentExpenses()));
    }

    /// <summary>A month in h2 costs 90.</summary>
    [Theory]
    [InlineData("h1", "h2", 89, false)]
    [InlineData("h1", "h2", 90, true)]
    [InlineData("h3", "h2", 0, true)]
    public void A_home_of_his_own_asks_for_its_first_month_only_when_it_is_dearer_than_the_present_one(
        string present, string other, double money, bool isEnough)
    {
        life.Services.Environment.ChangeProperty(PropertyType.Home, other);
        life.Services.Environment.ChangeProperty(PropertyType.Home, present);
        life.Money = money;
        Assert.Equal(isEnough, Service.IsEnoughFor(life.Context.StaticData.Environments.GetById(other)!));
    }

    [Theory]
    [InlineData("h2", 89, false)]
    [InlineData("h2", 90, true)]
    [InlineData("h3", 299, false)]
    [InlineData("r1", 49, false)]
    [InlineData("r1", 50, true)]
    public void Money_must_last_for_the_price_and_for_the_first_month(string id, double money, bool isEnough)
    {
        life.Money = money;
        Assert.Equal(isEnough, Service.IsEnoughFor(life.Context.StaticData.Environments.GetById(id)!));
    }
}
