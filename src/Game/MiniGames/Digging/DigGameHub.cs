namespace Tovlin.MiniGames.Digging;

/// <summary>The way into the digging game, for its window and for whoever gives shovels.</summary>
public sealed class DigGameHub : IHub, IService
{
    private Context _context = null!;

    private DigGameService Service => _context.Services.DigGame;

    private DigGameContainer.Dynamic State => _context.DynamicData.DigMiniGame;

    public void Init(Context context) => _context = context;

    /// <summary>Begins a run when there is none. Ends when the window has closed.</summary>
    public async Task Show()
    {
        if (State.IsFinished)
            return;
        if (!Service.IsActiveGame())
            Service.StartEvent(
                ["level_1", "level_2", "level_3", "level_4", "level_5"], _context.StaticData.GeneralSettings.DigGameDuration);
        if (Service.IsActiveGame())
            await _context.Services.DigGameScreen.Show();
    }

    public void StartNewDigGame(string[] levels, int time, bool show)
    {
        Service.StartEvent(levels, time);
        if (show && Service.IsActiveGame())
            _context.Services.DigGameScreen.Show().Forget("digging");
    }

    public void AddEnergyPerWork()
    {
        if (_context.Services.Trigger.IsActivated(GameTriggers.DigGameUnlocked))
            AddEnergy(_context.StaticData.GeneralSettings.DigEnergyPerWork);
    }

    /// <summary>Between two runs there is nowhere to put shovels, so none are shown.</summary>
    public void AddEnergy(int amountToGive)
    {
        if (!Service.IsActiveGame())
            return;
        Service.AddEnergy(amountToGive);
        _context.Services.FxService.MiniGamesRewardFx(amountToGive, "Shovel", null);
    }

    /// <summary>For an advert or a ticket, as long as there is something to dig.</summary>
    public void ApplyEnergyAd()
    {
        if (!Service.IsActiveGame())
            return;
        _context.Api.Ad.ShowAd(AdRewardPlacement.dig_energy, () =>
        {
            Service.GiveTimeForPaidEnergy();
            AddEnergy(_context.StaticData.GeneralSettings.DigAdEnergyReward);
        });
    }

    /// <summary>Pays the level and goes on to the next.</summary>
    public void ApplyReward()
    {
        if (State.CurrentLevelData is not { } level)
            return;
        _context.Api.Reward.GrantScoped(level.Prototype.Rewards, new("digGame", level.Id));
        Service.FinishLevel();
    }

    /// <summary>Digging has nothing to do from frame to frame: the service watches the tide by the second.</summary>
    public void Update()
    {
    }

    public void PrepareLevel() => Service.PrepareLevel();

    public bool IsLevelFinishedLevel() => Service.IsLevelFinishedLevel();

    public bool SpentEnergy(int count) => Service.SpentEnergy(count);

    public void CollectKey(string crystalId) => Service.CollectKey(crystalId);
}
