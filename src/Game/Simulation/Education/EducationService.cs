using R3;

namespace Tovlin.Simulation.Education;

/// <summary>The ladder of courses, one at a time. Only the last course is saved; what was finished follows from it.</summary>
public sealed class EducationService : IService
{
    private const int LearnedAwayHours = 2;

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

    /// <summary>A course can begin or go on; no other one runs or waits for its exam.</summary>
    public bool CanStart => _dynamic.State is not (EducationState.Active or EducationState.Unexam);

    public bool IsPaused => _dynamic.State == EducationState.Paused;

    /// <summary>Begins a course. One that was paused goes on instead, and while another one runs nothing happens.</summary>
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

    /// <summary>Every real second. Courses go by the calendar alone, so there is nothing to count.</summary>
    public int Update() => 0;

    /// <summary>A month of study.</summary>
    public void UpdateExperience() => SpeedUp(1);

    /// <summary>Takes months off the course, also while it is paused.</summary>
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

    /// <summary>Finishes this course at once, whichever one runs. Without a running one nothing happens.</summary>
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

    /// <summary>The months of a course for this player.</summary>
    public int GetModifiedDuration(EducationPropertyPrototype course)
    {
        var speed = _context.DynamicData.PremiumModifiers.GetMultiplier(EPremiumModifierType.EducationSpeedMultiplier);
        return Math.Max(1, (int)MathF.Ceiling(course.Duration / speed));
    }

    /// <summary>The months of study up to the end of this course, with all that come before it.</summary>
    public int MonthsUntil(int level) =>
        _static.Repository.List.Where(course => course.Level > _dynamic.CompletedLevel && course.Level <= level).Sum(GetModifiedDuration);

    public int GetMonthsLeft() => _dynamic is { State: EducationState.Active, Current: { } current } ? current.MonthsLeft : 0;

    /// <summary>What it costs to hurry a course. Nobody sells that: courses are hurried by adverts.</summary>
    public double GetDecreaseCost()
    {
        var settings = _context.StaticData.GeneralSettings;
        return Math.Max(settings.EducationSpeedUpCost * _context.DynamicData.Work.Salary, settings.EducationSpeedMinCost);
    }

    /// <summary>The fee of the running course; a pause costs nothing.</summary>
    public float GetMonthlyCost() => _dynamic is { State: EducationState.Active, Current: { } current } ? current.Prototype.Monthly : 0;

    /// <summary>The same, as it is booked; empty while no course runs.</summary>
    public Dictionary<MoneyOperationContext, float> GetCostInfo() => _dynamic.State == EducationState.Active
        ? new()
        {
            [new(AccountingType.environment, nameof(PropertyType.Education), _dynamic.Current?.Prototype.ID ?? "")] = GetMonthlyCost(),
        }
        : [];

    public List<EducationPropertyPrototype> GetPropertyPrototypes() => _static.Repository.List;

    public bool IsNext(int level) => level == _dynamic.CompletedLevel + 1;

    public bool IsLocked(int level) => level > _dynamic.CompletedLevel + 1;

    public bool IsCompleted(int level) => level <= _dynamic.CompletedLevel;

    public bool IsCompletedEducation(int level) => IsCompleted(level);

    public bool IsCompletedEducation(string id) => _static.Repository.Data.TryGetValue(id, out var course) && IsCompleted(course.Level);

    public bool IsActive(int level) => _dynamic.State == EducationState.Active && _dynamic.Current?.Prototype.Level == level;

    public bool IsReadyNext(int level) => IsNext(level) && ExperienceOk();

    public bool ExperienceOk() => _dynamic.Current is not { MonthsLeft: > 0 };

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

    /// <summary>Someone who learns faster from now on gets the running course cut, too.</summary>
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

        // A course that the table has lost must not keep the character from ever starting another one.
        _dynamic.State = _dynamic.Current is null ? EducationState.None : saved.State;

        var isLearned = data.Lifecycle.TimeAway() > TimeSpan.FromHours(LearnedAwayHours);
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
