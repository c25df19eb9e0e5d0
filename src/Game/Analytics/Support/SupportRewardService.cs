using System.Globalization;
using Newtonsoft.Json;
using R3;
using Tovlin.Engine.Services;

namespace Tovlin.Analytics.Support;

/// <summary>Presents from the support team. The player types a code; the server says whether it is good, and for what.</summary>
public sealed class SupportRewardService : IService
{
    private const int LookMs = 100;

    private readonly GameApi _api;
    private readonly UiService _ui;
    private SupportRewardServiceConfig? _config;

    public SupportRewardService(Context context, GameApi api, UiService ui)
    {
        (_api, _ui) = (api, ui);
        context.Events.Loading.OnLoadStep.Where(step => step == 3).Subscribe(_ => OnLoadStep());
    }

    /// <summary>True once the player has had his answer, good or bad.</summary>
    public async Task<bool> ShowWindow()
    {
        if (await _ui.ShowSupportReward() is not { Length: > 0 } code)
            return true;
        if (await Send(new(World.Current.Device.Id, code)) is not { success: true } reply || !await Grant(reply))
            await Tell("ui.support_reward.warning.fail");
        return true;
    }

    public void Test() => ShowWindow().Forget("asking for a code");

    /// <summary>None when no answer came.</summary>
    public async Task<Response?> Send(Data data)
    {
        // Whoever reads the log could redeem the code.
        Log.Info("Prepare to send a support code");
        if (_config is null)
        {
            Log.Error($"The scene has no {nameof(SupportRewardServiceConfig)}");
            return null;
        }

        if (_config.Url.Length == 0)
            return LocalSupportDesk.Redeem(data.reward_key);
        using var request = _config.Post(JsonConvert.SerializeObject(data));
        await request.SendAndPoll(LookMs);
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

    /// <summary>False when the reply names nothing that the game can give.</summary>
    private async Task<bool> Grant(Response reply) => reply.itemType switch
    {
        "Money" => await GrantMoney(reply.value),
        "IAP" => await GrantProduct(reply.value ?? ""),
        _ => GrantReward(new() { Type = reply.itemType ?? "", Value = reply.value }),
    };

    private async Task<bool> GrantMoney(string? value)
    {
        if (!int.TryParse(value, CultureInfo.InvariantCulture, out var money) || money <= 0)
        {
            Log.Error("A support code was answered with money, but with no amount");
            return false;
        }

        // The code is spent, so the money must come even if the game is closed over the dialog.
        var pay = _api.Deliveries.Expect(() => _api.Reward.ApplyMoneyReward(money, AccountingType.support));
        await TellSuccess();
        pay();
        return true;
    }

    private async Task<bool> GrantProduct(string productId)
    {
        if (!_api.ApplyIapWithoutBuy(productId))
            return false;
        await TellSuccess();
        return true;
    }

    private bool GrantReward(SimpleRewardPrototype reward)
    {
        if (_api.Reward.CreateReward(reward) is null)
            return false;
        _api.Reward.Grant(reward, AccountingType.support);
        return true;
    }

    private Task TellSuccess() => Tell("ui.support_reward.warning.success");

    private Task Tell(string message) => _ui.ShowConfirm("alert_title_warning", message);

    public sealed record Data(string device_id, string reward_key);

    public sealed class Response
    {
        public bool success;
        public string? itemId;

        /// <summary>"Money", "IAP", or the class of a reward.</summary>
        public string? itemType;
        public string? value;
    }
}
