using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tovlin.Device.Server;

namespace Tovlin.App;

/// <summary>
/// Decides which set of tables the game uses: its own, or one from the game server. The server is asked only if the configuration says so.
/// A bad answer never replaces a good table.
/// </summary>
public sealed partial class StaticDataService
{
    private const string SaveKey = "balance";

    /// <summary>The file beside the received tables that holds the hash of their set. It is empty while they are being replaced.</summary>
    private const string ReceivedSet = "received_set";

    private const string UnlinkUrl = "/api/v2/device/unlink";

    public StaticDataServiceConfig Config =>
        field ??= World.Current.Resources.Config<StaticDataServiceConfig>("StaticDataServiceConfig") ?? new();

    public async Task TryUpdateBalance(DynamicData dynamicData)
    {
        await LoadBalanceData(dynamicData);
        if (!Config.AutoUpdateInBuild)
            return;

        var balance = dynamicData.Version.Balance;
        if (balance.PreviousVersion != CurrentBundleVersion.Version)
            balance.LoadedData.Clear();

        var hash = await Ask(new BalanceHashMessage(Config.HashUrl, Config.AppVersion), ServerSetting.EncodingType.None);
        if (hash is not { Hash: { Length: > 0 } newest } || newest == balance.Hash)
            return;

        if (await GetServerBalance() is not { } tables || !IsSound(tables))
            return;
        try
        {
            // The balance record reaches the disk only when the game has started. Until then the hash beside the tables shows that they are
            // newer.
            var received = new PlayerDataPrototypeFileProvider();
            (balance.Hash, balance.ProviderType) = ("", ProviderType.Resources);
            await received.SaveFile(ReceivedSet, "");
            await SaveServerBalance(tables, received);
            await received.SaveFile(ReceivedSet, newest);
            (balance.Hash, balance.Name, balance.ProviderType) = (newest, hash.Name ?? "", ProviderType.PlayerPreference);
            SaveBalanceData(dynamicData);
        }
        catch (Exception e)
        {
            Log.Exception(e, "keeping the tables of the game server; the built-in ones are used");
        }
    }

    /// <summary>All tables that the server has for this build; null if it doesn't answer.</summary>
    public Task<BalanceMessage.Response?> GetServerBalance() =>
        Ask(new BalanceMessage(Config.BalanceUrl, Config.AppVersion), ServerSetting.EncodingType.Gzip);

    /// <summary>Asks the server to forget which tables it has chosen for this device. Changes nothing on the device itself.</summary>
    public Task<BalanceUnlinkMessage.Response?> UnlinkBalance() =>
        Ask(new BalanceUnlinkMessage(UnlinkUrl), ServerSetting.EncodingType.None);

    /// <summary>Loads the record of the tables in use. If there is none or it can't be read, the built-in tables are used.</summary>
    public async Task LoadBalanceData(DynamicData dynamicData)
    {
        var text = World.Current.Preferences.GetText(SaveKey);
        BalanceContainer? stored = null;
        try
        {
            stored = text.Length > 0
                ? await Serialization.DeserializeJsonObjectAsync<BalanceContainer>(text)
                : Config.BuiltBalanceContainer;
        }
        catch (JsonException e)
        {
            Log.Exception(e, "reading which tables are in use; the built-in ones are");
        }

        dynamicData.Version.Balance = stored is { LoadedData.Count: > 0 } && await IsOfReceivedSet(stored) ? stored : new();
    }

    /// <summary>Stores the record of the tables in use, as that of this build.</summary>
    public void SaveBalanceData(DynamicData dynamicData)
    {
        var balance = dynamicData.Version.Balance;
        balance.PreviousVersion = CurrentBundleVersion.Version;
        var preferences = World.Current.Preferences;
        preferences.SetText(SaveKey, JsonConvert.SerializeObject(balance));
        preferences.Flush();
    }

    /// <summary>Writes all tables of the answer at the same time. A table that it lacks stays as an earlier answer left it.</summary>
    public Task SaveServerBalance(BalanceMessage.Response answer, IPrototypeFileProvider provider) =>
        Task.WhenAll(answer.Tables().Select(table => table.Name == PrototypePaths.LocalizationBasicFile
            ? TryWriteLocalization(provider, table.Name, table.Value)
            : TryWrite(provider, table.Name, table.Value)));

    /// <summary>Writes a table, if the server has sent it, and notes it as received.</summary>
    public async Task TryWrite(IPrototypeFileProvider provider, string name, JToken? value)
    {
        if (TextOf(value) is not { } text)
            return;

        await provider.SaveFile(name, text);
        _dynamicData.Version.Balance.LoadedData.Add(name);
    }

    /// <summary>Writes the texts like any other table.</summary>
    public Task TryWriteLocalization(IPrototypeFileProvider provider, string name, JToken? value) => TryWrite(provider, name, value);

    /// <summary>
    /// Whether the received tables belong to the record. After a start that was cut short they are newer. Older builds stored no hash
    /// beside them, so without one they count as belonging.
    /// </summary>
    private static async Task<bool> IsOfReceivedSet(BalanceContainer record)
    {
        var received = new PlayerDataPrototypeFileProvider();
        return !received.Exist(ReceivedSet) || await received.GetFile(ReceivedSet) == record.Hash;
    }

    private async Task<T?> Ask<T>(MessageCommand<T> message, ServerSetting.EncodingType encoding)
        where T : ResponseBase, new()
    {
        var answer = message.Push(null, Setting(encoding));
        await answer.WaitComplete();
        return answer.IsSuccess ? answer.Result : null;
    }

    /// <summary>
    /// How the server is asked. The credential is sent only over https or within this machine; otherwise there is no address to ask.
    /// </summary>
    private ServerSetting Setting(ServerSetting.EncodingType encoding)
    {
        var isSafe = Uri.TryCreate(Config.Url, UriKind.Absolute, out var url) && (url.Scheme == Uri.UriSchemeHttps || url.IsLoopback);
        if (!isSafe && Config.Url.Length > 0)
            Log.Error($"{Config.Url} is no https address; the game server is not asked");
        return new(isSafe ? Config.Url : "", Config.Auth, "", encoding);
    }

    /// <summary>Whether the answer has any tables, and everything in the place of a table is one.</summary>
    private static bool IsSound(BalanceMessage.Response answer)
    {
        var sent = answer.Tables().Where(table => TextOf(table.Value) is not null).ToList();
        if (sent.Find(table => !IsTable(TextOf(table.Value)!)).Name is not { } bad)
            return sent.Count > 0;

        Log.Error($"The server sent no table for {bad}; the whole set is left aside");
        return false;
    }

    private static string? TextOf(JToken? value) => value?.Type switch
    {
        null or JTokenType.Null => null,
        JTokenType.String => (string?)value,
        _ => value.ToString(Formatting.None),
    };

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
}
