using Newtonsoft.Json;

namespace Tovlin.App;

/// <summary>Which set of tables the game runs on. Asking the game server for a newer one is switched off by default.</summary>
public sealed partial class StaticDataService
{
    private const string SaveKey = "balance";

    public Task TryUpdateBalance(DynamicData dynamicData)
    {
        LoadBalanceData(dynamicData);
        return Task.CompletedTask;
    }

    /// <summary>The stored record, or the game's own tables when there is none or it can't be read.</summary>
    public void LoadBalanceData(DynamicData dynamicData)
    {
        var text = World.Current.Preferences.GetText(SaveKey);
        dynamicData.Version.Balance = new();
        if (text.Length == 0)
            return;
        try
        {
            dynamicData.Version.Balance = JsonConvert.DeserializeObject<BalanceContainer>(text) ?? new();
        }
        catch (JsonException e)
        {
            Log.Exception(e, "reading which tables are in use; the built-in ones are");
        }
    }
}
