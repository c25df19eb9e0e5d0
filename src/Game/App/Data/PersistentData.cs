/*
 * Gathers the sections of all these features into one record that is saved and loaded as a whole.
 * At a save, SaveLoadEvents passes a fresh instance to the BeforeDataSave hooks, and each fills in
 * its part; a loaded record goes to AfterDataLoaded, and that of a new life to LoadAfterDeath.
 * Since nothing carries over from the record before, a section that no hook fills is saved with
 * its defaults. Every section but Currency starts as an object, so hooks can write into it without
 * creating it.
 */
namespace Tovlin.App.Data;

/// <summary>The saved form of a life. A fresh one is filled at every save; the member names are those of the saved document.</summary>
public sealed class PersistentData
{
    /// <summary>The entry of the save store that holds this record.</summary>
    public const string Path = "PersistentData";

    public MegaBonusContainer.Persistent MegaBonus = new();
    public CycleContainer.Persistent Cycle = new();
    /// <summary>
    /// Separate from Tutorial further down, which has a type of its own; filling one leaves the
    /// other at its defaults.
    /// </summary>
    public TutorialPlayerPersistentContainer TutorialPlayer = new();
    /// <summary>
    /// Takes the Dynamic class itself instead of a Persistent one, so a change to that class can
    /// also change the saved document. The same holds for RateUs.
    /// </summary>
    public GameTriggerContainer.Dynamic GameTriggers = new();
    public StoryPersistentContainer StoryEvents = new();
    public PlayerInfoPersistentContainer PlayerInfo = new();
    public GoalPersistentContainer Goal = new();
    /// <summary>
    /// Holds the HealthJoyContainer part despite its name; Joy and Health are sections of their
    /// own.
    /// </summary>
    public HealthJoyContainer.Persistent Restore = new();
    public WorkContainer.Persistent Work = new();
    /// <summary>
    /// Differs from Educations by one letter but has another type, so both must be filled and read
    /// separately. Modifier and Modifiers are such a pair, too.
    /// </summary>
    public EducationPersistentContainer Education = new();
    public EducationContainer.Persistent Educations = new();
    public JoyContainer.Persistent Joy = new();
    public HealthContainer.Persistent Health = new();
    public ModifierPersistentContainer Modifier = new();
    public ModifierContainer.Persistent Modifiers = new();
    public EnvironmentContainer.Persistent Environment = new();
    /// <summary>Null in a new game, which then begins with the start money.</summary>
    public CurrencyContainer.Persistent? Currency;
    public BankContainer.Persistent Bank = new();
    public BusinessContainer.Persistent Business = new();
    public ChallengeContainer.Persistent Challenges = new();
    public MoneyGunContainer.Persistent MoneyGun = new();
    public RelationContainer.Persistent Relation = new();
    public AdContainer.Persistent Ad = new();
    public AnalyticPersistentContainer Analytic = new();
    public FeedbackContainer.Persistent Feedback = new();
    public CrossPromoPersistentData CrossPromo = new();
    public GameVersionContainer Version = new();
    public IAPPersistentContainer IAP = new();
    public RateUsContainer.Dynamic RateUs = new();
    /// <summary>
    /// A fresh section has all its flags false: nothing is muted, and the notification permission
    /// has not been passed.
    /// </summary>
    public SettingsPersistantContainer Settings = new();
    public TutorialGlobalPersistentContainer Tutorial = new();
    public IapOffersPersistentData IapOffers = new();
    public IapOffersNewContainer.Persistent IapOffersNew = new();
    public IapOffersGlobalPersistentData IapOffersGlobal = new();
    public TimeManagementContainer.Persistent TimeManagement = new();
    public LifeCycleContainer.Persistent Lifecycle = new();
    public StatisticContainer.Persistent Statistic = new();
    public DeathPersistentData Death = new();
    public AchievementPersistentContainer Achievement = new();
    public DailyRewardPersistentContainer DailyReward = new();
    public BattlePassContainer.Persistent BattlePass = new();
    public SubGamesContainer.Persistent SubGames = new();
    public FtueContainer.Persistent Ftue = new();
    public IncomeOffersContainer.Persistent IncomeOffers = new();
    public GarageContainer.Persistent Garage = new();
    public SlotsContainer.Persistent Slots = new();
    public DigGameContainer.Persistent DigMiniGame = new();
    /// <summary>
    /// Independent of Achievement above; in StaticData the tables of this container are called
    /// Achievement, without the New.
    /// </summary>
    public AchievementNewContainer.Persistent AchievementNew = new();
    public AdCascadeContainer.Persistent AdCascade = new();
    public CollectionContainer.Persistent Collection = new();
    public DailyTasksContainer.Persistent DailyTasks = new();
    public DigEventContainer.Persistent DigEvent = new();
    public GymContainer.Persistent Gym = new();
    public PremiumModifiersSystemPersistenceData PremiumModifiersSystem = new();
    public CharacterContainer.Persistent Character = new();
    public StuckHelperPersistentContainer StuckHelper = new();
}
