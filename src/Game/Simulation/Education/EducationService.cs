using R3;

namespace Tovlin.Simulation.Education;

/// <summary>The courses, which the hero takes one after another. Only the last course is saved; it tells which ones are finished.</summary>
public sealed class EducationService : IService
{
    private const int HoursAwayToFinishCourse = 2;

    private readonly Context _context;
    private readonly EducationContainer.Static _static;
    private readonly EducationContainer.Dynamic _dynamic;
    private readonly EducationContainer.Events _events;

    public EducationService(Context context)
    {
        _context = context;
        _static = context.StaticData.Education;
        _dynamic = context.DynamicData.Education;
        _events = context.Events.Education;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.PremiumModifiersSystem.OnModifierAdded.Subscribe(OnModifierAdded);
    }

    /// <summary>Whether a course can begin or go on, because no other one runs or waits for its exam.</summary>
    public bool CanStart => _dynamic.State is not (EducationState.Active or EducationState.Unexam);

    public bool IsPaused => _dynamic.State == EducationState.Paused;

    /// <summary>Begins a course. If one is paused, that one goes on instead; if one runs, nothing happens.</summary>
    public void StartEducation(EducationPropertyPrototype course)
    {
        switch (_dynamic.State)
        {
            case EducationState.None or EducationState.Completed:
                _dynamic.Current = new() { Prototype = course, MonthsLeft = GetModifiedDuration(course) };
                _dynamic.State = EducationState.Active;
                break;
            case EducationState.Paused:
                UnPauseEducation();
                break;
            case EducationState.Active or EducationState.Unexam:
                Log.Error($"Edutcation wrong state {_dynamic.State}");
                break;
            default:
                throw new InvalidOperationException($"WTF: Education wrong state {_dynamic.State}");
        }

        _events.OnEducationChange.OnNext(Unit.Default);
    }

    /// <summary>Called every second; does nothing, because courses take months of the calendar.</summary>
    public int Update() => 0;

    /// <summary>Takes one month off the running course.</summary>
    public void UpdateExperience() => SpeedUp(1);

    /// <summary>Takes months off the course, even if it is paused.</summary>
    public void SpeedUp(int months)
    {
        if (!_dynamic.ActiveOrPaused || _dynamic.Current is not { MonthsLeft: > 0 } current)
            return;
        current.MonthsLeft -= months;
        if (current.MonthsLeft < 1)
            CompleteAndSave(current);
        _events.OnEducationDurationChange.OnNext(Unit.Default);
    }

    public void PassExam()
    {
        if (_dynamic is { State: EducationState.Unexam, Current: { } current })
            CompleteAndSave(current);
    }

    /// <summary>
    /// Finishes the given course at once, in place of the one that runs. Does nothing if no course is under way or this one is finished.
    /// </summary>
    public void CompleteUntillEducation(string id)
    {
        if (_dynamic.State is EducationState.None or EducationState.Completed)
            return;
        if (_static.Repository.Get(id) is not { } course || course.Level <= _dynamic.CompletedLevel)
            return;
        _dynamic.Current = new() { Prototype = course };
        CompleteAndSave(_dynamic.Current);
    }

    public void Reset()
    {
        _dynamic.Current = null;
        _dynamic.State = EducationState.None;
        _dynamic.CompletedLevel = 0;
    }

    public void UnPauseEducation() => _dynamic.State = EducationState.Active;

    /// <summary>How many months the course takes with the player's boosts.</summary>
    public int GetModifiedDuration(EducationPropertyPrototype course)
    {
        var speed = _context.DynamicData.PremiumModifiers.GetMultiplier(EPremiumModifierType.EducationSpeedMultiplier);
        return Math.Max(1, (int)MathF.Ceiling(course.Duration / speed));
    }

    /// <summary>How many months the hero must study to finish the course of this level and all courses before it.</summary>
    public int MonthsUntil(int level) =>
        _static.Repository.List.Where(course => course.Level > _dynamic.CompletedLevel && course.Level <= level).Sum(GetModifiedDuration);

    public int GetMonthsLeft() => _dynamic is { State: EducationState.Active, Current: { } current } ? current.MonthsLeft : 0;

