namespace Tovlin.MiniGames.Digging;

/// <summary>Opens the digging game, gives shovels and pays the levels.</summary>
public sealed class DigGameHub : IHub, IService
{
    private Context _context = null!;

    private DigGameService Service => _context.Services.DigGame;

    private DigGameContainer.Dynamic State => _context.DynamicData.DigMiniGame;

    public void Init(Context context) => _context = context;

    /// <summary>Opens the window, after starting a round if none is running. Ends when the window has closed.</summary>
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

    /// <summary>Gives shovels. Does nothing between two rounds.</summary>
    public void AddEnergy(int amountToGive)
    {
        if (!Service.IsActiveGame())
            return;
        Service.AddEnergy(amountToGive);
        _context.Services.FxService.MiniGamesRewardFx(amountToGive, "Shovel", null);
    }

    /// <summary>Gives shovels for an advert or a ticket. Does nothing between two rounds.</summary>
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

    /// <summary>Pays the reward of the level and goes on to the next one.</summary>
    public void ApplyReward()
    {
        if (State.CurrentLevelData is not { } level)
            return;
        _context.Api.Reward.GrantScoped(level.Prototype.Rewards, new("digGame", level.Id));
        Service.FinishLevel();
    }

    /// <summary>Does nothing: the service checks the time limit once a second.</summary>
    public void Update()
    {
    }

    public void PrepareLevel() => Service.PrepareLevel();

    public bool IsLevelFinishedLevel() => Service.IsLevelFinishedLevel();

    public bool SpentEnergy(int count) => Service.SpentEnergy(count);

    public void CollectKey(string crystalId) => Service.CollectKey(crystalId);
}
