using System.Globalization;
using Newtonsoft.Json;
using R3;
using Tovlin.Engine.Services;

namespace Tovlin.Analytics.Support;

/// <summary>
/// Gives rewards for codes from the support team. The player enters a code, and the server answers whether it is valid and what it is
/// worth.
/// </summary>
public sealed class SupportRewardService : IService
{
    private const int PollMs = 100;

    private readonly GameApi _api;
    private readonly UiService _ui;
    private SupportRewardServiceConfig? _config;

    public SupportRewardService(Context context, GameApi api, UiService ui)
    {
        (_api, _ui) = (api, ui);
        context.Events.Loading.OnLoadStep.Where(step => step == 3).Subscribe(_ => OnLoadStep());
    }

    /// <summary>Asks for a code and gives its reward. Always returns true.</summary>
    public async Task<bool> ShowWindow()
    {
        if (await _ui.ShowSupportReward() is not { Length: > 0 } code)
            return true;
        if (await Send(new(World.Current.Device.Id, code)) is not { success: true } reply || !await Grant(reply))
            await ShowMessage("ui.support_reward.warning.fail");
        return true;
    }

    public void Test() => ShowWindow().Forget("asking for a code");

    /// <summary>Sends the code to the server. Returns null if there is no answer.</summary>
    public async Task<Response?> Send(Data data)
    {
        // The code isn't logged, because whoever reads the log could use it.
        Log.Info("Prepare to send a support code");
        Check.NullException(_config, $"The scene has no {nameof(SupportRewardServiceConfig)}");
        if (_config.Url.Length == 0)
            return LocalSupportDesk.Redeem(data.reward_key);
        using var request = _config.Post(JsonConvert.SerializeObject(data));
        await request.SendAndPoll(PollMs);
        return request.Result == WebResult.Success ? Read(request.Text) : null;
    }

    private static Response? Read(string text)
    {
        try
        {
            return JsonConvert.DeserializeObject<Response>(text);
        }
        catch (JsonException e)
        {
            Log.Error($"The answer to a support code can't be read: {e.Message}");
            return new();
        }
    }

    private void OnLoadStep() => _config = World.Current.Registry.Find<SupportRewardServiceConfig>();

    /// <summary>Gives the reward. Returns false if the answer names no sum or an unknown product.</summary>
    private async Task<bool> Grant(Response reply)
    {
        switch (reply.itemType)
        {
            case "Money":
                return await GrantMoney(reply.value);
            case "IAP":
                return await GrantProduct(reply.value ?? "");
            default:
                _api.Reward.Grant(new() { Type = reply.itemType ?? "", Value = reply.value }, AccountingType.support);
                _api.PersistentData.Save();
                return true;
        }
    }

    private async Task<bool> GrantMoney(string? value)
    {
        if (!int.TryParse(value, CultureInfo.InvariantCulture, out var money) || money <= 0)
        {
            Log.Error("A support code was answered with money, but with no amount");
            return false;
        }

        // The code can't be used again, so the player must get the money even if the game is closed while the dialog is open.
        var pay = _api.Deliveries.Expect(() => _api.Reward.ApplyMoneyReward(money, AccountingType.support));
        await ShowSuccess();
        pay();
        return true;
    }

    private async Task<bool> GrantProduct(string productId)
    {
        if (!_api.ApplyIapWithoutBuy(productId))
            return false;
        await ShowSuccess();
        return true;
    }

    /// <summary>Saves what the code has brought, because the code can't be used again, and tells the player.</summary>
    private Task ShowSuccess()
    {
        _api.PersistentData.Save();
        return ShowMessage("ui.support_reward.warning.success");
    }

    private Task ShowMessage(string message) => _ui.ShowConfirm("alert_title_warning", message);

    public sealed record Data(string device_id, string reward_key);

    public sealed class Response
    {
        public bool success;
        public string? itemId;

        /// <summary>"Money", "IAP", or the name of a reward's class.</summary>
        public string? itemType;
        public string? value;
    }
}
