using System.Globalization;

namespace Tovlin.Tutorials;

/// <summary>
/// The first minutes of a new player, and the doors of the main screen that open one by one afterwards. Until these minutes can be
/// played, every life begins behind them.
/// </summary>
public sealed partial class FtueHub(PersonaHub personaHub) : IHub, IService
{
    /// <summary>Pages on which the player is not on the main screen.</summary>
    private static readonly HashSet<ViewType> WaitMainScreenTypes =
    [
        TovlinViewType.EnvironmentScreenWindowView,
        TovlinViewType.WorkScreenWindowView,
        TovlinViewType.EducationWindowView,
        TovlinViewType.HealthJoyScreenView,
        TovlinViewType.NewIapShopView,
        TovlinViewType.MiniGamesWindowView,
        TovlinViewType.BusinessesScreenView,
        TovlinViewType.StoryWindowView,
        TovlinViewType.MoneyGunWindowView,
        TovlinViewType.DigGameWindowView,
        TovlinViewType.SlotsWindowView,
        TovlinViewType.AdsOfferView,
        TovlinViewType.AchievementNewWindowView,
        TovlinViewType.BankScreenView,
        TovlinViewType.GarageWindowView,
        TovlinViewType.GarageListWindowView,
        TovlinViewType.GymWindowView,
        TovlinViewType.CollectionWindowView,
        TovlinViewType.DailyTasksWindowView,
        TovlinViewType.StickerPackWindowView,
        TovlinViewType.AdCascadeWindowView,
        TovlinViewType.DigEventWindowView,
    ];

    private const int LastBeginnerJob = 2;

    private readonly PersonaHub _persona = personaHub;
    private Context _context = null!;
    private GameApi _api = null!;
    private DynamicData _dynamic = null!;
    private FtueContainer.Dynamic _ftueDynamic = null!;
    private GameTriggerService _triggerService = null!;
    private bool _isFirstLife;

    public void Init(Context context)
    {
        (_context, _api, _dynamic, _ftueDynamic) = (context, context.Api, context.DynamicData, context.DynamicData.Ftue);
        _triggerService = context.Services.Trigger;
        context.Events.SaveLoad.AfterDataLoaded += data => _ftueDynamic.States = data.Ftue.States;
        context.Events.SaveLoad.BeforeDataSave += data => data.Ftue.States = _ftueDynamic.States;
        FollowTriggers();
        FollowGoals();
    }

    /// <summary>That state or a later one has been reached.</summary>
    public bool HaveState(FtueState state) => _ftueDynamic.States.Exists(reached => reached >= state);

    public void ApplyState(FtueState state)
    {
        if (!_ftueDynamic.States.Contains(state))
            _ftueDynamic.States.Add(state);
    }

    /// <summary>Gets the main screen ready for somebody new.</summary>
    public Task PrepareFtue()
    {
        _isFirstLife = true;
        return Skip();
    }

    public Task Run()
    {
        // Beginners are left in peace until they start the game again.
        if (_dynamic.Work.Level <= LastBeginnerJob)
            _dynamic.Ad.AdsDisabled = true;
        if (_isFirstLife && HasWelcome)
        {
            _welcome = Welcome();
            _welcome.Forget("welcoming a new player");
        }

        _isFirstLife = false;
        return Task.CompletedTask;
    }

    /// <summary>Goes to where the first minutes would have led.</summary>
    public Task Skip()
    {
        ApplyState(FtueState.Completed);
        SetDefaultPlayerStats();
        OnFtueCompleted();
        return Task.CompletedTask;
    }

    /// <summary>A next life begins without them.</summary>
    public void ResetAfterDeath() => Skip().Forget("beginning the next life");

    public void OnFtueCompleted()
    {
        _api.Trigger.UnlockAlerts();
        _api.Trigger.SetTutorialComplete();
        UnlockUi();
        if (_context.StaticData.Features.TapIncome)
            _context.Services.MainScreenService.ActivateTapArea();
    }

    private void SetDefaultPlayerStats()
    {
        var services = _context.Services;
        services.Goal.SkipFtue(Default("goal"));
        var currency = _dynamic.Currency;
        currency.Tickets.Set(Amount("tickets"));
        currency.Money.Set(Amount("money"));
        currency.Stars.Set(0);
        foreach (var type in new[] { PropertyType.Clothes, PropertyType.Food, PropertyType.Home })
        {
            if (Default(type.ToString().ToLowerInvariant()).Length > 0)
                services.Environment.ChangeProperty(type, "1");
        }

        if (Default("work").Length > 0)
            services.Work.SetWork("1_2");
        foreach (var type in new[] { CurrencyType.Ticket, CurrencyType.Money, CurrencyType.Star })
        {
            var value = currency.Of(type)!.Value;
            _context.Events.Currency.OnCurrencyUpdated.OnNext(new(type, value, value));
        }
    }

    private string Default(string key) => _context.StaticData.Ftue.Map.GetValueOrDefault(key, "");

    private double Amount(string key) => double.TryParse(Default(key), CultureInfo.InvariantCulture, out var amount) ? amount : 0;
}
