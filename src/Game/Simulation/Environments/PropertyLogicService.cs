namespace Tovlin.Simulation.Environments;

/// <summary>Buys belongings, care, jobs and courses, and knows what each of them costs. Cars and businesses are bought elsewhere.</summary>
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

    /// <summary>Returns whether it was bought. Without enough money, or while another course runs, nothing happens.</summary>
    public bool BuyProperty(BaseElementPrototype item)
    {
        if (item is EducationPropertyPrototype course && !_education.CanStart)
        {
            // Asked before the price is taken, only to tell the log why not.
            _education.StartEducation(course);
            return false;
        }

        if (PriceOf(item) is var price and > 0 && !_context.Api.SpentMoney(price, Purpose(item), true))
            return false;
        Apply(item);
        _context.Events.Properties.OnAnyPropertyChanged.OnNext(new(item.ID, item.Type));
        return true;
    }

    /// <summary>What is taken for it. Jobs are never paid for, and a course that goes on after a pause was paid before.</summary>
    public float PriceOf(BaseElementPrototype item) => item.Type switch
    {
        PropertyType.Work => 0,
        PropertyType.Education when _education.IsPaused => 0,
        _ => item.Cost,
    };

    /// <summary>What it costs a month from then on.</summary>
    public float MonthlyCostOf(BaseElementPrototype item) => item switch
    {
        EnvironmentPropertyPrototype thing => thing.Monthly,
        EducationPropertyPrototype course => course.Monthly,
        _ => 0,
    };

    /// <summary>There is money for the price or, for what has none, for the first month.</summary>
    public bool IsEnoughFor(BaseElementPrototype item) =>
        _context.Api.IsEnoughMoney(PriceOf(item) is > 0 and var price ? price : MonthlyCostOf(item));

    /// <summary>What a kind of thing brings or costs a month.</summary>
    public float GetPropertyExpenses(PropertyType type) => type switch
    {
        PropertyType.Work => _work.GetModifierSalary(),
        PropertyType.Education => _education.GetMonthlyCost(),
        _ when type.IsEnvironment() => _context.DynamicData.Environment[type].Current.Monthly,
        _ => 0,
    };

    /// <summary>What a month of this life costs: everything in use, and the running course.</summary>
    public float GetCurrentExpenses() =>
        _context.DynamicData.Environment.Keys.Sum(GetPropertyExpenses) + GetPropertyExpenses(PropertyType.Education);

    /// <summary>The text key of a kind's name.</summary>
    public string GetPropertyName(PropertyType type) =>
        _context.StaticData.PropertiesNamesPrototype.Get(type.ToString())?.LocalizationKey ?? "";

    /// <summary>What was lost and not told yet. Nothing in a life is lost by itself, so this only settles an old warning.</summary>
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
