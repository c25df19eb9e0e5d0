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

    /// <summary>The table row that is used until the table is loaded. It has no monthly change.</summary>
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

    /// <summary>
    /// Joy if this value is health, and health if this is joy, with its name in the formulas. If one is low, the other falls faster.
    /// </summary>
    protected abstract (string Name, VitalDynamic Vital) Other { get; }

    /// <summary>What <see cref="Other"/> will be at the moment when the next month changes this value.</summary>
    protected virtual float OtherInNextMonth => Other.Vital.Value.Value;

    /// <summary>When the value rises above this, the hero can survive another fall to 0.</summary>
    protected abstract int LastChanceReturnsAbove { get; }

    /// <summary>What friends and partners add to this value each month.</summary>
    protected abstract float RelationBonus { get; }

    /// <summary>What friends and partners add to the maximum.</summary>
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
            sum = FallToZero();
        else if (sum > LastChanceReturnsAbove)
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

    /// <summary>Works out the monthly change anew, with the hero's present health, joy, age and belongings.</summary>
    public void UpdateExpenses() => SetRate(GetMonthlyRate());

    /// <summary>The change that the next month will apply; 0 while an elixir works.</summary>
    public float GetModifiableExpenses() => _dynamicData.Modifiers.Have(ModifierType.Elixir) ? 0 : _dynamic.Expenses.Value;

    /// <summary>The result of the formulas for the hero's present age, joy and health.</summary>
    public float GetRate() => ExpressionSolver.Solve<float>(Prototype.Expressions, _arguments.GetExpressionArguments());

    /// <summary>What belongings and friends add to this value each month.</summary>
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

    /// <summary>Works out the monthly change as the next month will do it.</summary>
    internal void Foresee() => SetRate(GetNextRate());

    /// <summary>Whether this value falls faster next month because <see cref="Other"/> is low.</summary>
    internal bool IsWornByOther() => GetWearByOther() < 0;

    /// <summary>
    /// How much more the next month takes from this value because <see cref="Other"/> is low, as a negative number; 0 if it isn't low.
    /// </summary>
    internal float GetWearByOther()
    {
        var wear = GetRateWith(Other.Name, OtherInNextMonth) - GetRateWith(Other.Name, Other.Vital.MaxValue);
        return Math.Min(0, wear) * GetRateFactor(_dynamicData.Cycle.MonthCount + 1);
    }

    /// <summary>Below this value, a month harms the hero more than usual; 0 if there is no such limit.</summary>
    internal abstract int GetLimit();

    /// <summary>When <see cref="Other"/> is below this, this value falls faster even if it is full; 0 if there is no such limit.</summary>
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

    /// <summary>The reason for the monthly change, as the last word of the keys of the texts that explain it.</summary>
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

    /// <summary>
    /// The value after the next month. Doesn't use the displayed change, which is still that of the last month when a month has just begun.
    /// </summary>
    internal float GetNextValue()
    {
        if (_dynamicData.Modifiers.Have(ModifierType.Elixir))
            return _dynamic.MaxValue;
        var sum = SumWith(GetNextRate() + GetBonus());
        return sum > 0 ? sum : _dynamic.LastChance ? 1 : 0;
    }

    /// <summary>The result of the formulas for this month.</summary>
    protected virtual float GetMonthlyRate() => GetRate();

    /// <summary>The number by which the result of the formulas is multiplied when the hero has lived this many months.</summary>
    protected virtual float GetRateFactor(int months) => 1;

    /// <summary>The record of this value in a save.</summary>
    protected abstract VitalPersistent SavedIn(PersistentData data);

    /// <summary>The result of the formulas if the named value, health or joy, were this number.</summary>
    private float GetRateWith(string name, float value)
    {
        var arguments = _arguments.GetExpressionArguments();
        arguments[name] = value;
        return ExpressionSolver.Solve<float>(Prototype.Expressions, arguments);
    }

    /// <summary>
    /// The result of the formulas in the next month: with <see cref="OtherInNextMonth"/> and one more month of life.
    /// </summary>
    private float GetNextRate() => GetRateWith(Other.Name, OtherInNextMonth) * GetRateFactor(_dynamicData.Cycle.MonthCount + 1);

    private void SetRate(float rate)
    {
        _dynamic.Rate = rate;
        _dynamic.Expenses.Value = rate + GetBonus();
        _events.OnRatesChanged.OnNext(rate);
    }

    private float SumWith(float value) => Math.Min((_dynamic.Value.Value + value).RoundTo(2), _dynamic.MaxValue);

    /// <summary>Uses the hero's last chance, or sets the cause of his death. Returns the new value: 1 if he survives, or 0.</summary>
    private float FallToZero()
    {
        if (_dynamic.LastChance)
        {
            _dynamic.LastChance = false;
            return 1;
        }

        // After a death of health or joy the player can always go on with the same life, but not after a death of old age. So the latter
        // isn't replaced, otherwise a hero without health or joy would never die of age.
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
        Restore(data);
        _dynamic.ModifiersUsedCount = SavedIn(data).ModifiersUsedCount;
        _dynamic.ModifiersUsed = SavedIn(data).ModifiersUsed;
    }

    private void OnDeath(PersistentData data)
    {
        Restore(data);
        _dynamic.AdditionalBonus.Clear();
        _dynamic.ModifiersUsed.Clear();
    }

    private void Restore(PersistentData data)
    {
        var saved = SavedIn(data);
        _dynamic.Value.Value = saved.Value;
        _dynamic.Expenses.Value = saved.Expenses;
        _dynamic.MaxValueEternalBonus = saved.MaxValueEternalBonus;
        (_dynamic.LastLowPoint, _dynamic.IsWarning) = (0, false);
    }

    private void OnSave(PersistentData data)
    {
        var saved = SavedIn(data);
        saved.Value = _dynamic.Value.Value;
        saved.MaxValueEternalBonus = _dynamic.MaxValueEternalBonus;
        saved.Expenses = _dynamic.Expenses.Value;
        saved.ModifiersUsedCount = _dynamic.ModifiersUsedCount;
        saved.ModifiersUsed = [.. _dynamic.ModifiersUsed];
    }
}
