namespace Tovlin.Monetization.Ads;

/// <summary>Shows an advert for a company in the game's town. The player only gets the reward if he watches it for a few seconds.</summary>
public sealed class PracticeAdvertService(Context context, GameApi api, UiService ui)
    : BaseDialogService<PracticeAdvertView>(context, api, ui)
{
    private const int WatchSeconds = 5;

    /// <summary>After this time the advert closes by itself. The player gets the reward then, too.</summary>
    private const int StaySeconds = 15;

    /// <summary>The preference with the companies that were advertised, the latest one last. It is shared by all lives.</summary>
    private const string SeenKey = "practice_adverts";

    private static readonly string[] Sellers = ["people/dot", "people/robin", "people/celestine"];

    private bool _hasReward;
    private bool _paysMoney;
    private bool _isWatched;

    public override ViewType ViewType => TovlinViewType.PracticeAdvertView;

    /// <summary>Returns whether the player watched the advert to the end; null if it couldn't be shown.</summary>
    /// <param name="hasReward">Whether the player gets a reward and must wait for it.</param>
    /// <param name="paysMoney">Whether the advert pays money without having been requested. Its button names the sum.</param>
    public async Task<bool?> Play(bool hasReward, bool paysMoney = false)
    {
        (_hasReward, _paysMoney, _isWatched) = (hasReward, paysMoney, !hasReward);
        if (!await ShowAsyncInner())
            return null;
        CountDown(_view).Forget("the countdown of an advert");
        await WaitFor(ShowProcessType.Hidden);
        return _isWatched;
    }

    protected override Task DoFill(PracticeAdvertView view)
    {
        if (NextCompany() is { } company)
        {
            _view.Company.Text = Text(company.Name);
            _view.Slogan.Text = Text(company.Key.Replace('_', '.') + ".desc");
            if (World.Current.Sprites.Has(PictureKeys.AddressOf(company.Key)))
                DoSprite(_view.Picture, company.Key);
        }

        DoSprite(_view.Seller, Sellers.GetRandom()!);
        _view.Note.Text = Text(_hasReward ? "advert.practice" : "advert.visit");
        _view.Progress.Object.SetActive(_hasReward);
        _view.Progress.Value = 0;
        _view.Done.ReBind(Hide);
        return Task.CompletedTask;
    }

    /// <summary>The company whose advert was shown longest ago, or never.</summary>
    private BusinessPrototype? NextCompany()
    {
        var preferences = World.Current.Preferences;
        var seen = preferences.GetText(SeenKey).Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        var company = _context.StaticData.Business.Prototypes.List.MinBy(one => seen.IndexOf(one.Key));
        if (company is not null)
            preferences.SetText(SeenKey, string.Join(' ', seen.Except([company.Key]).Append(company.Key)));
        return company;
    }

    protected override void DoRelease() => _view.Progress.StopAnimations();

    /// <summary>Stops when the window closes, because the next advert has its own countdown.</summary>
    private async Task CountDown(PracticeAdvertView view)
    {
        view.Progress.SlideTo(1, WatchSeconds, Ease.Linear).Unscaled();
        for (var left = _hasReward ? WatchSeconds : 0; left > 0; left--)
        {
            ShowButton(Text("advert.wait").Format(left), isReady: false);
            await Flow.RealDelay(1000);
            if (!view.Exists())
                return;
        }

        _isWatched = true;
        var sum = _paysMoney ? $" +{_api.UiTools.MoneyText(_api.Reward.InterstitialReward())}" : "";
        ShowButton(Text(_hasReward || _paysMoney ? "ui.button.collect" : "advert.thanks") + sum, isReady: true);
        await Flow.RealDelay(StaySeconds * 1000);
        if (view.Exists())
            Hide();
    }

    private void ShowButton(string text, bool isReady)
    {
        _view.Done.Label!.Text = text;
        _view.Done.Interactable = isReady;
    }
}
