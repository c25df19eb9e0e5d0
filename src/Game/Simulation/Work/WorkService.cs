using R3;

namespace Tovlin.Simulation.Work;

/// <summary>
/// The job of the character: what it pays with everything that raises it, how long it was done, and which one is next.
/// </summary>
public sealed class WorkService : IService
{
    /// <summary>Boosts and lasting factors raise the salary at most so many times, each.</summary>
    private const float MaxFactor = 100;

    /// <summary>What the main screen's advert pays people without a job.</summary>
    private const float AdRewardWithoutWork = 500;

    private const int LearnedAwayHours = 2;

    private readonly Context _context;
    private readonly WorkContainer.Static _static;
    private readonly WorkContainer.Dynamic _dynamic;
    private readonly WorkContainer.Events _events;
    private readonly AnalyticService _analytic;
    private readonly RequirementsService _requirements;

    public WorkService(Context context, AnalyticService analyticService, RequirementsService requirementsService)
    {
        _context = context;
        _static = context.StaticData.Work;
        _dynamic = context.DynamicData.Work;
        _events = context.Events.Work;
        _analytic = analyticService;
        _requirements = requirementsService;
        Subscribe(context.Events);
    }

    /// <summary>Takes a job, with all that comes with it. An unknown one leaves the character without work.</summary>
    public void SetWork(string id)
    {
        try
        {
            _analytic.OnWorkChange(_dynamic.Experience, _dynamic.Category);
        }
        catch (Exception e)
        {
            Log.Exception(e, "writing down a change of job");
        }

        SetWorkRaw(id);
    }

    /// <summary>The same, without writing it down for the statistics.</summary>
    public void SetWorkRaw(string id)
    {
        var work = _dynamic.All.GetValueOrDefault(id);
        SetCurrent(work);
        if (work is { OnStart.Count: > 0 })
            _context.Services.Reward.Grant(work.OnStart);
        TellWorkChanged();
    }

    public void Reset()
    {
        SetCurrent(null);
        _dynamic.MaxAvailableCategory = 1;
        TellWorkChanged();
    }

    /// <summary>The job one step up; at the top of the ladder the last one, without a job the first.</summary>
    public WorkPropertyPrototype? GetNextWork() =>
        GetWorkPrototype(_dynamic.Level + 1) ?? (_dynamic.HasWork ? _static.Repository.List[^1] : null);

    /// <summary>There is a job above the present one.</summary>
    public bool HasNextWork() => GetNextWork()?.Level > _dynamic.Level;

    /// <summary>Everything that the next job asks for is there. Months in the present one are asked for when it is taken.</summary>
    public bool ReadyForNext() => !_dynamic.HasWork || (GetNextWork() is { } next && _requirements.CheckOnlyEnvironment(next));

    public void UpdateWorkReady()
    {
        var isReady = ReadyForNext();
        if (isReady == _dynamic.IsWorkReady)
            return;
        _dynamic.IsWorkReady = isReady;
        _events.OnWorkReadyChanged.OnNext(isReady);
    }

    /// <summary>A month of work.</summary>
    public void UpdateExperience() => IncreaseWorkExperienceNew(1);

    public void IncreaseWorkExperienceNew(int months)
    {
        if (!_dynamic.HasWork)
            return;
        _dynamic.Experience += months;
        _events.OnWorkExpirienseChanged.OnNext(_dynamic.Current);
    }

    /// <summary>What the job pays at this moment.</summary>
    public float GetModifierSalary() => Raised(_dynamic.Salary);

    /// <summary>How much of that comes of boosts that soon run out.</summary>
    public float GetPassingSalary()
    {
        var boosts = _context.DynamicData.Modifiers.All.GetValueOrDefault(ModifierType.SalaryX2) ?? [];
        return GetModifierSalary() - Raised(_dynamic.Salary, boosts.Where(boost => boost.Eternal).Sum(boost => boost.Value));
    }

