namespace Tovlin.Ui.Dialogs;

/// <summary>Shows the last page of a life: how it ended, how long it was, and what remains of it.</summary>
public sealed class GameOverDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<GameOverDialogView>(context, api, ui)
{
    private const int LongLifeAge = 40;
    private const int GrandHomeLevel = 16;

    private readonly Legacy _legacy = new(context);
    private readonly Deeds _deeds = new(context);

    public override ViewType ViewType => TovlinViewType.GameOverDialog;

    /// <summary>Shows the page. Ends when the player has closed it.</summary>
    public async Task Show()
    {
        if (IsViewActive)
            return;
        await ShowAndWait();
    }

    /// <summary>For developers: shows the page without a death.</summary>
    public void _Show() => Show().Forget("showing the last page of a life");

    /// <summary>How the life ended, in a sentence. Only the hero's name if the player ended the life himself.</summary>
    public string InfoText(PlayerStatistic life) => life.DeathType switch
    {
        DeathType.Age => " " + Text("label_game_over_eld"),
        DeathType.Joy => " " + Text("label_game_over_unjoy"),
        DeathType.Health => Text("label_game_over_illness").Format(_dynamic.PlayerInfo.Name),
        _ => _dynamic.PlayerInfo.Name,
    };

    protected override async Task DoFill(GameOverDialogView view)
    {
        var life = _api.Services.Statistic.GetPlayerStatistic();
        view.InfoText.Text = InfoText(life);
        view.Age.Text = Capitals(Text("counting_format_3", life.Age));
        view.Money.Text = life.Money.ToReadableString();
        FillLine(view.Job, _dynamic.Work.Current?.Title);
        FillLine(view.HomeName, _dynamic.Environment[PropertyType.Home].Current.Title);
        FillLine(view.PartnerName, _dynamic.Environment[PropertyType.Relations].Current.Title);
        FillLine(view.TransportName, _dynamic.Environment[PropertyType.Transport].Current.Title);
        FillDeeds(view, life);
        view.Stays.Text = _legacy.InWords;
        _api.UpdateDaskAnimation(view.Hero);
        _api.Services.DaskAnimationService.SetEmotion(view.Hero, Emotion.Happy);
        view.ConfirmButton.ReBind(Hide);
        view.BackButton = view.ConfirmButton.Button;
        view.MakeRoom();
        await ShowLastEvening(view);
        view.Farewell.Play(_context).Forget("playing the farewell");
    }

    /// <summary>Fills a line of the page. Hides the line if the hero had no such thing.</summary>
    private static void FillLine(Label line, string? title)
    {
        line.Text = title.IsValid() ? Text(title) : "";
        line.Object.Parent!.SetActive(line.Text.IsValid());
    }

    private void FillDeeds(GameOverDialogView view, PlayerStatistic life)
    {
        var latestDeed = _deeds.Latest;
        view.LifeText.Text = latestDeed?.Words ?? Text($"life.lived.{LifeTextKey(life)}");
        view.LifePhoto.Object.SetActive(latestDeed is not null);
        if (latestDeed is not null)
            view.LifePhoto.Show(_api, latestDeed.Answer);
        view.Deeds.Bind(_deeds.Others(), (Deed deed, DeedView row) => row.Fill(_api, deed));
    }

    /// <summary>The last part of the key of the text that sums up this life.</summary>
    private string LifeTextKey(PlayerStatistic life) => _dynamic switch
    {
        { Work.HasWork: true } when !_api.Services.Work.HasNextWork() => "top",
        _ when life.Age < LongLifeAge => "young",
        { Work.HasWork: true } when life.Money < _dynamic.Work.Salary => "spent",
        _ when _dynamic.Environment[PropertyType.Home].Current.Level >= GrandHomeLevel => "grand",
        _ when Has(PropertyType.Relations) => "love",
        _ => "plain",
    };

    private bool Has(PropertyType type) => _dynamic.Environment[type].Current.ID.IsValid();

    private async Task ShowLastEvening(GameOverDialogView view)
    {
        var isTogether = Has(PropertyType.Relations);
        view.Partner.Object.SetActive(isTogether);
        view.Transport.Object.SetActive(Has(PropertyType.Transport));
        await _spriteService.SetHomeOnMainScreen(view.Home, KeyOf(PropertyType.Home));
        if (isTogether)
            await _api.Services.RelationAnimation.Init(view.Partner, KeyOf(PropertyType.Relations), Emotion.Happy);
        if (Has(PropertyType.Transport))
            await _spriteService.SetTransportOnMainScreen(view.Transport, KeyOf(PropertyType.Transport));
    }

    private string KeyOf(PropertyType type) => _dynamic.Environment[type].Current.Key;
}
