using Tovlin.Engine.Services;

namespace Tovlin.Monetization.Ads;

/// <summary>
/// Adverts for companies in the game's own town, used when there is no real advert service. The result of every advert is reported, also
/// after an error.
/// </summary>
public sealed class PracticeAdverts(Context context) : IAdverts
{
    private const int LoadMs = 500;

    /// <summary>The pretended revenue of an advert in dollars.</summary>
    private const double Revenue = 0.02;

    private readonly HashSet<(AdvertKind, string)> _ready = [];
    private PracticeAdvertService? _window;

    public event Action<AdvertNews>? Happened;

    /// <summary>For tests: makes loading fail, as it sometimes does with a real service.</summary>
    public bool HasNoFill { get; set; }

    public async Task<string> Start(string userId, string key)
    {
        await Flow.NextFrame();
        return World.Current.Device.CountryCode;
    }

    public void Load(AdvertKind kind, string unit) => LoadSoon(kind, unit).Forget("loading a practice advert");

    public bool IsReady(AdvertKind kind, string unit) => !HasNoFill && _ready.Contains((kind, unit));

    public void Show(AdvertKind kind, string unit, string placement, string data) =>
        Play(kind, unit, placement).Forget("showing a practice advert");

    private async Task LoadSoon(AdvertKind kind, string unit)
    {
        await Flow.RealDelay(LoadMs);
        if (HasNoFill)
        {
            Happened?.Invoke(new(kind, unit, AdvertStep.LoadFailed));
            return;
        }

        _ready.Add((kind, unit));
        Happened?.Invoke(new(kind, unit, AdvertStep.Loaded, Revenue));
    }

    private async Task Play(AdvertKind kind, string unit, string placement)
    {
        _ready.Remove((kind, unit));
        bool? isWatched = null;
        try
        {
            isWatched = await Show(kind == AdvertKind.Rewarded, placement);
        }
        catch (Exception e)
        {
            Log.Exception(e, "showing a practice advert");
        }

        if (isWatched is null)
        {
            Happened?.Invoke(new(kind, unit, AdvertStep.DisplayFailed));
            return;
        }

        // The reward must be reported before the end, because the game continues after the first report.
        Happened?.Invoke(new(kind, unit, AdvertStep.Paid, Revenue, "Farthing Bay", placement) { Format = $"{kind}".ToUpperInvariant() });
        if (isWatched.Value && kind == AdvertKind.Rewarded)
            Happened?.Invoke(new(kind, unit, AdvertStep.RewardEarned));
        Happened?.Invoke(new(kind, unit, AdvertStep.Closed));
    }

    /// <summary>Enables input while the advert is shown, because the game has disabled it.</summary>
    private async Task<bool?> Show(bool hasReward, string placement)
    {
        var input = World.Current.Input;
        var wasEnabled = input.Enabled;
        input.Enabled = true;
        try
        {
            _window ??= new(context, context.Api, context.Api.Ui);
            return await _window.Play(hasReward, placement == nameof(AdRewardPlacement.interstitial));
        }
        finally
        {
            input.Enabled = wasEnabled;
        }
    }
}