    /// <summary>What any job would pay him at this moment. Boosts of the salary add up, and only then multiply it.</summary>
    public float Raised(float pay) => Raised(pay, _context.DynamicData.Modifiers.Sum(ModifierType.SalaryX2, 1));

    private float Raised(float pay, float boosts)
    {
        var data = _context.DynamicData;
        var boost = Math.Clamp(boosts, 1, MaxFactor);
        var lasting = Math.Clamp(data.PremiumModifiers.GetMultiplier(EPremiumModifierType.JobMultiplier), 1, MaxFactor);
        var salary = boost * pay * lasting
            + data.PremiumModifiers.GetValue(EPremiumModifierType.AdditionalIncome)
            + data.Modifiers.Sum(ModifierType.ExtraSalary, 0)
            + data.Relation.Bonuses.Money;
        return Math.Max(salary, 0);
    }

    public bool HaveExperience(string id) => _dynamic.All.TryGetValue(id, out var work) && _dynamic.Level >= work.Level;

    /// <summary>What the present job asks for; 0 for nothing of that kind.</summary>
    public int RequiredLevel(PropertyType type) => RequiredLevel(_dynamic.Current, type);

    /// <summary>What the next job asks for; 0 for nothing of that kind.</summary>
    public int NextWorkRequiredLevel(PropertyType type) => RequiredLevel(GetNextWork(), type);

    /// <summary>
    /// The first of all jobs for which something simpler won't do. Null when it lies behind him, or when all are content with less.
    /// </summary>
    public WorkPropertyPrototype? FirstToWant(PropertyType type, int level)
    {
        var first = _static.Repository.List.Find(work => RequiredLevel(work, type) >= level);
        return first?.Level > _dynamic.Level ? first : null;
    }

    /// <summary>The nearest job ahead that asks for something of that kind, and how much.</summary>
    /// <param name="type">The kind.</param>
    /// <param name="least">Jobs that are content with less don't count.</param>
    public (WorkPropertyPrototype Work, int Level)? NextToWant(PropertyType type, int least = 1) =>
        _static.Repository.List.Find(work => work.Level > _dynamic.Level && RequiredLevel(work, type) >= least) is { } ahead
            ? (ahead, RequiredLevel(ahead, type))
            : null;

    public WorkPropertyPrototype? GetWorkPrototype(int level) => _static.Repository.List.Find(work => work.Level == level);

    public WorkPropertyPrototype? GetWorkPrototype(string id) => _static.Repository.Get(id);

    public void SetMaxCategory(WorkCategory category) => _dynamic.MaxAvailableCategory = (int)category;

    /// <summary>Why the job is in danger. No job is lost by itself, so this only settles an old warning.</summary>
    public WorkLossData? PullWorkLossData()
    {
        _dynamic.IsLossWarning = false;
        return null;
    }

    private static int RequiredLevel(WorkPropertyPrototype? work, PropertyType type) =>
        work?.GroupedRequirement.GetValueOrDefault(type)?.Value ?? 0;

    private void Subscribe(Events events)
    {
        events.Loading.OnLoadStep.Where(step => step == 3).Subscribe(_ => GatherWorks());
        events.SaveLoad.AfterDataLoaded += OnLoad;
        events.SaveLoad.LoadAfterDeath += OnLoad;
        events.SaveLoad.BeforeDataSave += OnSave;
        events.SaveLoad.OnGameStart += OnGameStart;

        // Whatever raises the salary is paid at once, also in the middle of a job.
        Observable.Merge(
                events.Modifiers.ModifierAdded.Merge(events.Modifiers.ModifierRemoved)
                    .Where(modifier => modifier.Type is ModifierType.SalaryX2 or ModifierType.ExtraSalary)
                    .AsUnitObservable(),
                events.PremiumModifiersSystem.OnModifierAdded.AsUnitObservable(),
                events.Relation.RelationBonusesUpdated.AsUnitObservable(),

                // A boost that is given again takes its new amount without a word.
                events.Cycle.DayObservable.Where(_ => _dynamic.ModifiedSalary != GetModifierSalary()).AsUnitObservable())
            .Subscribe(_ => RefreshSalary());

        events.Environment.OnChanged.Subscribe(_ => UpdateWorkReady());
        _events.OnWorkChanged.Merge(_events.OnWorkExpirienseChanged).Subscribe(_ => UpdateWorkReady());
        events.Education.OnEducationChange.Subscribe(_ => UpdateWorkReady());
        events.Health.OnChanged.Merge(events.Joy.OnChanged).Subscribe(_ => UpdateWorkReady());
    }

