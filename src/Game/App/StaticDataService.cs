/*
 * Reads the game's tables into the shared StaticData at start-up. Load awaits the general
 * settings, runs six groups one after another, and ends with the texts, the icons, a sort and two
 * configurations. GetFileProvider chooses the source of a table, either inside the private Load
 * overload or as a delegate handed to a feature's own loader. Some steps use what earlier ones
 * have filled in, so their order matters.
 */
namespace Tovlin.App;

/// <summary>Fills the static data with every table of the game, before any service exists.</summary>
public sealed partial class StaticDataService : IService
{
    private readonly StaticData _staticData;
    /// <summary>
    /// Read again at each choice of a provider, so the balance record must be in place before Load
    /// starts.
    /// </summary>
    private readonly DynamicData _dynamicData;

    public StaticDataService(Context context)
    {
        _staticData = context.StaticData;
        _dynamicData = context.DynamicData;
    }

    /// <summary>
    /// Where a table is read from: the received file, if the balance record names it and it exists; otherwise the game's own.
    /// </summary>
    public IPrototypeFileProvider GetFileProvider(string name)
    {
        var balance = _dynamicData.Version.Balance;
        var received = new PlayerDataPrototypeFileProvider();
        // The file check comes last and runs only if the record lists the table and names
        // PlayerPreference. If "Goals" is listed but its file is absent, the built-in table is
        // used.
        return balance.LoadedData.Contains(name) && balance.ProviderType == ProviderType.PlayerPreference && received.Exist(name)
            ? received
            : new ResourcesPrototypeFileProvider();
    }

    /// <summary>Loads the settings first, then the tables in groups. The tables of one group are read at the same time.</summary>
    public async Task Load()
    {
        var s = _staticData;
        using var whole = StartupTrace.Scope("StaticData.Load");
        // Awaited alone, because the business and bank loaders in Group5 receive these settings as
        // an argument.
        using (StartupTrace.Scope("StaticData.GeneralSettings"))
            await LoadGeneralSettings();
        const string Texts = LocalizationStaticContainer.BasicPath;
        // Not awaited: the texts get their provider and path only in SetUpTexts, after all groups.
        s.Localization.Repository.ReadAhead(Texts, GetFileProvider(Texts));

        // The Load calls are arguments, so they run before LoadGroup is entered: the tables are
        // already being read when its trace scope opens.
        await LoadGroup(
            "StaticData.Group1",
            Load(s.IAP.Repository, IapContainer.Static.Path),
            Load(s.Work.Repository, WorkContainer.Static.Path));

        await LoadGroup(
            "StaticData.Group2",
            Load(s.Education.Repository, EducationContainer.Static.Path),
            Load(s.Environments.ClothesPrototypes, TovlinPrototypePaths.ClothesPath),
            s.Environments.LoadFood(GetFileProvider),
            Load(s.Environments.RelationshipPrototypes, TovlinPrototypePaths.RelationsPath),
            Load(s.Environments.TransportPrototypes, TovlinPrototypePaths.TransportPath),
            s.Environments.LoadHouses(GetFileProvider));
        // Must follow the await of Group2, which fills the environment tables, and not move into
        // the group, whose loads overlap.
        s.Environments.Initialize();

        await LoadGroup(
            "StaticData.Group3",
            Load(s.GoalPrototype, TovlinPrototypePaths.GoalsPath),
            Load(s.HealthJoy.HealthPrototype, TovlinPrototypePaths.HealthPath),
            Load(s.HealthJoy.HealthStorePrototype, TovlinPrototypePaths.HealthStorePath),
            Load(s.HealthJoy.JoyPrototype, TovlinPrototypePaths.JoyPath),
            Load(s.HealthJoy.JoyStorePrototype, TovlinPrototypePaths.JoyStorePath),
            Load(s.HealthJoy.JoyPenaltiesPrototype, TovlinPrototypePaths.JoyPenaltiesPath),
            Load(s.PropertiesNamesPrototype, TovlinPrototypePaths.PropertiesNamesPath),
            Load(s.PhrasesPrototype, TovlinPrototypePaths.PhrasesPath));

        await LoadGroup(
            "StaticData.Group4",
            Load(s.StoryEventPrototype, TovlinPrototypePaths.ActionEventsPath),
            Load(s.StuckTriggerPrototype, TovlinPrototypePaths.StuckTriggersPath),
            Load(s.PremiumModifierSettings, TovlinPrototypePaths.PremiumModifiersPath));

        await LoadGroup(
            "StaticData.Group5",
            Load(s.Offers.Repository, OfferStaticContainer.Path),
            Load(s.DailyReward.DailyRewardPrototype, DailyRewardStaticContainer.Path),
            Load(s.Achievements.Prototypes, AchievementStaticContainer.Path),
            BusinessContainer.Load(s.Business, GetFileProvider, s.GeneralSettings),
            BankContainer.Load(s.Bank, GetFileProvider, s.GeneralSettings),
            Load(s.Challenges.ChallengePrototypes, ChallengeContainer.Static.Path),
            Load(s.Analytic.Prototypes, AnalyticContainer.Static.Path),
            Load(s.BattlePass.Prototypes, BattlePassContainer.Static.Path),
            Load(s.SubGames.EducationPrototypes, SubGamesContainer.Static.EducationPath),
            Load(s.IncomeOffers.Repository, IncomeOffersContainer.Static.Path),
            Load(s.Garage.Repository, GarageContainer.Static.Path),
            Load(s.Achievement.Repository, AchievementNewContainer.Static.Path),
            IapShopContainer.Load(s.IapShop, GetFileProvider));

        await LoadGroup(
            "StaticData.Group6",
            Load(s.Tutorial.Repository, TutorialStaticContainer.Path),
            Load(s.DigMiniGame.Repository, DigGameContainer.Static.Path),
            s.Ftue.Load(GetFileProvider),
            s.Collection.Load(GetFileProvider),
            s.DailyTasks.Load(GetFileProvider),
            s.StickerPacks.Load(GetFileProvider),
            Load(s.AdCascade.Repository, AdCascadeContainer.Static.Path),
            s.IapOffersNew.Load(GetFileProvider),
            s.Gym.Load(GetFileProvider),
            s.DigEvent.Load(GetFileProvider));
        await Flow.NextFrame();

        SetUpTexts();
        s.Sprites.PropertyTypeIcons = await LoadAsset<SpritesAsset>("PropertyTypeIcons");
        // Sorts the loaded list in place by rising day, so days 3, 1, 2 become 1, 2, 3. It has to
        // come after Group5, which fills the list.
        s.Challenges.ChallengePrototypes.List.Sort((a, b) => a.Day.CompareTo(b.Day));
        await Flow.NextFrame();
        s.Music.Config = World.Current.Resources.Config<MusicConfig>("MusicConfig");
        s.Slots.Config = await LoadAsset<SlotsConfig>("SlotsConfig");
    }

