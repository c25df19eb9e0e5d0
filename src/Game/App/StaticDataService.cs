namespace Tovlin.App;

/// <summary>Fills the static data with every table of the game, before any service exists.</summary>
public sealed partial class StaticDataService : IService
{
    private readonly StaticData _staticData;
    private readonly DynamicData _dynamicData;

    public StaticDataService(Context context)
    {
        _staticData = context.StaticData;
        _dynamicData = context.DynamicData;
    }

    /// <summary>Received tables are used as long as the balance record names them and their files are there.</summary>
    public IPrototypeFileProvider GetFileProvider(string name)
    {
        var balance = _dynamicData.Version.Balance;
        var received = new PlayerDataPrototypeFileProvider();
        return balance.LoadedData.Contains(name) && balance.ProviderType == ProviderType.PlayerPreference && received.Exist(name)
            ? received
            : new ResourcesPrototypeFileProvider();
    }

    /// <summary>The settings first, then waves of tables that are read side by side, a frame between them.</summary>
    public async Task Load()
    {
        var s = _staticData;
        await LoadGeneralSettings();

        await Task.WhenAll(
            Load(s.IAP.Repository, IapContainer.Static.Path),
            Load(s.Work.Repository, WorkContainer.Static.Path));
        await Flow.NextFrame();

        await Task.WhenAll(
            Load(s.Education.Repository, EducationContainer.Static.Path),
            Load(s.Environments.ClothesPrototypes, TovlinPrototypePaths.ClothesPath),
            Load(s.Environments.FoodPrototypes, TovlinPrototypePaths.FoodPath),
            Load(s.Environments.RelationshipPrototypes, TovlinPrototypePaths.RelationsPath),
            Load(s.Environments.TransportPrototypes, TovlinPrototypePaths.TransportPath),
            Load(s.Environments.HousesPrototypes, TovlinPrototypePaths.HousesPath));
        s.Environments.Initialize();
        await Flow.NextFrame();

        await Task.WhenAll(
            Load(s.GoalPrototype, TovlinPrototypePaths.GoalsPath),
            Load(s.HealthJoy.HealthPrototype, TovlinPrototypePaths.HealthPath),
            Load(s.HealthJoy.HealthStorePrototype, TovlinPrototypePaths.HealthStorePath),
            Load(s.HealthJoy.JoyPrototype, TovlinPrototypePaths.JoyPath),
            Load(s.HealthJoy.JoyStorePrototype, TovlinPrototypePaths.JoyStorePath),
            Load(s.HealthJoy.JoyPenaltiesPrototype, TovlinPrototypePaths.JoyPenaltiesPath),
            Load(s.PropertiesNamesPrototype, TovlinPrototypePaths.PropertiesNamesPath),
            Load(s.PhrasesPrototype, TovlinPrototypePaths.PhrasesPath));
        await Flow.NextFrame();

        await Task.WhenAll(
            Load(s.StoryEventPrototype, TovlinPrototypePaths.ActionEventsPath),
            Load(s.StuckTriggerPrototype, TovlinPrototypePaths.StuckTriggersPath),
            Load(s.PremiumModifierSettings, TovlinPrototypePaths.PremiumModifiersPath));
        await Flow.NextFrame();

        await Task.WhenAll(
            Load(s.Offers.Repository, OfferStaticContainer.Path),
            Load(s.DailyReward.DailyRewardPrototype, DailyRewardStaticContainer.Path),
            Load(s.Achievements.Prototypes, AchievementStaticContainer.Path),
            BusinessContainer.Load(s.Business, GetFileProvider, s.GeneralSettings),
            LoadBank(),
            Load(s.Challenges.ChallengePrototypes, ChallengeContainer.Static.Path),
            Load(s.Analytic.Prototypes, AnalyticContainer.Static.Path),
            Load(s.BattlePass.Prototypes, BattlePassContainer.Static.Path),
            Load(s.SubGames.EducationPrototypes, SubGamesContainer.Static.EducationPath),
            Load(s.IncomeOffers.Repository, IncomeOffersContainer.Static.Path),
            Load(s.Garage.Repository, GarageContainer.Static.Path),
            Load(s.Achievement.Repository, AchievementNewContainer.Static.Path),
            LoadList<IapShopItemPrototype>(IapShopContainer.Static.Path, list => s.IapShop.Items = list));
        await Flow.NextFrame();

        await Task.WhenAll(
            Load(s.Tutorial.Repository, TutorialStaticContainer.Path),
            Load(s.DigMiniGame.Repository, DigGameContainer.Static.Path),
            s.Ftue.Load(GetFileProvider),
            s.Collection.Load(GetFileProvider),
            LoadDailyTasks(),
            s.StickerPacks.Load(GetFileProvider),
            Load(s.AdCascade.Repository, AdCascadeContainer.Static.Path),
            LoadNewOffers(),
            LoadList<GymLevelPrototype>(GymContainer.Static.Path, list => s.Gym.List = list),
            LoadDigEvent());
        await Flow.Frames(2);

        s.Challenges.ChallengePrototypes.List.Sort((a, b) => a.Day.CompareTo(b.Day));
        await Flow.NextFrame();
        await LoadAssets();
    }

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
            var text = await provider.GetFile(Name) ?? throw new FileNotFoundException($"{Name} is missing");
            new GeneralSettingParser().Parse(_staticData, text);
        }
    }

    private async Task LoadBank()
    {
        _staticData.Bank.Cashback = _staticData.GeneralSettings.Cashback;
        await LoadList<BankDepositPrototype>(BankContainer.Static.Path, list => _staticData.Bank.Deposits = list);
    }

    private async Task LoadDailyTasks()
    {
        await LoadList<DailyTaskPrototype>(DailyTasksContainer.Static.DailyTasksPath, list => _staticData.DailyTasks.List = list);
        await LoadList<DailyTaskRewardPrototype>(
            DailyTasksContainer.Static.DailyTasksRewardsPath, list => _staticData.DailyTasks.Rewards = list);
    }

    private async Task LoadNewOffers()
    {
        await LoadList<IapOffersNewPrototype>(
            IapOffersNewContainer.Static.Path, list => _staticData.IapOffersNew.Map = list.ToDictionary(i => i.ID));
        await LoadList<IapOffersRoutesPrototype>(
            IapOffersNewContainer.Static.RoutesPath,
            list => _staticData.IapOffersNew.RouteMap = list.ToDictionary(i => i.ID));
    }

    private async Task LoadDigEvent()
    {
        await Load(_staticData.DigEvent.TasksRepository, DigEventContainer.Static.TasksPath);
        await Load(_staticData.DigEvent.ShopRepository, DigEventContainer.Static.ShopPath);
        await LoadList<DigEventDataPrototype>(DigEventContainer.Static.DataPath, list => _staticData.DigEvent.DataList = list);
    }

    private async Task LoadAssets()
    {
        _staticData.Sprites.PropertyTypeIcons = await LoadAsset<SpritesAsset>("PropertyTypeIcons");
        _staticData.Music.Config = World.Current.Resources.Config<MusicConfig>("MusicConfig");
        _staticData.Slots.Config = await LoadAsset<SlotsConfig>("SlotsConfig");
    }

    private static async Task<T> LoadAsset<T>(string address)
        where T : class => await World.Current.Assets.Load<T>(address).Task;

    private Task Load(IRepository repository, string name) => repository.Load(name, GetFileProvider(name));

    private async Task LoadList<T>(string name, Action<List<T>> keep)
        where T : class, IId =>
        keep(await CollectionRepository<T>.LoadList(name, GetFileProvider(name))
            ?? throw new FormatException($"{name} holds no list of records"));
}