    /// <summary>The price for speeding up the course. Nothing uses it: the player watches adverts instead.</summary>
    public double GetDecreaseCost()
    {
        var settings = _context.StaticData.GeneralSettings;
        return Math.Max(settings.EducationSpeedUpCost * _context.DynamicData.Work.Salary, settings.EducationSpeedMinCost);
    }

    /// <summary>The monthly fee of the running course; 0 while it is paused.</summary>
    public float GetMonthlyCost() => _dynamic is { State: EducationState.Active, Current: { } current }
        ? _context.Services.Properies.MonthlyCostOf(current.Prototype)
        : 0;

    /// <summary>The monthly fee with its purpose, for the accounts; empty while no course runs.</summary>
    public Dictionary<MoneyOperationContext, float> GetCostInfo() => _dynamic.State == EducationState.Active
        ? new()
        {
            [new(AccountingType.environment, nameof(PropertyType.Education), _dynamic.Current?.Prototype.ID ?? "")] = GetMonthlyCost(),
        }
        : [];

    public List<EducationPropertyPrototype> GetPropertyPrototypes() => _static.Repository.List;

    /// <summary>Whether this is the course after the highest finished one.</summary>
    public bool IsNext(int level) => level == _dynamic.CompletedLevel + 1;

    public bool IsLocked(int level) => level > _dynamic.CompletedLevel + 1;

    public bool IsCompleted(int level) => level <= _dynamic.CompletedLevel;

    public bool IsCompletedEducation(int level) => IsCompleted(level);

    public bool IsCompletedEducation(string id) => _static.Repository.Data.TryGetValue(id, out var course) && IsCompleted(course.Level);

    public bool IsActive(int level) => _dynamic.State == EducationState.Active && _dynamic.Current?.Prototype.Level == level;

    public bool IsReadyNext(int level) => IsNext(level) && ExperienceOk();

    /// <summary>Whether the current course has no months left, or there is no course.</summary>
    public bool ExperienceOk() => _dynamic.Current is not { MonthsLeft: > 0 };

    /// <summary>Whether a course is finished but its exam is still to be passed.</summary>
    public bool HasUnexamEducation() => _dynamic.State == EducationState.Unexam;

    private void CompleteAndSave(EducationDynamic current)
    {
        Complete(current);
        _context.Services.Save.HardSave();
    }

    private void Complete(EducationDynamic current)
    {
        _dynamic.State = EducationState.Completed;
        current.MonthsLeft = 0;
        _dynamic.CompletedLevel = current.Prototype.Level;
        _events.OnEducationChange.OnNext(Unit.Default);
    }

    /// <summary>Shortens the running course when the player gets a boost that speeds up learning.</summary>
    private void OnModifierAdded(PremiumModifierSettings modifier)
    {
        if (modifier.ModifierType != EPremiumModifierType.EducationSpeedMultiplier || !_dynamic.ActiveOrPaused
            || _dynamic.Current is not { } current)
            return;
        current.MonthsLeft += GetModifiedDuration(current.Prototype) - current.Prototype.Duration;
        if (current.MonthsLeft < 1)
            CompleteAndSave(current);
        else
            _events.OnEducationChange.OnNext(Unit.Default);
    }

    private void OnLoad(PersistentData data)
    {
        var saved = data.Educations;
        _dynamic.Current = !string.IsNullOrEmpty(saved.Current) && _static.Repository.Data.TryGetValue(saved.Current, out var course)
            ? new() { Prototype = course, MonthsLeft = saved.MonthsLeft }
            : null;

        // If the table has lost the course, the state must not block all other courses.
        _dynamic.State = _dynamic.Current is null ? EducationState.None : saved.State;

        var isLearned = data.Lifecycle.TimeAway() > TimeSpan.FromHours(HoursAwayToFinishCourse);
        if (isLearned && _dynamic is { State: EducationState.Active, Current: { } current })
            Complete(current);
        _dynamic.CompletedLevel = CompletedLevel();
    }

    private int CompletedLevel()
    {
        if (_dynamic.Current is not { } current)
            return 0;
        return _dynamic.State == EducationState.Completed ? current.Prototype.Level : current.Prototype.Level - 1;
    }

    private void OnSave(PersistentData data) => data.Educations = new()
    {
        Current = _dynamic.Current?.Prototype.ID,
        MonthsLeft = _dynamic.Current?.MonthsLeft ?? 0,
        State = _dynamic.State,
    };
}
