using R3;

namespace Tovlin.Simulation.HealthJoy;

/// <summary>
/// The rules that health and joy share. Both lie between 0 and a maximum and change every month. The hero survives the first fall to 0; he
/// can survive another one only after the value has recovered.
/// </summary>
public abstract class VitalService : IService
{
    private const int LowPoint = 30;
    private const int RecoveredAbove = 50;

    /// <summary>Used while the table isn't loaded. It changes nothing.</summary>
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

    /// <summary>The table row with the formulas and the maximum.</summary>
    protected abstract PersonalPropertyPrototype Prototype { get; }

    protected abstract DeathType DeathCause { get; }

    /// <summary>The name of this value in the formulas.</summary>
    protected abstract string Name { get; }

    /// <summary>Health falls faster without joy, and joy without health. This is the other value with its name in the formulas.</summary>
    protected abstract (string Name, VitalDynamic Vital) Other { get; }

    /// <summary>The other value as it will be when the next month changes this one.</summary>
    protected virtual float OtherInNextMonth => Other.Vital.Value.Value;

    /// <summary>When the value rises above this, the hero can survive another fall to 0.</summary>
    protected abstract int ChanceFrom { get; }

    protected abstract float RelationBonus { get; }

    protected abstract float RelationMaxBonus { get; }

    protected bool IsUnlocked => _dynamicData.GameTrigger.IsActivate(GameTriggers.HealthJoyUnlocked);

    /// <summary>
    /// Adds to the value, or takes from it if the amount is negative. At 0 the hero uses his last chance or dies. While an elixir works,
    /// the value is always set to the maximum instead.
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

    /// <summary>Applies the change of a month.</summary>
    public void Update()
    {
        if (!IsUnlocked)
            return;
        UpdateExpenses();
        AddValue(GetModifiableExpenses());
        if (_dynamicData.PlayerInfo.Dead == DeathType.None)
            UpdateWarning();
    }

    /// <summary>Works out the monthly change for the present state.</summary>
    public void UpdateExpenses() => ShowRate(GetMonthlyRate());

    /// <summary>The change that the next month will apply; 0 while an elixir works.</summary>
    public float GetModifiableExpenses() => _dynamicData.Modifiers.Have(ModifierType.Elixir) ? 0 : _dynamic.Expenses.Value;

    /// <summary>The result of the formulas for the hero's present age, joy and health.</summary>
    public float GetRate() => ExpressionSolver.Solve<float>(Prototype.Expressions, _arguments.GetExpressionArguments());

    /// <summary>What belongings and friends add each month.</summary>
    public float GetBonus()
    {
        var sum = 0f;
        foreach (var bonus in _dynamic.AdditionalBonus.Values)
            sum += bonus;
        return sum;
    }

    /// <summary>Sets the monthly bonus of this kind. It replaces the last one.</summary>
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

    /// <summary>Works out the change of the next month from what is known today.</summary>
    internal void Foresee() => ShowRate(GetRateWith(Other.Name, OtherInNextMonth) * GetHaste(_dynamicData.Cycle.MonthCount + 1));

    /// <summary>Whether the value falls faster next month because the other one is low.</summary>
    internal bool IsWornByOther() => GetWearByOther() < 0;

    /// <summary>How much more the next month takes because the other value is low, as a negative number; 0 if it isn't.</summary>
    internal float GetWearByOther()
    {
        var wear = GetRateWith(Other.Name, OtherInNextMonth) - GetRateWith(Other.Name, Other.Vital.MaxValue);
        return Math.Min(0, wear) * GetHaste(_dynamicData.Cycle.MonthCount + 1);
    }

    /// <summary>Below this value, a month harms the hero more than usual; 0 if there is no such limit.</summary>
    internal abstract int GetLimit();

    /// <summary>When the other value is below this, even a full value falls faster; 0 if there is no such limit.</summary>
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

    /// <summary>The reason for the monthly change. The keys of the texts that explain it end in this word.</summary>
    internal string GetReason()
    {
        if (IsWornByOther())
            return $"low_{Other.Name}";

        // A low value falls faster at first, and more slowly near the bottom.
        var (rate, usual) = (GetRate(), GetRateWith(Name, _dynamic.MaxValue));
        return rate < usual ? $"low_{Name}" : rate > usual ? "spared" : "everyday";
    }

    /// <summary>Whether the next month takes the value from above the low point to it or below.</summary>
    internal bool IsFallingLow => _dynamic.Value.Value > LowPoint && GetNextValue() <= LowPoint && IsUnlocked;

    /// <summary>Whether the next month takes the value down to 1 or less if nothing changes.</summary>
    internal bool IsRunningOut => GetNextValue() <= 1;

    /// <summary>The value after the next month.</summary>
    internal float GetNextValue()
    {
        if (_dynamicData.Modifiers.Have(ModifierType.Elixir))
            return _dynamic.MaxValue;
        var sum = SumWith(_dynamic.Expenses.Value);
        return sum > 0 ? sum : _dynamic.LastChance ? 1 : 0;
    }

    /// <summary>The result of the formulas for this month.</summary>
    protected virtual float GetMonthlyRate() => GetRate();

    /// <summary>By how much the result of the formulas is multiplied after so many months of life.</summary>
    protected virtual float GetHaste(int months) => 1;

    protected abstract VitalPersistent PartOf(PersistentData data);

    /// <summary>The result of the formulas if the value with this name were different.</summary>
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

        // The hero survives every collapse. A death of old age must stay one, or a hero whose value is at the bottom would never die.
        if (_dynamicData.PlayerInfo.Dead != DeathType.Age)
            _dynamicData.PlayerInfo.Dead = DeathCause;
        return 0;
    }

    /// <summary>
    /// Warns the player once for each fall to the low point. The next warning can come only after the value has recovered.
    /// </summary>
    private void UpdateWarning()
    {
        var value = _dynamic.Value.Value;
        if (value > RecoveredAbove)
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