    /// <summary>Ends a frame after the last table of the group, so that the loading window is drawn between two groups.</summary>
    private static async Task LoadGroup(string name, params Task[] loads)
    {
        // WhenAll waits for every load even if one fails, then throws, which skips the frame below
        // and ends Load. The scope closes before that frame, so the traced time leaves it out.
        using (StartupTrace.Scope(name))
            await Task.WhenAll(loads);
        await Flow.NextFrame();
    }

    /// <summary>Only notes where the texts lie. They are read when the language is known.</summary>
    private void SetUpTexts()
    {
        using var scope = StartupTrace.Scope("StaticData.LocalizationSetup");
        var texts = _staticData.Localization.Repository;
        // Chosen by the same rule and name as for the read-ahead in Load.
        texts.SetFileProvider(GetFileProvider(LocalizationStaticContainer.BasicPath));
        texts.Setup(LocalizationStaticContainer.BasicPath);
    }

    /// <summary>
    /// Parses the chosen file and falls back to the built-in settings if a received one can't be
    /// read or parsed. If the built-in file was the choice, the filter doesn't match and the
    /// failure leaves Load, since there is nothing else to fall back to.
    /// </summary>
    private async Task LoadGeneralSettings()
    {
        const string Name = TovlinPrototypePaths.GeneralSettingsPath;
        try
        {
            await Parse(GetFileProvider(Name));
        }
        catch (Exception e) when (GetFileProvider(Name) is not ResourcesPrototypeFileProvider)
        {
            Log.Exception(e, "reading the received settings; the built-in ones are used");
            await Parse(new ResourcesPrototypeFileProvider());
        }

        async Task Parse(IPrototypeFileProvider provider)
        {
            // Turns a null text into an exception, so that a missing file takes the same path as a
            // broken one.
            var text = await provider.GetFile(Name) ?? throw new FileNotFoundException($"{Name} is missing");
            new GeneralSettingParser().Parse(_staticData, text);
        }
    }

    private static async Task<T> LoadAsset<T>(string address)
        where T : class
    {
        using var scope = StartupTrace.Scope($"StaticData.{address}");
        // Awaited rather than returned directly, because returning the task would close the trace
        // scope before the asset is loaded.
        return await World.Current.Assets.Load<T>(address).Task;
    }

    /// <summary>
    /// The name does double duty: it is looked up in the balance record and then passed to the
    /// repository as the file to read.
    /// </summary>
    private Task Load(IRepository repository, string name) => repository.Load(name, GetFileProvider(name));
}
