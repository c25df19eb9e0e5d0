using R3;

namespace Tovlin.Simulation.HealthJoy;

/// <summary>
/// The rules that health and joy share. Each lies between 0 and a maximum and changes every month. Falling to 0 is survived
/// once; who gets well again has earned the next chance.
/// </summary>
public abstract class VitalService : IService
{
    private const int LowPoint = 30;
    private const int CalmFrom = 50;

    /// <summary>Stands in while no table is loaded.</summary>
    protected static readonly PersonalPropertyPrototype Unchanging = new();

    private readonly VitalDynamic _dynamic;
    private readonly VitalEvents _events;
    private readonly DynamicData _dynamicData;
    private readonly ExpressionArgumentProvider _arguments;

    protected VitalService(Context context, VitalDynamic dynamic, VitalEvents events)
    {
        _dynamic = dynamic;
        _events = events;
        _dynamicData = context.DynamicData;
        _arguments = new(context);
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnDeath;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.SaveLoad.BeforeGameStart += OnBeforeGameStart;
        context.Events.Relation.RelationBonusesUpdated.Subscribe(_ => OnUpdateRelationExpenses());
    }

    /// <summary>The formulas and the maximum, from the table.</summary>
    protected abstract PersonalPropertyPrototype Prototype { get; }

    protected abstract DeathType DeathCause { get; }

    /// <summary>What the formulas call it.</summary>
    protected abstract string Name { get; }

    /// <summary>Health wears down without joy, and joy without health: the other one, and what the formulas call it.</summary>
    protected abstract (string Name, VitalDynamic Vital) Other { get; }

    /// <summary>How the next month will find the other one.</summary>
    protected virtual float OtherInNextMonth => Other.Vital.Value.Value;

    /// <summary>Above this the next fall to 0 will be survived again.</summary>
    protected abstract int ChanceFrom { get; }

    protected abstract float RelationBonus { get; }

    protected abstract float RelationMaxBonus { get; }

    protected bool IsUnlocked => _dynamicData.GameTrigger.IsActivate(GameTriggers.HealthJoyUnlocked);

    /// <summary>
    /// Adds to the value or takes from it, with all that follows: the last chance, the death, the news of it. The elixir fills it up,
    /// whatever is added or taken.
    /// </summary>
    public void AddValue(float value)
    {
        if (_dynamicData.Modifiers.Have(ModifierType.Elixir))
        {
            _dynamic.Value.Value = _dynamic.MaxValue;
            return;
        }

        var sum = SumWith(value);
        if (sum <= 0)
            sum = Survive();
        else if (sum > ChanceFrom)
            _dynamic.LastChance = true;
        _dynamic.Value.Value = sum;
        _events.OnChanged.OnNext(sum);
    }

    /// <summary>A month passes.</summary>
    public void Update()
    {
        if (!IsUnlocked)
            return;
        UpdateExpenses();
        AddValue(GetModifiableExpenses());
        if (_dynamicData.PlayerInfo.Dead == DeathType.None)
            UpdateWarning();
    }

    /// <summary>Works out what a month brings as things stand today.</summary>
    public void UpdateExpenses() => ShowRate(GetMonthlyRate());

    /// <summary>The change that the next month will really make.</summary>
    public float GetModifiableExpenses() => _dynamicData.Modifiers.Have(ModifierType.Elixir) ? 0 : _dynamic.Expenses.Value;

    /// <summary>What the formulas say for this age, joy and health.</summary>
    public float GetRate() => ExpressionSolver.Solve<float>(Prototype.Expressions, _arguments.GetExpressionArguments());

    /// <summary>What things and people add each month.</summary>
    public float GetBonus()
    {
        var sum = 0f;
        foreach (var bonus in _dynamic.AdditionalBonus.Values)
            sum += bonus;
        return sum;
    }

    /// <summary>A new bonus of a kind takes the place of the old one.</summary>
    public void AddAdditionalExpenses(PropertyType type, float value)
    {
        _dynamic.AdditionalBonus[type] = value;
        _events.BonusAdd.OnNext(type);
    }

    public void RemoveAdditionalExpenses(PropertyType type)
    {
        _dynamic.AdditionalBonus.Remove(type);
        _events.BonusRemove.OnNext(type);
    }

    public void IncreaseMaxValue(int value)
    {
        _dynamic.MaxValueEternalBonus += value;
        UpdateMaxValue();
        _events.MaxChanged.OnNext(_dynamic.MaxValue);
    }

    public void UpdateMaxValue() => _dynamic.MaxValue = (int)(Prototype.MaxValue + _dynamic.MaxValueEternalBonus + RelationMaxBonus);

    /// <summary>Works out what the next month will bring, as far as today can tell.</summary>
    internal void Foresee() => ShowRate(GetRateWith(Other.Name, OtherInNextMonth) * GetHaste(_dynamicData.Cycle.MonthCount + 1));

    /// <summary>Whether the next month takes more because the other one is low.</summary>
    internal bool IsWornByOther() => GetWearByOther() < 0;

    /// <summary>What the next month takes more because the other one is low; below nothing, or nothing.</summary>
    internal float GetWearByOther()
    {
        var wear = GetRateWith(Other.Name, OtherInNextMonth) - GetRateWith(Other.Name, Other.Vital.MaxValue);
        return Math.Min(0, wear) * GetHaste(_dynamicData.Cycle.MonthCount + 1);
    }

