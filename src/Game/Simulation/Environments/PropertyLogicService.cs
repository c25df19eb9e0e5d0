namespace Tovlin.Simulation.Environments;

/// <summary>
/// Buys belongings, health, joy, jobs and courses. Whoever shows or takes their price or monthly cost asks here. Cars of the garage and
/// businesses are bought elsewhere.
/// </summary>
public sealed class PropertyLogicService : IService
{
    private readonly Context _context;
    private readonly WorkService _work;
    private readonly EducationService _education;
    private readonly EnvironmentService _environment;

    public PropertyLogicService(
        Context context,
        WorkService workService,
        EducationService educationService,
        EnvironmentService environmentService)
    {
        _context = context;
        _work = workService;
        _education = educationService;
        _environment = environmentService;
        context.Events.SaveLoad.LoadAfterDeath += _ => PullLossProperties();
    }

    /// <summary>Buys the item and returns true. Does nothing if the money isn't enough or another course is under way.</summary>
    public bool BuyProperty(BaseElementPrototype item)
    {
        if (item is EducationPropertyPrototype course && !_education.CanStart)
        {
            // Only to log the reason. The price has not been taken yet.
            _education.StartEducation(course);
            return false;
        }

        if (PriceOf(item) is var price and > 0 && !_context.Api.SpentMoney(price, Purpose(item), true))
            return false;
        Apply(item);
        _context.Events.Properties.OnAnyPropertyChanged.OnNext(new(item.ID, item.Type));
        return true;
    }

    /// <summary>The price of the item. Jobs cost nothing, and neither does a paused course, which was paid for when it began.</summary>
    public float PriceOf(BaseElementPrototype item) => item.Type switch
    {
        PropertyType.Work => 0,
        PropertyType.Education when _education.IsPaused => 0,
        _ => item.Cost,
    };

    /// <summary>The price of a dish, which the player pays when it begins to cook.</summary>
    public float PriceOf(FoodUpgradePrototype dish) => dish.Cost;

    /// <summary>The monthly cost that the item brings with it.</summary>
    public float MonthlyCostOf(BaseElementPrototype item) => item switch
    {
        EnvironmentPropertyPrototype thing => thing.Monthly,
        EducationPropertyPrototype course => course.Monthly,
        _ => 0,
    };

    /// <summary>Whether the player has enough money for the price or, if there is none, for the first month.</summary>
    public bool IsEnoughFor(BaseElementPrototype item) =>
        _context.Api.IsEnoughMoney(PriceOf(item) is > 0 and var price ? price : MonthlyCostOf(item));

    /// <summary>The hero's salary if the type is work, otherwise the monthly cost of what he uses of this kind.</summary>
    public float GetPropertyExpenses(PropertyType type) => type switch
    {
        PropertyType.Work => _work.GetModifierSalary(),
        PropertyType.Education => _education.GetMonthlyCost(),
        _ when type.IsEnvironment() => MonthlyCostOf(_context.DynamicData.Environment[type].Current.Prototype),
        _ => 0,
    };

    /// <summary>The monthly cost of all belongings in use and of the running course.</summary>
    public float GetCurrentExpenses() =>
        _context.DynamicData.Environment.Keys.Sum(GetPropertyExpenses) + GetPropertyExpenses(PropertyType.Education);

    /// <summary>The text key for the name of this kind.</summary>
    public string GetPropertyName(PropertyType type) =>
        _context.StaticData.PropertiesNamesPrototype.Get(type.ToString())?.LocalizationKey ?? "";

    /// <summary>
    /// Clears the warning about lost belongings and returns them. The list is always empty: the rules never take a belonging away by
    /// themselves.
    /// </summary>
    public List<PropertyType> PullLossProperties()
    {
        _context.DynamicData.Properties.IsLossEnvironment = false;
        return [];
    }

    private static MoneyOperationContext Purpose(BaseElementPrototype item) => new(
        item.Type is PropertyType.Health or PropertyType.Joy ? AccountingType.health_joy : AccountingType.environment,
        item.Type.ToString(),
        item.ID);

    private void Apply(BaseElementPrototype item)
    {
        switch (item.Type)
        {
            case PropertyType.Work:
                _context.Api.Work.ApplyWork(item.ID);
                break;
            case PropertyType.Education:
                StartEducation((EducationPropertyPrototype)item);
                break;
            case PropertyType.Health:
                _context.Api.PlayerLife.BuyHealth((HealthJoyStorePrototype)item);
                break;
            case PropertyType.Joy:
                _context.Api.PlayerLife.BuyJoy((HealthJoyStorePrototype)item);
                break;
            case var type when type.IsEnvironment():
                _environment.ChangeProperty(type, item.ID);
                break;
        }
    }

    private void StartEducation(EducationPropertyPrototype course)
    {
        _education.StartEducation(course);
        _context.Events.Properties.OnCourseBought.OnNext(course);
    }
}
