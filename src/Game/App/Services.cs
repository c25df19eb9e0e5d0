/*
 * Builds the objects that make up the running game and keeps them where other code can reach them.
 * The constructor only stores four objects that exist already. CreateServices then constructs the
 * others one after another, handing each the shared context and, where one service needs another,
 * a field that an earlier line has filled. AddTo appends a service to List and returns it, so a
 * single statement both registers and assigns it. Some objects are assigned without AddTo and so
 * stay out of List. The order of the lines therefore decides two things: which arguments are
 * ready, and the order of List.
 */
using Tovlin.Engine.Audio;

namespace Tovlin.App;

/// <summary>Every service, screen and dialog of the running game. They save and load in the order in which they are created here.</summary>
public sealed partial class Services(GameApi api, UiService ui, SaveService save, LoadingWindowService loadingWindow)
{
    /// <summary>
    /// Filled by AddTo in the order of the calls. The reference is fixed but the content isn't, so
    /// code that walks the list before CreateServices has finished sees only a part of it.
    /// </summary>
    public readonly List<IService> List = [];
    /// <summary>
    /// These four come from the constructor, so they can be used before CreateServices runs and may
    /// be passed to any service there. CreateServices itself doesn't put them in List.
    /// </summary>
    public readonly UiService Ui = ui;
    public readonly GameApi GameApi = api;
    public readonly SaveService Save = save;
    public readonly LoadingWindowService LoadingWindow = loadingWindow;

    /// <summary>
    /// From here on the fields are null until CreateServices reaches the line that assigns them.
    /// The null! only silences the compiler, so reading one too early gives no warning, just a null
    /// reference at run time. A new field needs its own line in CreateServices.
    /// </summary>
    public CurrencyService Currency = null!;
    public RemoteAssetService RemoteAsset = null!;
    public TovlinSpriteService Sprites = null!;
    public UiToolsService UiTools = null!;
    public SoundService Sound = null!;
    public MusicService Music = null!;
    public LocalizationService Localization = null!;
    public HealthJoyStoreService HealthJoyStore = null!;
    public AnalyticService Analytic = null!;
    public MoneyGunService MoneyGun = null!;
    public OffersService Offers = null!;
    public BusinessService Business = null!;
    public ModifierService Modifiers = null!;
    public PremiumModifiersSystem PremiumModifiers = null!;
    public RateUsService RateUs = null!;
    public TimeManagementService TimeManagement = null!;
    public HealthService Health = null!;
    public JoyService Joy = null!;
    public RelationAnimationService RelationAnimation = null!;
    public FxService FxService = null!;
    public HapticService Haptic = null!;
    public FeedbackService Feedback = null!;
    public LifeCycleService LifeCycleService = null!;
    public OfflineIncomeService OfflineIncome = null!;
    public CrossPromoService CrossPromo = null!;
    public CrossPromoApi CrossPromoApi = null!;
    public SupportRewardService SupportReward = null!;
    public InGameNotificationService InGameNotification = null!;
    public EducationService Education = null!;
    public TypedPrototypeProvider TypedPrototypeProvider = null!;
    public CharacterSystem Character = null!;
    public RequirementsService Requirements = null!;
    public EnvironmentService Environment = null!;
    public IncomeOffersService IncomeOffers = null!;
    public IncomeService Income = null!;
    public RewardService Reward = null!;
    public ChallengesService Challenges = null!;
    public GameTriggerService Trigger = null!;
    public StoryService Story = null!;
    /// <summary>
    /// Typed as the interface, so readers don't depend on the store class. CreateServices alone
    /// picks the class.
    /// </summary>
    public IIAPService IAP = null!;
    public StuckHelperService StuckHelperService = null!;
    public WorkService Work = null!;
    public PropertyLogicService Properies = null!;
    public CycleSystem Cycle = null!;
    public CharacterEmotionManager CharacterEmotion = null!;
    public AdService AdService = null!;
    public WarningHub Warnings = null!;
    public FeatureService Features = null!;
    public TovlinPushNotificationService Notification = null!;
    public DailyRewardService DailyReward = null!;
    public PlayerInfoService PlayerInfo = null!;
    public StatisticService Statistic = null!;
    public TagService Tags = null!;
    public RelationSwitch Relations = null!;
    public ChooseTwoPropertyService ChooseTwoProperty = null!;
    public GarageService Garage = null!;
    public AdTicketsService AdTickets = null!;
    public GoalService Goal = null!;
    public ChooseOptionScreenService ChooseOption = null!;
    public ChooseMoneySliderScreenService ChooseMoney = null!;
    public BattlePassScreenService BattlePassScreen = null!;
    public SubGamesEducationWindowService SubGamesEducationWindow = null!;
    public SubGameSellCarWindowService SubGameSellCarWindow = null!;
    public SubGameFightWindowService SubGameFightWindow = null!;
    public SubGameSliderWindowService SubGameSliderWindow = null!;
    public SubGameSlider2WindowService SubGameSlider2Window = null!;
    public SubGameSlider3WindowService SubGameSlider3Window = null!;
    public SubGameFlapperWindowService SubGameFlapperWindow = null!;
    public SubGameCleanScreenService SubGameCleanScreen = null!;
    public NewIapShopScreenService NewIapShopScreen = null!;
    public BankServiceNew Bank = null!;
    public IPlatformGameManager PlatformManager = null!;
    public AchievementService Achievements = null!;
    public IAlertService Alert = null!;
    public TutorialService Tutorial = null!;
    public AchievementsNewService AchievementsNew = null!;
    public SlotsService Slots = null!;
    public DigGameService DigGame = null!;
    public AdsOfferService AdsOffer = null!;
    public CollectionService Collection = null!;
    public DailyTasksService DailyTasks = null!;
    public AdCascadeService AdCascade = null!;
    public IapOffersNewService IapOffersNew = null!;
    public GymService Gym = null!;
    public DigEventService DigEvent = null!;

