using R3;

namespace Tovlin.Simulation.Work;

/// <summary>The hero's job: what it pays with all boosts, how long he has worked in it, and which job comes next.</summary>
public sealed class WorkService : IService
{
    /// <summary>The highest factor by which temporary boosts can raise the salary. The same limit holds for lasting boosts.</summary>
    private const float MaxFactor = 100;

    /// <summary>How much money the advert on the main screen gives while the hero has no job.</summary>
    private const float AdRewardWithoutWork = 500;

    private const int HoursAwayForFullExperience = 2;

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

    /// <summary>Gives the hero a job and its starting rewards. If the id is unknown, he has no job from then on.</summary>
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

    /// <summary>
    /// Gives the hero a job and its starting rewards, without a report to the statistics. If the id is unknown, he has no job from then on.
    /// </summary>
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

    /// <summary>The next higher job. If there is none, the highest; if the hero has no job, the first.</summary>
    public WorkPropertyPrototype? GetNextWork() =>
        GetWorkPrototype(_dynamic.Level + 1) ?? (_dynamic.HasWork ? _static.Repository.List[^1] : null);

    /// <summary>Whether there is a higher job than the present one.</summary>
    public bool HasNextWork() => GetNextWork()?.Level > _dynamic.Level;

    /// <summary>
    /// Whether the hero meets all requirements of the next job except the experience in the present one. Also true without a job.
    /// </summary>
    public bool ReadyForNext() => !_dynamic.HasWork || (GetNextWork() is { } next && _requirements.CheckOnlyEnvironment(next));

    public void UpdateWorkReady()
    {
        var isReady = ReadyForNext();
        if (isReady == _dynamic.IsWorkReady)
            return;
        _dynamic.IsWorkReady = isReady;
        _events.OnWorkReadyChanged.OnNext(isReady);
    }

    /// <summary>Adds a month of experience.</summary>
    public void UpdateExperience() => IncreaseWorkExperienceNew(1);

    public void IncreaseWorkExperienceNew(int months)
    {
        if (!_dynamic.HasWork)
            return;
        _dynamic.Experience += months;
        _events.OnWorkExpirienseChanged.OnNext(_dynamic.Current);
    }

    /// <summary>The present salary with all boosts.</summary>
    public float GetModifierSalary() => Raised(_dynamic.Salary, _context.DynamicData.Modifiers.Sum(ModifierType.SalaryX2, 1));

    /// <summary>How much of the present salary comes from boosts that will end.</summary>
    public float GetPassingSalary() => GetModifierSalary() - Raised(_dynamic.Salary);

    /// <summary>What a job with this basic pay would bring the hero with those of his boosts that last.</summary>
    public float Raised(float pay)
    {
        var boosts = _context.DynamicData.Modifiers.All.GetValueOrDefault(ModifierType.SalaryX2) ?? [];
        return Raised(pay, boosts.Where(boost => boost.Eternal).Sum(boost => boost.Value));
    }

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

    /// <summary>The level of this kind that the present job asks for; 0 if it asks for none.</summary>
    public int RequiredLevel(PropertyType type) => RequiredLevel(_dynamic.Current, type);

    /// <summary>The level of this kind that the next job asks for; 0 if it asks for none.</summary>
    public int NextWorkRequiredLevel(PropertyType type) => RequiredLevel(GetNextWork(), type);

    /// <summary>
    /// The first job that asks for at least this level of the kind. Null if the hero has come as far as that job, or if there is none.
    /// </summary>
    public WorkPropertyPrototype? FirstToWant(PropertyType type, int level)
    {
        var first = _static.Repository.List.Find(work => RequiredLevel(work, type) >= level);
        return first?.Level > _dynamic.Level ? first : null;
    }

    /// <summary>The next job above the present one that asks for something of this kind, and the level that it asks for.</summary>
    /// <param name="type">The kind of the requirement.</param>
    /// <param name="least">Jobs that ask for a lower level are skipped.</param>
    public (WorkPropertyPrototype Work, int Level)? NextToWant(PropertyType type, int least = 1) =>
        _static.Repository.List.Find(work => work.Level > _dynamic.Level && RequiredLevel(work, type) >= least) is { } ahead
            ? (ahead, RequiredLevel(ahead, type))
            : null;

    public WorkPropertyPrototype? GetWorkPrototype(int level) => _static.Repository.List.Find(work => work.Level == level);

    public WorkPropertyPrototype? GetWorkPrototype(string id) => _static.Repository.Get(id);

    public void SetMaxCategory(WorkCategory category) => _dynamic.MaxAvailableCategory = (int)category;

    /// <summary>
    /// Clears the warning about the job and returns its reason. That is always null: the rules never take a job away by themselves.
    /// </summary>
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

        // Changes of the boosts apply to the salary at once.
        Observable.Merge(
                events.Modifiers.ModifierAdded.Merge(events.Modifiers.ModifierRemoved)
                    .Where(modifier => modifier.Type is ModifierType.SalaryX2 or ModifierType.ExtraSalary)
                    .AsUnitObservable(),
                events.PremiumModifiersSystem.OnModifierAdded.AsUnitObservable(),
                events.Relation.RelationBonusesUpdated.AsUnitObservable(),

                // A boost that is given again can change its amount without an event, so the salary is compared every day.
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
        if (data.Lifecycle.TimeAway() > TimeSpan.FromHours(HoursAwayForFullExperience))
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

    /// <summary>After a long absence, gives the hero most of the experience that the next job needs.</summary>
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
