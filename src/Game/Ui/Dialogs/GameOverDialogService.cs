namespace Tovlin.Ui.Dialogs;

/// <summary>Says goodbye to a life: how it ended, how long it was, and what it left.</summary>
public sealed class GameOverDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<GameOverDialogView>(context, api, ui)
{
    private const int LongLife = 40;
    private const int GrandHome = 16;

    private readonly FriendOfAllLives _dot = new(context, api);
    private readonly Legacy _legacy = new(context);
    private readonly Deeds _deeds = new(context);

    public override ViewType ViewType => TovlinViewType.GameOverDialog;

    /// <summary>Ends when the player has read it.</summary>
    public async Task Show()
    {
        if (IsViewActive)
            return;
        await ShowAndWait();
    }

    public void _Show() => Show().Forget("saying goodbye to a life");

    /// <summary>How the life ended, in a sentence; the name alone when the player ended it himself.</summary>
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
        Tell(view.Job, _dynamic.Work.Current?.Title);
        Tell(view.HomeName, _dynamic.Environment[PropertyType.Home].Current.Title);
        Tell(view.PartnerName, _dynamic.Environment[PropertyType.Relations].Current.Title);
        Tell(view.TransportName, _dynamic.Environment[PropertyType.Transport].Current.Title);
        var word = WordFor(life);
        TellDeeds(view, word);
        view.Stays.Text = _legacy.InWords;
        _dot.Remember(_deeds.Latest("life.nod")?.Trigger ?? word);
        _api.UpdateDaskAnimation(view.Hero);
        view.ConfirmButton.ReBind(Hide);
        view.BackButton = view.ConfirmButton.Button;
        view.MakeRoom();
        await ShowLastEvening(view);
    }

    /// <summary>What he never had takes no room.</summary>
    private static void Tell(Label line, string? title)
    {
        line.Text = title.IsValid() ? Text(title) : "";
        line.Object.Parent!.SetActive(line.Text.IsValid());
    }

    private void TellDeeds(GameOverDialogView view, string word)
    {
        var greatest = _deeds.Latest(Deeds.Left);
        view.LifeText.Text = greatest?.Words ?? Text($"life.lived.{word}");
        view.LifePhoto.Object.SetActive(greatest is not null);
        if (greatest is not null)
            view.LifePhoto.Show(_api, greatest.Answer);
        view.Deeds.Bind(_deeds.Others(), (Deed deed, DeedView row) => row.Fill(_api, deed));
        view.MissingMonths.Text = string.Join('\n', _deeds.MissingMonths());
        view.MissingMonths.Object.SetActive(view.MissingMonths.Text.IsValid());
    }

    /// <summary>Texts about a life end in this word.</summary>
    private string WordFor(PlayerStatistic life) => _dynamic switch
    {
        { Work.HasWork: true } when !_api.Services.Work.HasNextWork() => "top",
        _ when life.Age < LongLife => "young",
        { Work.HasWork: true } when life.Money < _dynamic.Work.Salary => "spent",
        _ when _dynamic.Environment[PropertyType.Home].Current.Level >= GrandHome => "grand",
        _ when Has(PropertyType.Relations) => "love",
        _ => "plain",
    };

    private bool Has(PropertyType type) => _dynamic.Environment[type].Current.ID.IsValid();

    private async Task ShowLastEvening(GameOverDialogView view)
    {
        var isTogether = Has(PropertyType.Relations) && _api.Services.Partner.State != PartnerState.Gone;
        view.Partner.Object.SetActive(isTogether);
        view.Transport.Object.SetActive(Has(PropertyType.Transport));
        await _spriteService.SetHomeOnMainScreen(view.Home, KeyOf(PropertyType.Home));
        if (isTogether)
            await _api.UpdateRelationsOnMainScreen(view.Partner, KeyOf(PropertyType.Relations));
        if (Has(PropertyType.Transport))
            await _spriteService.SetTransportOnMainScreen(view.Transport, KeyOf(PropertyType.Transport));
    }

    private string KeyOf(PropertyType type) => _dynamic.Environment[type].Current.Key;
}
