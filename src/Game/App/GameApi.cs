/*
 * Wires the game together in two stages. The constructor makes what needs only the shared context:
 * static data, saving and its guard. CreateServices then makes the hubs, the windows and the
 * services, and only afterwards hands the context to the hubs through Init. LoadStep, Run and the
 * passing of days rely on those fields, so they must come after it.
 */
using R3;

namespace Tovlin.App;

/// <summary>
/// Owns the hubs, the services and the start of the game. Features reach each other through it.
/// </summary>
public sealed partial class GameApi : IService
{
    public readonly StaticDataService StaticData;
    public readonly SaveService PersistentData;
    public readonly SaveGuard SaveGuard;
    /// <summary>
    /// Null until CreateServices has run, like the services and the hubs below. The null! silences
    /// the compiler, so an earlier use compiles and fails only at run time.
    /// </summary>
    public UiService Ui = null!;
    public Services Services = null!;
    /// <summary>
    /// CreateServices walks this list to call Init, so a hub that isn't added here never gets its
    /// context from that loop.
    /// </summary>
    public readonly List<IHub> Hubs = [];
    public readonly Deliveries Deliveries = new();

    public TouchHub Input = null!;
    public UiToolsHub UiTools = null!;
    public TaskExecutorHub Executor = null!;
    public NotificationHub Notification = null!;
    public PlayerLifeHub PlayerLife = null!;
    public RewardHub Reward = null!;
    public AdHub Ad = null!;
    public StoryHub Story = null!;
    public IAPHub IAP = null!;
    public BankHub Bank = null!;
    public MainScreenHub MainScreen = null!;
    public ModifierHub Modifiers = null!;
    public SessionHub Session = null!;
    public BattlePassHub BattlePass = null!;
    public SubGamesHub SubGames = null!;
    public PersonaHub Persona = null!;
    public WorkHub Work = null!;
    public IncomeHub Income = null!;
    public IncomeOffersHub IncomeOffers = null!;
    public OffersHub Offers = null!;
    public TriggerHub Trigger = null!;
    public AudioHub Audio = null!;
    public FtueHub Ftue = null!;
    public GarageHub Garage = null!;
    public DigGameHub DigGame = null!;
    public CollectionHub Collections = null!;
    public DailyTasksHub DailyTasks = null!;
    public StickerPacksHub StickerPacks = null!;
    public AdCascadeHub AdCascade = null!;
    public DigEventHub DigEvent = null!;
    public IapOffersNewHub IapOffersNew = null!;
    public GymHub Gym = null!;

    /// <summary>Null while relations are switched off; see <see cref="RelationSwitch"/>.</summary>
    public RelationHub? Relation;

    private readonly Context _context;
    /// <summary>
    /// Taken from the context once, like the two fields below. Change the contents of these objects
    /// rather than putting new ones into the context, or this class would go on using the old ones.
    /// </summary>
    private readonly StaticData _static;
    private readonly DynamicData _dynamicData;
    private readonly Events _events;

    public GameApi(Context context)
    {
        _context = context;
        _static = context.StaticData;
        _dynamicData = context.DynamicData;
        _events = context.Events;
        StaticData = new(context);
        PersistentData = new(context);
        SaveGuard = new(context, PersistentData);
        // Added before the services and hubs exist, so the old life is forgotten before handlers
        // that are added later run.
        _events.SaveLoad.LoadAfterDeath += _ => _dynamicData.ForgetLife();
        _events.Lifecycle.OnApplicationQuit.Subscribe(_ => _dynamicData.GameApi.Stop());
    }

    /// <summary>
    /// Call it once: a second call would add another set of hubs to the list and initialise the
    /// first set again.
    /// </summary>
    public void CreateServices(
        LoadingWindowService loadingWindow,
        MediationAdImplementation mediation,
        LocalizationService localization,
        PointerInput input)
    {
        CreateHubs(input);
        Ui = new(_context, this);
        Services = new(this, Ui, PersistentData, loadingWindow);
        // Must come before the loop over the hubs, because a hub's Init may read the services from
        // the context, as AdHub does.
        _context.Services = Services;
        Services.CreateServices(_context, mediation, localization);
        Services.List.Add(this);
        // Runs after the services have been created, since AdHub.Init, for one, fetches its
        // AdService here and keeps it.
        foreach (var hub in Hubs)
            hub.Init(_context);
        Subscribe();
    }

    private void Subscribe()
    {
        // Makes both names mean one stream, so whoever subscribes to OnScreenHidden from now on
        // hears what ClosedViewStream sends.
        _events.UI.OnScreenHidden = _dynamicData.UI.ClosedViewStream;
        _events.UI.OnScreenReady.Subscribe(view => World.Current.Outside.CrashReports.Note($"Screen ready: {view.Name}"));
        Services.Trigger.Subscribe(GameTriggers.ResetProgress, ResetProgress);
        Services.Trigger.Subscribe(GameTriggers.ResetMoney, ResetMoney);
        // Binds to the hub that the field holds now; another hub assigned later wouldn't receive
        // this trigger.
        Services.Trigger.Subscribe(GameTriggers.SetSadJoy, PlayerLife.SetSadJoy);
    }

    /// <summary>
    /// The order matters where one hub is passed to another's constructor: Input comes before
    /// Session, and Executor before Notification.
    /// </summary>
    private void CreateHubs(PointerInput input)
    {
        Input = new TouchHub(input).AddTo(Hubs);
        UiTools = new UiToolsHub().AddTo(Hubs);
        Executor = new TaskExecutorHub().AddTo(Hubs);
        Notification = new NotificationHub(Executor).AddTo(Hubs);
        PlayerLife = new PlayerLifeHub().AddTo(Hubs);
        Reward = new RewardHub().AddTo(Hubs);
        Ad = new AdHub().AddTo(Hubs);
        Story = new StoryHub().AddTo(Hubs);
        IAP = new IAPHub().AddTo(Hubs);
        Bank = new BankHub().AddTo(Hubs);
        MainScreen = new MainScreenHub().AddTo(Hubs);
        Modifiers = new ModifierHub().AddTo(Hubs);
        Session = new SessionHub(Input).AddTo(Hubs);
        BattlePass = new BattlePassHub().AddTo(Hubs);
        SubGames = new SubGamesHub().AddTo(Hubs);
        Persona = new PersonaHub().AddTo(Hubs);
        Work = new WorkHub().AddTo(Hubs);
        Income = new IncomeHub().AddTo(Hubs);
        IncomeOffers = new IncomeOffersHub().AddTo(Hubs);
        Offers = new OffersHub().AddTo(Hubs);
        Trigger = new TriggerHub().AddTo(Hubs);
        Audio = new AudioHub().AddTo(Hubs);
        // Gets the value of Persona at this moment, so moving this line above that hub's creation
        // would pass null without a compiler warning.
        Ftue = new FtueHub(Persona).AddTo(Hubs);
        Garage = new GarageHub().AddTo(Hubs);
        DigGame = new DigGameHub().AddTo(Hubs);
        Collections = new CollectionHub().AddTo(Hubs);
        DailyTasks = new DailyTasksHub().AddTo(Hubs);
        StickerPacks = new StickerPacksHub().AddTo(Hubs);
        AdCascade = new AdCascadeHub().AddTo(Hubs);
        DigEvent = new DigEventHub().AddTo(Hubs);
        IapOffersNew = new IapOffersNewHub().AddTo(Hubs);
        Gym = new GymHub().AddTo(Hubs);
    }
}
