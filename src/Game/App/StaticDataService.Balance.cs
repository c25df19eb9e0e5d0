using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tovlin.Device.Server;

namespace Tovlin.App;

/// <summary>
/// Which set of tables the game runs on: its own, or one from the game server, which is asked only where the configuration
/// says so. A bad answer never takes the place of a good table.
/// </summary>
public sealed partial class StaticDataService
{
    private const string SaveKey = "balance";
    private const string UnlinkUrl = "/api/v2/device/unlink";

    /// <summary>Members of the server's answer that are named like their tables.</summary>
    private static readonly string[] SameNames =
    [
        "GeneralSettings", "Works", "Clothes", "Food", "Education", "Houses", "Transport", "Relations", "Health", "Joy",
        "PropertiesNames", "Phrases", "BoosterPacks", "IapOffers", "StoryEvents", "DailyReward", "Achievements", "Businesses",
        "BusinessManagers", "BankDeposites", "Challenges", "StuckTriggers", "PremiumModifiers", "Analytic", "IncomeOffers",
        "Garage", "AchievementsNew", "IapShop", "DigGame", "FtueDefault", "Cards", "Chests", "CardsDropLogic", "DailyTasks",
        "DailyTasksRewards", "StickerPacks", "AdCascade", "IapOffersNew", "IapOffersRoutes", "DigEventShop", "DigEventTasks",
        "DigEventData", "Gym",
    ];

    private static readonly Dictionary<string, string> OtherNames = new()
    {
        ["IAP"] = "iap",
        ["HealthRestore"] = "HealthStore",
        ["JoyRestore"] = "JoyStore",
        ["JoyPenalty"] = "JoyPenalties",
        ["GoalsNew"] = "Goals",
        ["Localization"] = "localization_basic",
        ["BattlePass"] = "battle_pass",
        ["SubGamesEducation"] = "sub_games_education",
    };

    public StaticDataServiceConfig Config =>
        field ??= World.Current.Resources.Config<StaticDataServiceConfig>("StaticDataServiceConfig") ?? new();

    public async Task TryUpdateBalance(DynamicData dynamicData)
    {
        LoadBalanceData(dynamicData);
        if (!Config.AutoUpdateInBuild)
            return;

        var balance = dynamicData.Version.Balance;
        if (balance.PreviousVersion != CurrentBundleVersion.Version)
            balance.LoadedData.Clear();

        var hash = await Ask(new BalanceHashMessage(Config.HashUrl, Config.AppVersion), ServerSetting.EncodingType.None);
        if (hash is not { Hash: { Length: > 0 } newest } || newest == balance.Hash)
            return;

        if (await GetServerBalance() is not { } tables)
            return;
        try
        {
            await SaveServerBalance(balance, tables.Members, newest, hash.Name ?? "");
        }
        catch (Exception e)
        {
            Log.Exception(e, "keeping the tables of the game server; the built-in ones are used");
        }
    }

    /// <summary>All tables that the server has for this build; none when it didn't answer.</summary>
    public Task<BalanceMessage.Response?> GetServerBalance() =>
        Ask(new BalanceMessage(Config.BalanceUrl, Config.AppVersion), ServerSetting.EncodingType.Gzip);

    /// <summary>Asks the server to forget which tables it has chosen for this device. Nothing changes here.</summary>
    public Task<BalanceUnlinkMessage.Response?> UnlinkBalance() =>
        Ask(new BalanceUnlinkMessage(UnlinkUrl), ServerSetting.EncodingType.None);

    /// <summary>The stored record, or that of the built-in tables when there is none or it can't be read.</summary>
    public void LoadBalanceData(DynamicData dynamicData)
    {
        var text = World.Current.Preferences.GetText(SaveKey);
        BalanceContainer? stored = null;
        try
        {
            stored = text.Length > 0 ? JsonConvert.DeserializeObject<BalanceContainer>(text) : Config.BuiltBalanceContainer;
        }
        catch (JsonException e)
        {
            Log.Exception(e, "reading which tables are in use; the built-in ones are");
        }

        dynamicData.Version.Balance = stored is { LoadedData.Count: > 0 } ? stored : new();
    }

    private async Task<T?> Ask<T>(MessageCommand<T> message, ServerSetting.EncodingType encoding)
        where T : ResponseBase, new()
    {
        var answer = message.Push(null, Setting(encoding));
        await answer.WaitComplete();
        return answer.IsSuccess ? answer.Result : null;
    }

    /// <summary>The credential travels encrypted only, or on this machine.</summary>
    private ServerSetting Setting(ServerSetting.EncodingType encoding)
    {
        var isSafe = Uri.TryCreate(Config.Url, UriKind.Absolute, out var url) && (url.Scheme == Uri.UriSchemeHttps || url.IsLoopback);
        if (!isSafe && Config.Url.Length > 0)
            Log.Error($"{Config.Url} is no https address; the game server is not asked");
        return new(isSafe ? Config.Url : "", Config.Auth, ServerSetting.Default.SecretKey, encoding);
    }

    private static async Task SaveServerBalance(BalanceContainer balance, Dictionary<string, JToken> members, string hash, string name)
    {
        var tables = new Dictionary<string, string>();
        foreach (var (member, value) in members)
        {
            if ((OtherNames.GetValueOrDefault(member) ?? SameNames.FirstOrDefault(n => n == member)) is not { } table
                || value.Type == JTokenType.Null)
                continue;
            var text = value.Type == JTokenType.String ? (string)value! : value.ToString(Formatting.None);
            if (!IsTable(text))
            {
                Log.Error($"The server sent no table for {table}; the whole set is left aside");
                return;
            }

            tables[table] = text;
        }

        if (tables.Count == 0)
            return;

        // While files are being replaced the game counts as running on its own tables; a crash can't leave a mixed set.
        (balance.Hash, balance.ProviderType) = ("", ProviderType.Resources);
        balance.LoadedData.Clear();
        SaveBalanceData(balance);
        var folder = new PlayerDataPrototypeFileProvider();
        await Task.WhenAll(tables.Select(table => folder.SaveFile(table.Key, table.Value)));

        balance.LoadedData.AddRange(tables.Keys);
        (balance.Hash, balance.Name, balance.ProviderType) = (hash, name, ProviderType.PlayerPreference);
        SaveBalanceData(balance);
    }

    private static bool IsTable(string text)
    {
        try
        {
            return JArray.Parse(text).All(record => record is JObject);
        }
        catch (JsonException)
        {
            return false;
        }
    }

    private static void SaveBalanceData(BalanceContainer balance)
    {
        balance.PreviousVersion = CurrentBundleVersion.Version;
        var preferences = World.Current.Preferences;
        preferences.SetText(SaveKey, JsonConvert.SerializeObject(balance));
        preferences.Flush();
    }
}