    /// <summary>
    /// Call this once. It doesn't clear List, so a second call would replace the fields but leave
    /// the former instances in List, with the new ones behind them. Before moving a line, check
    /// which fields it takes as arguments: a field that isn't assigned yet would be passed as null
    /// without a compiler warning.
    /// </summary>
    public void CreateServices(Context context, MediationAdImplementation mediation, LocalizationService localization)
    {
        // Takes the first place that this method gives out in List. The next two objects are made
        // without AddTo, so UiTools follows directly: Currency, UiTools, Localization,
        // HealthJoyStore.
        Currency = new CurrencyService(context).AddTo(this);
        // Has to come before Sprites, Sound and Music, because all three receive this one
        // instance, directly or inside a helper.
        RemoteAsset = new RemoteAssetService();
        Sprites = new TovlinSpriteService(context, RemoteAsset);
        UiTools = new UiToolsService(context, Sprites).AddTo(this);
        // Sound and Music each get an AudioToolFactory of their own but share RemoteAsset. Neither
        // is added to List.
        Sound = new SoundService(
            new AudioToolFactory(),
            new ScriptableAudioTool<SoundClip, SoundAssetReferences>(SoundAssetReferences.FILE_NAME, RemoteAsset),
            context);
        Music = new MusicService(new AudioToolFactory(), new RemoteAssetProvider<SoundClip>(RemoteAsset), context);
        // The caller has made this service already. Here it only gets its field and its place in
        // List.
        Localization = localization.AddTo(this);
        HealthJoyStore = new HealthJoyStoreService(context).AddTo(this);
        // Start of a longer chain: Analytic needs HealthJoyStore, Work needs Analytic and
        // Requirements, and Properies needs Work. AdService takes Analytic, too.
        Analytic = new AnalyticService(context, HealthJoyStore).AddTo(this);
        MoneyGun = new MoneyGunService(context).AddTo(this);
        Offers = new OffersService(context, new OffersConditionFactory()).AddTo(this);
        Business = new BusinessService(context, GameApi).AddTo(this);
        Modifiers = new ModifierService(context).AddTo(this);
        PremiumModifiers = new PremiumModifiersSystem(context).AddTo(this);
        RateUs = new RateUsService(GameApi, context).AddTo(this);
        TimeManagement = new TimeManagementService(context).AddTo(this);
        Health = new HealthService(context).AddTo(this);
        Joy = new JoyService(GameApi, context).AddTo(this);
        // The instance is discarded, so only what its constructor does counts. Nothing here keeps
        // it alive; it stays in memory only if the constructor has passed a reference to itself
        // on, for example by subscribing to an event.
        _ = new VitalForecast(context);
        RelationAnimation = new RelationAnimationService(context, GameApi).AddTo(this);
        FxService = new FxService(context, GameApi).AddTo(this);
        Haptic = new HapticService(context).AddTo(this);
        Feedback = new FeedbackService(GameApi, context).AddTo(this);
        LifeCycleService = new LifeCycleService(new LocalTimeProvider(), context).AddTo(this);
        // Receives the LifeCycleService made on the line before, so these two can't change places.
        OfflineIncome = new OfflineIncomeService(context, GameApi, LifeCycleService).AddTo(this);
        CrossPromo = new CrossPromoService(context, GameApi, new CrossPromoConditionFabric(), new CrossPromoRewardFabric()).AddTo(this);
        CrossPromoApi = new CrossPromoApi(context, GameApi, Ui).AddTo(this);
        SupportReward = new SupportRewardService(context, GameApi, Ui).AddTo(this);
        InGameNotification = new InGameNotificationService(context).AddTo(this);
        Education = new EducationService(context).AddTo(this);
        // Gets the two data parts of the context and not the context itself.
        TypedPrototypeProvider = new TypedPrototypeProvider(context.DynamicData, context.StaticData);
        Character = new CharacterSystem(context).AddTo(this);
        Requirements = new RequirementsService(context).AddTo(this);
        Environment = new EnvironmentService(context, GameApi).AddTo(this);
        IncomeOffers = new IncomeOffersService(context);
        Income = new IncomeService(context);
        // Must precede Challenges, which takes it as an argument.
        Reward = new RewardService(context, GameApi, new RewardFactory()).AddTo(this);
        Challenges = new ChallengesService(GameApi, context, Reward).AddTo(this);
        // Cycle, Features and Tutorial receive this same instance further down, so it has to exist
        // before all three.
        Trigger = new GameTriggerService(context).AddTo(this);
        Story = new StoryService(context).AddTo(this);
        // AddTo infers LocalStoreService as its type argument, so the IService constraint is
        // checked against the class. The conversion to IIAPService happens only at the assignment.
        // A replacement must therefore implement both interfaces.
        IAP = new LocalStoreService(context).AddTo(this);
        StuckHelperService = new StuckHelperService(context).AddTo(this);
        Work = new WorkService(context, Analytic, Requirements).AddTo(this);
        // Needs three earlier services: Work from the line before, and Education and Environment
        // from further up.
        Properies = new PropertyLogicService(context, Work, Education, Environment).AddTo(this);
        Cycle = new CycleSystem(context, Trigger).AddTo(this);
        // Sound can be passed on here although it isn't in List, because an argument needs only
        // the field.
        CharacterEmotion = new CharacterEmotionManager(Sound).AddTo(this);
        AdService = new AdService(context, mediation, Analytic).AddTo(this);
        Warnings = new WarningHub(context, GameApi, Ui).AddTo(this);
        Features = new FeatureService(context, GameApi, Trigger).AddTo(this);
        Notification = new TovlinPushNotificationService(context).AddTo(this);
        DailyReward = new DailyRewardService(context, GameApi).AddTo(this);
        PlayerInfo = new PlayerInfoService(context, GameApi).AddTo(this);
        Statistic = new StatisticService(context).AddTo(this);
        Tags = new TagService(context).AddTo(this);
        // The type comes from the field, so this makes a RelationSwitch. It isn't added to List.
        Relations = new(context);
        ChooseTwoProperty = new ChooseTwoPropertyService(context, GameApi, Ui).AddTo(this);
        Garage = new GarageService(context, GameApi, Ui).AddTo(this);
        AdTickets = new AdTicketsService(context, GameApi).AddTo(this);
        Goal = new GoalService(GameApi, context).AddTo(this);
        ChooseOption = new ChooseOptionScreenService(context, GameApi, Ui).AddTo(this);
        ChooseMoney = new ChooseMoneySliderScreenService(context, GameApi, Ui).AddTo(this);
        BattlePassScreen = new BattlePassScreenService(context, GameApi, Ui).AddTo(this);
        // This window and the next take one more service than the other sub-game windows:
        // Character here, Environment there. Both must have been created by now.
        SubGamesEducationWindow = new SubGamesEducationWindowService(context, GameApi, Ui, Character).AddTo(this);
        SubGameSellCarWindow = new SubGameSellCarWindowService(context, GameApi, Ui, Environment).AddTo(this);
        SubGameFightWindow = new SubGameFightWindowService(context, GameApi, Ui).AddTo(this);
        SubGameSliderWindow = new SubGameSliderWindowService(context, GameApi, Ui).AddTo(this);
        SubGameSlider2Window = new SubGameSlider2WindowService(context, GameApi, Ui).AddTo(this);
        SubGameSlider3Window = new SubGameSlider3WindowService(context, GameApi, Ui).AddTo(this);
        SubGameFlapperWindow = new SubGameFlapperWindowService(context, GameApi, Ui).AddTo(this);
        SubGameCleanScreen = new SubGameCleanScreenService(context, GameApi, Ui).AddTo(this);
        NewIapShopScreen = new NewIapShopScreenService(context, GameApi, Ui).AddTo(this);
        Bank = new BankServiceNew(context, GameApi).AddTo(this);
        // Chooses the class behind the interface. Achievements takes it on the next line, so it
        // has to be set first.
        PlatformManager = new AndroidStoreGamesManager();
        Achievements = new AchievementService(context, PlatformManager, new AchievementTriggerFabric()).AddTo(this);
        Alert = new AlertService(context, GameApi).AddTo(this);
        // Gets the SaveService from the constructor, besides the Trigger created above.
        Tutorial = new TutorialService(context, new TutorialStepFactory(), new TutorialTriggerFactory(), Trigger, Save).AddTo(this);
        AchievementsNew = new AchievementsNewService(context, GameApi, Ui);
        Slots = new SlotsService(context, GameApi);
        DigGame = new DigGameService(context);
        AdsOffer = new AdsOfferService(context, GameApi).AddTo(this);
        Collection = new CollectionService(context, GameApi).AddTo(this);
        DailyTasks = new DailyTasksService(context).AddTo(this);
        AdCascade = new AdCascadeService(context, GameApi).AddTo(this);
        IapOffersNew = new IapOffersNewService(context, GameApi).AddTo(this);
        Gym = new GymService(context).AddTo(this);
        DigEvent = new DigEventService(context, GameApi).AddTo(this);
        // Comes last, when all the fields assigned above are set. Whatever it adds to List stands
        // behind the services of this method.
        CreateScreenServices(context);
    }
}

public static class ServicesExtentions
{
    /// <summary>
    /// Returns the service with its own type and not as IService, so that the result can go
    /// straight into a field of the concrete class. The constraint makes the compiler reject a
    /// class that isn't an IService.
    /// </summary>
    public static T AddTo<T>(this T service, Services services)
        where T : IService
    {
        // Appends without looking for duplicates, so a service that is added twice stands in the
        // list twice.
        services.List.Add(service);
        return service;
    }
}
