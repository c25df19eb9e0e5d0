/*
 * Gathers the changing state of the features in one object, which Context creates together with
 * its parts, before any services are assigned. The same object serves one life after another, so a
 * life's leftovers have to be cleared in place, and ForgetLife does that for a few parts. Services
 * such as FeatureService keep the reference they get in their constructor; putting a new
 * DynamicData into Context later would leave them working on the old one. A new per-life value
 * that isn't saved needs its own reset in ForgetLife.
 */
namespace Tovlin.App.Data;

/// <summary>The state of the running game, feature by feature.</summary>
public sealed class DynamicData
{
    /// <summary>
    /// Starts in the stage Still, so the game loop is inactive until Run is called. MakeNext
    /// replaces the source behind its Life token, so code that waits has to take the token anew in
    /// each life; one kept from an ended life stays cancelled.
    /// </summary>
    public GameApiDynamicData GameApi = new();
    public GamePauseContainer.Dynamic GamePause = new();
    public AchievementContainer.Dynamic Achievement = new();
    public AdContainer.Dynamic Ad = new();
    public AnalyticContainer.Dynamic Analytic = new();
    public BankContainer.Dynamic Bank = new();
    public BusinessContainer.Dynamic Business = new();
    public ChallengeContainer.Dynamic Challenges = new();
    public CharacterContainer.Dynamic Character = new();
    public CurrencyContainer.Dynamic Currency = new();
    public CycleContainer.Dynamic Cycle = new();
    public CrossPromoDynamicData CrossPromo = new();
    public IncomeOffersContainer.Dynamic IncomeOffers = new();
    public EnvironmentContainer.Dynamic Environment = new();
    public PropertyDynamicContainer Properties = new();
    public DailyRewardDynamicContainer DailyReward = new();
    public DeathDynamicData Death = new();
    public EducationContainer.Dynamic Education = new();
    public FeedbackContainer.Dynamic Feedback = new();
    public FtueContainer.Dynamic Ftue = new();
    /// <summary>
    /// FeatureService asks here before it fires a trigger. An id that isn't in the dictionary
    /// counts as not fired, so a new trigger needs no entry in advance.
    /// </summary>
    public GameTriggerContainer.Dynamic GameTrigger = new();
    public GoalContainer.Dynamic Goal = new();
    public HapticDynamicData Haptic = new();
    public IapContainer.Dynamic IAP = new();
    public IncomeContainer.Dynamic Income = new();
    public InputContainer.Dynamic Input = new();
    public LoadingContainer Loading = new();
    public LifeCycleContainer.Dynamic Lifecycle = new();
    public MegaBonusContainer.Dynamic MegaBonus = new();
    public MoneyGunContainer.Dynamic MoneyGun = new();
    public ModifierContainer.Dynamic Modifiers = new();
    public OffersDynamicData Offers = new();
    public OfflineIncomeContainer.Dynamic OfflineIncome = new();
    public PersonaContainer.Dynamic Persona = new();
    public PlayerInfoContainer.Dynamic PlayerInfo = new();
    public RateUsContainer.Dynamic RateUs = new();
    public HealthJoyContainer.Dynamic Restore = new();
    public RelationContainer.Dynamic Relation = new();
    public SaveDynamicContainer Save = new();
    public SettingsDynamicContainer Settings = new();
    public StatisticContainer.Dynamic Statistic = new();
    public TimeManagementContainer.Dynamic TimeManagement = new();
    public TutorialDynamicContainer Tutorial = new();
    public UIDynamicData UI = new();
    /// <summary>
    /// Until something else is assigned, the build number is 0 and the balance is the one named
    /// "Default" from the game's own resources.
    /// </summary>
    public GameVersionContainer Version = new();
    public WarningContainer.Dynamic Warnings = new();
    public BattlePassContainer.Dynamic BattlePasss = new();
    public SubGamesContainer.Dynamic SubGames = new();
    public GarageContainer.Dynamic Garage = new();
    public SlotsContainer.Dynamic Slots = new();
    public DigGameContainer.Dynamic DigMiniGame = new();
    public AchievementNewContainer.Dynamic AchievementNew = new();
    public AdCascadeContainer.Dynamic AdCascade = new();
    public CollectionContainer.Dynamic Collection = new();
    public DailyTasksContainer.Dynamic DailyTasks = new();
    public DigEventContainer.Dynamic DigEvent = new();
    public GymContainer.Dynamic Gym = new();
    public HealthContainer.Dynamic Health = new();
    public JoyContainer.Dynamic Joy = new();
    public InGameNotificationContainer.Dynamic InGameNotification = new();
    public PremiumModifiersSystemDynamicData PremiumModifiers = new();
    public StickerPacksContainer.Dynamic StickerPacks = new();
    public StoryDynamicContainer StoryEvents = new();
    public StuckHelperDynamicContainer StuckHelper = new();
    /// <summary>
    /// FeatureService compares the Level in here with the job level that each trigger needs.
    /// </summary>
    public WorkContainer.Dynamic Work = new();
    public MainScreenContainer.Dynamic MainScreen = new();

    /// <summary>Clears what belongs to one life but isn't saved, so that it doesn't reach the next life.</summary>
    public void ForgetLife()
    {
        // The parts clear themselves and are not replaced, so code that holds a reference to one
        // of them goes on seeing the current state.
        Character.Forget();
        Warnings.Forget();
        Income.Forget();
        // Sets both flags to false, so neither a claimable daily reward nor a pending alert is
        // carried over.
        DailyReward.CanClaim = MoneyGun.NeedToShowAlert = false;
        // Energy goes back to its maximum, not to zero: with a maximum of 10 and 3 left, the next
        // life starts with 10.
        MoneyGun.Energy = MoneyGun.MaxEnergy;
    }
}
