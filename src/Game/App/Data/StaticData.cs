/*
 * Brings the tables and settings of the features together in one object, the counterpart of what
 * PersistentData keeps for a life. Nearly all members start as fresh containers or repositories,
 * so they can be reached before loading, but then hold only their defaults. Features is the
 * exception and starts null. Apart from Tutorial, the members can be replaced as well as filled,
 * so a reference taken before loading may go stale.
 */
namespace Tovlin.App.Data;

/// <summary>The tables and settings of every feature.</summary>
public sealed class StaticData
{
    /// <summary>
    /// GameApi.ResetMoney takes the hero's start money from here.
    /// </summary>
    public GeneralSettingContainer.Static GeneralSettings = new();
    public AnalyticContainer.Static Analytic = new();
    public CollectionRepository<PropertyNamesPrototype> PropertiesNamesPrototype = new();
    public CollectionRepository<GoalPrototype> GoalPrototype = new();
    public HealthJoyContainer.Static HealthJoy = new();
    public CollectionRepository<CharacterSystem.PhrasePrototype> PhrasesPrototype = new();
    public CollectionRepository<StoryEventPrototype> StoryEventPrototype = new();
    public CollectionRepository<PremiumModifierSettings> PremiumModifierSettings = new();
    public EnvironmentContainer.Static Environments = new();
    public FeedbackContainer.Static Feedback = new();
    public BankContainer.Static Bank = new();
    /// <summary>Null until the general settings are loaded; don't read it before.</summary>
    public FeatureContainer.StaticData Features = null!;
    /// <summary>
    /// GameApi looks products up here by their id; an unknown id yields null, and then no reward is
    /// given.
    /// </summary>
    public IapContainer.Static IAP = new();
    public SpriteContainer.Static Sprites = new();
    /// <summary>
    /// Being readonly, this container can't be swapped for a loaded one; its contents have to be
    /// set in place.
    /// </summary>
    public readonly TutorialStaticContainer Tutorial = new();
    public OfferStaticContainer Offers = new();
    public EducationContainer.Static Education = new();
    public LocalizationStaticContainer Localization = new();
    public AchievementStaticContainer Achievements = new();
    public CycleContainer.Static Cycle = new();
    public BusinessContainer.Static Business = new();
    public DeviceInfo DeviceInfo = new();
    public ChallengeContainer.Static Challenges = new();
    public WorkContainer.Static Work = new();
    public DailyRewardStaticContainer DailyReward = new();
    public RelationContainer.Static Relations = new();
    public MusicContainer.Static Music = new();
    public BattlePassContainer.Static BattlePass = new();
    public SubGamesContainer.Static SubGames = new();
    public IncomeOffersContainer.Static IncomeOffers = new();
    public GarageContainer.Static Garage = new();
    /// <summary>
    /// Belongs to AchievementNewContainer, whereas Achievements above has the type
    /// AchievementStaticContainer. Check the type before using either.
    /// </summary>
    public AchievementNewContainer.Static Achievement = new();
    public SlotsContainer.Static Slots = new();
    public IapShopContainer.Static IapShop = new();
    public DigGameContainer.Static DigMiniGame = new();
    public FtueContainer.Static Ftue = new();
    public AdCascadeContainer.Static AdCascade = new();
    public CollectionContainer.Static Collection = new();
    public DailyTasksContainer.Static DailyTasks = new();
    /// <summary>
    /// A different container from DigMiniGame; PersistentData keeps the two apart under the same
    /// names.
    /// </summary>
    public DigEventContainer.Static DigEvent = new();
    public GymContainer.Static Gym = new();
    public IapOffersNewContainer.Static IapOffersNew = new();
    public InGameNotificationContainer.Static InGameNotification = new();
    public StickerPacksContainer.Static StickerPacks = new();
    public CollectionRepository<StuckTriggerPrototype> StuckTriggerPrototype = new();
}
