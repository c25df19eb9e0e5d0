namespace Tovlin.App.Hubs;

/// <summary>How a job is taken, and what hurries it along.</summary>
public sealed class WorkHub : IHub
{
    private const int CongratulationDelayMs = 300;

    private Context _context = null!;
    private WorkService _work = null!;
    private WorkContainer.Dynamic _dynamic = null!;

    /// <summary>
    /// The short games that suit a job. Each takes what is to run before its window closes, and ends with whether it was won.
    /// No job starts one.
    /// </summary>
    public List<Func<Action?, Task<bool>>> WorkGames =>
    [
        _context.Services.SubGameSliderWindow.Show, _context.Services.SubGameSlider2Window.Show,
        _context.Services.SubGameSlider3Window.Show,
        _context.Services.SubGameFlapperWindow.Show, _context.Services.SubGameCleanScreen.Show,
    ];

    public void Init(Context context)
    {
        _context = context;
        _work = context.Services.Work;
        _dynamic = context.DynamicData.Work;
    }

    /// <summary>Takes a job: its triggers fire, its rewards are given, and the life is saved.</summary>
    public void ApplyWork(string id)
    {
        if (_work.GetWorkPrototype(id) is not { } work)
            return;
        foreach (var trigger in work.Triggers)
            _context.Services.Trigger.Invoke(new GameTriggerType(trigger), true);
        _work.SetWork(id);
        _context.Api.DigGame.AddEnergyPerWork();
        _context.Services.Save.HardSave();
    }

    /// <summary>The months that an advert gives.</summary>
    public void SpeedUp()
    {
        _context.Events.Work.OnWorkExperienceSpeedUp.OnNext(_dynamic.Current);
        _work.IncreaseWorkExperienceNew(_context.StaticData.GeneralSettings.SkipWorkMonthsByAd);
    }

    /// <summary>A new chapter of the career opens.</summary>
    public async Task AddNewCategoryReward(WorkCategory category)
    {
        _work.SetMaxCategory(category);
        await Flow.Delay(CongratulationDelayMs);
        _context.Services.ChapterCongratulationDialog.Show();
    }
}