    /// <summary>Below this value a month costs him more than usual; 0 when it never does.</summary>
    internal abstract int GetLimit();

    /// <summary>Below this value of the other one a month takes more, also from somebody well; 0 when it never does.</summary>
    internal int GetLimitOfOther()
    {
        var (arguments, limit) = (_arguments.GetExpressionArguments(), Other.Vital.MaxValue);
        arguments[Name] = _dynamic.MaxValue;
        var usual = RateAt(limit);
        for (limit = 0; RateAt(limit) < usual;)
            limit++;
        return limit;

        float RateAt(int value)
        {
            arguments[Other.Name] = value;
            return ExpressionSolver.Solve<float>(Prototype.Expressions, arguments);
        }
    }

    /// <summary>What makes the next month take as much as it does. Texts about it end in this word.</summary>
    internal string GetReason()
    {
        if (IsWornByOther())
            return $"low_{Other.Name}";

        // What is low falls faster at first, and more slowly near the bottom.
        var (rate, usual) = (GetRate(), GetRateWith(Name, _dynamic.MaxValue));
        return rate < usual ? $"low_{Name}" : rate > usual ? "spared" : "everyday";
    }

    /// <summary>He is still well enough, but the next month takes him down to where it hurts.</summary>
    internal bool IsFallingLow => _dynamic.Value.Value > LowPoint && GetNextValue() <= LowPoint && IsUnlocked;

    /// <summary>As he lives now, the next month takes the last of it.</summary>
    internal bool IsRunningOut => GetNextValue() <= 1;

    /// <summary>Where the next month will leave the value.</summary>
    internal float GetNextValue()
    {
        if (_dynamicData.Modifiers.Have(ModifierType.Elixir))
            return _dynamic.MaxValue;
        var sum = SumWith(_dynamic.Expenses.Value);
        return sum > 0 ? sum : _dynamic.LastChance ? 1 : 0;
    }

    /// <summary>What the formulas come to this month.</summary>
    protected virtual float GetMonthlyRate() => GetRate();

    /// <summary>How many times as fast as the formulas say it falls after so many months of life.</summary>
    protected virtual float GetHaste(int months) => 1;

    protected abstract VitalPersistent PartOf(PersistentData data);

    /// <summary>What the formulas say if the other one stands there.</summary>
    private float GetRateWith(string name, float value)
    {
        var arguments = _arguments.GetExpressionArguments();
        arguments[name] = value;
        return ExpressionSolver.Solve<float>(Prototype.Expressions, arguments);
    }

    private void ShowRate(float rate)
    {
        _dynamic.Rate = rate;
        _dynamic.Expenses.Value = rate + GetBonus();
        _events.OnRatesChanged.OnNext(rate);
    }

    private float SumWith(float value) => Math.Min((_dynamic.Value.Value + value).RoundTo(2), _dynamic.MaxValue);

    private float Survive()
    {
        if (_dynamic.LastChance)
        {
            _dynamic.LastChance = false;
            return 1;
        }

        // A collapse is always survived. If it took the place of the end of the years, who lies at the bottom would never die.
        if (_dynamicData.PlayerInfo.Dead != DeathType.Age)
            _dynamicData.PlayerInfo.Dead = DeathCause;
        return 0;
    }

    /// <summary>One warning for each fall: the next can only come after the value was well above the low point.</summary>
    private void UpdateWarning()
    {
        var value = _dynamic.Value.Value;
        if (value > CalmFrom)
            (_dynamic.LastLowPoint, _dynamic.IsWarning) = (0, false);
        else if (value <= LowPoint && _dynamic.LastLowPoint != LowPoint)
            (_dynamic.LastLowPoint, _dynamic.IsWarning) = (LowPoint, true);
    }

    private void OnUpdateRelationExpenses() => AddAdditionalExpenses(PropertyType.Relations, RelationBonus);

    private void OnBeforeGameStart()
    {
        OnUpdateRelationExpenses();
        UpdateMaxValue();
    }

    private void OnLoad(PersistentData data)
    {
        Begin(data);
        _dynamic.ModifiersUsedCount = PartOf(data).ModifiersUsedCount;
        _dynamic.ModifiersUsed = PartOf(data).ModifiersUsed;
    }

    private void OnDeath(PersistentData data)
    {
        Begin(data);
        _dynamic.AdditionalBonus.Clear();
        _dynamic.ModifiersUsed.Clear();
    }

    private void Begin(PersistentData data)
    {
        var saved = PartOf(data);
        _dynamic.Value.Value = saved.Value;
        _dynamic.Expenses.Value = saved.Expenses;
        _dynamic.MaxValueEternalBonus = saved.MaxValueEternalBonus;
        (_dynamic.LastLowPoint, _dynamic.IsWarning) = (0, false);
    }

    private void OnSave(PersistentData data)
    {
        var saved = PartOf(data);
        saved.Value = _dynamic.Value.Value;
        saved.MaxValueEternalBonus = _dynamic.MaxValueEternalBonus;
        saved.Expenses = _dynamic.Expenses.Value;
        saved.ModifiersUsedCount = _dynamic.ModifiersUsedCount;
        saved.ModifiersUsed = [.. _dynamic.ModifiersUsed];
    }
}
