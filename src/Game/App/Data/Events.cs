/*
 * Groups the features' event streams in one object that Context creates next to the state in
 * DynamicData. The streams whose code is here, those of triggers and currencies, are R3 subjects:
 * a publisher pushes a value, and whoever is subscribed at that moment receives it. A subject
 * replays nothing, so a listener has to subscribe before the event and read DynamicData for what
 * happened earlier. Nothing here is reset between lives, so a subscription lasts into the next
 * life unless its owner disposes of it.
 */
namespace Tovlin.App.Data;

/// <summary>The streams through which features tell each other what has changed.</summary>
public sealed class Events
{
    public AnalyticContainer.Events Analytic = new();
    public AdContainer.Events Ad = new();
    public IapContainer.Events IAP = new();
    public EnvironmentContainer.Events Environment = new();
    public AchievementContainer.Events Achievement = new();
    public BusinessContainer.Events Business = new();
    public MegaBonusContainer.Events MegaBonus = new();
    public DailyRewardEventContainer DailyReward = new();
    public CycleContainer.Events Cycle = new();
    public JoyContainer.Events Joy = new();
    public HealthContainer.Events Health = new();
    public BankContainer.Events Bank = new();
    public UIEventDataData UI = new();
    public CrossPromoEventsData CrossPromo = new();
    public SaveLoadEvents SaveLoad = new();
    public SettingsEventsContainer Settings = new();
    public TutorialEventsContainer Tutorial = new();
    public GoalContainer.Events Goal = new();
    public PropertyEventContainer Properties = new();
    public IapOffersEventsData Offers = new();
    public EducationContainer.Events Education = new();
    public TimeManagementContainer.Events TimeManagement = new();
    public LifecycleEventContainer Lifecycle = new();
    public LoadingEvents Loading = new();
    public MoneyGunContainer.Events MoneyGun = new();
    /// <summary>
    /// Carries only the id of a trigger. Whether a trigger has already fired is kept apart from
    /// this, in DynamicData.GameTrigger, where late listeners can ask for it.
    /// </summary>
    public GameTriggerContainer.Events GameTrigger = new();
    public ChallengeContainer.Events Challenges = new();
    public PlayerInfoContainer.Events PlayerInfo = new();
    public MainScreenContainer.Events MainScreen = new();
    public ModifierContainer.Events Modifiers = new();
    public TagContainer.Events Tags = new();
    public RelationContainer.Events Relation = new();
    public SubGamesContainer.Events SubGames = new();
    public IncomeContainer.Events Income = new();
    public OfflineIncomeContainer.Events OfflineIncome = new();
    public GarageContainer.Events Garage = new();
    public SlotsContainer.Events Slots = new();
    public DigGameContainer.Events DigMiniGame = new();
    public AchievementNewContainer.Events AchievementNew = new();
    public AdCascadeContainer.Events AdCascade = new();
    public CollectionContainer.Events Collection = new();
    /// <summary>
    /// Each value has both the change and the amount after it, so a listener can work out the
    /// amount before: a DiffValue of 50 with a CurrentValue of 150 means that it was 100.
    /// </summary>
    public CurrencyEvents Currency = new();
    public DailyTasksContainer.Events DailyTasks = new();
    public DigEventContainer.Events DigEvent = new();
    public GymContainer.Events Gym = new();
    public PremiumModifiersSystemEvents PremiumModifiersSystem = new();
    public StoryEvents Story = new();
    public WorkContainer.Events Work = new();
}