    private void GatherWorks()
    {
        _dynamic.All = new(_static.Repository.Data);
        _dynamic.AllByLevel = [];
        foreach (var work in _static.Repository.List)
            _dynamic.AllByLevel.TryAdd(work.Level, work);
    }

    private void SetCurrent(WorkPropertyPrototype? work)
    {
        _dynamic.Current = work;
        _dynamic.Level = work?.Level ?? 0;
        _dynamic.Salary = work?.Monthly ?? 0;
        _dynamic.Experience = 0;
        _dynamic.NeedExperience = work?.Experience ?? 0;
        _dynamic.Category = work?.Category ?? WorkCategory.GasStation;
        _dynamic.MaxCashback = work?.MaxCashback ?? 0;
        _dynamic.MaxDeposit = work?.MaxBankDeposit ?? 0;
        _dynamic.AdRewardMoney = work?.AdRewardMoney ?? AdRewardWithoutWork;
        _dynamic.ModifiedSalary = GetModifierSalary();
    }

    private void RefreshSalary()
    {
        _dynamic.ModifiedSalary = GetModifierSalary();
        _events.OnSalaryUpdated.OnNext(_dynamic.ModifiedSalary);
    }

    private void TellWorkChanged()
    {
        _events.OnSalaryUpdated.OnNext(_dynamic.ModifiedSalary);
        _events.OnWorkChanged.OnNext(_dynamic.Current);
    }

    private void OnLoad(PersistentData data)
    {
        var saved = data.Work;
        SetCurrent(string.IsNullOrEmpty(saved.Id) ? null : _dynamic.All.GetValueOrDefault(saved.Id));
        _dynamic.Experience = saved.Experience;
        _dynamic.IsLossWarning = saved.IsLossWarning;
        _dynamic.IsLossWork = saved.IsLossWork;
        _dynamic.EducationAdviceCompleteForWork = [.. saved.EducationAdviceCompleteForWork];
        _dynamic.MaxAvailableCategory = saved.MaxAvailableCategory;
        if (data.Lifecycle.TimeAway() > TimeSpan.FromHours(LearnedAwayHours))
            _dynamic.Experience = _dynamic.NeedExperience;
        TellWorkChanged();
        _context.Events.SaveLoad.WhenAllLoaded(RefreshSalary);
    }

    private void OnSave(PersistentData data) => data.Work = new()
    {
        Id = _dynamic.Current?.ID,
        Experience = _dynamic.Experience,
        IsLossWarning = _dynamic.IsLossWarning,
        IsLossWork = _dynamic.IsLossWork,
        MaxAvailableCategory = _dynamic.MaxAvailableCategory,
        EducationAdviceCompleteForWork = [.. _dynamic.EducationAdviceCompleteForWork],
    };

    /// <summary>Who was away for a while has most of the months behind him.</summary>
    private void OnGameStart()
    {
        var settings = _context.StaticData.GeneralSettings;
        var away = _context.DynamicData.Lifecycle.TotalLocalOfflineInterval;
        var months = _dynamic.NeedExperience - settings.CutWorkMonthsAfterOffline - _dynamic.Experience;
        if (away.TotalHours >= settings.OfflineHoursToCutMonths && months > 0)
            IncreaseWorkExperienceNew(months);
        UpdateWorkReady();
    }
}
