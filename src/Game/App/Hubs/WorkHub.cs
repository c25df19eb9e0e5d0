namespace Tovlin.App.Hubs;

/// <summary>Gives the hero a job, and speeds up his experience in it.</summary>
public sealed class WorkHub : IHub
{
    private const int CongratulationDelayMs = 300;

    private Context _context = null!;
    private WorkService _work = null!;
    private WorkContainer.Dynamic _dynamic = null!;

    /// <summary>
    /// The short games that suit a job. Each takes an action that runs before its window closes, and returns whether the player has won. No
    /// job starts one.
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

    /// <summary>Adds the months of experience that an advert gives.</summary>
    public void SpeedUp()
    {
        _context.Events.Work.OnWorkExperienceSpeedUp.OnNext(_dynamic.Current);
        _work.IncreaseWorkExperienceNew(_context.StaticData.GeneralSettings.SkipWorkMonthsByAd);
    }

    /// <summary>Opens a new chapter of the career and congratulates the player.</summary>
    public async Task AddNewCategoryReward(WorkCategory category)
    {
        _work.SetMaxCategory(category);
        await Flow.Delay(CongratulationDelayMs);
        _context.Services.ChapterCongratulationDialog.Show();
    }
}
