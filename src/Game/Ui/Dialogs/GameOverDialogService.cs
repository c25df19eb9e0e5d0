namespace Tovlin.Ui.Dialogs;

/// <summary>Says goodbye to a life: how it ended, how long it was, and what it left.</summary>
public sealed class GameOverDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<GameOverDialogView>(context, api, ui)
{
    private const int LongLife = 40;

    private readonly FriendOfAllLives _dot = new(context, api);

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
        DeathType.Health => Text("label_game_over_illness").Format(_dynamic.PlayerInfo.ShownName),
        _ => _dynamic.PlayerInfo.ShownName,
    };

    protected override async Task DoFill(GameOverDialogView view)
    {
        var life = _api.Services.Statistic.GetPlayerStatistic();
        view.InfoText.Text = InfoText(life);
        view.Age.Text = Capitals(Text("counting_format_3", life.Age));
        view.Money.Text = life.Money.ToReadableString();
        view.Job.Text = Text(_dynamic.Work.Current?.Title);
        view.Job.Object.Parent!.SetActive(view.Job.Text.IsValid());
        var word = WordFor(life);
        view.LifeText.Text = Text($"life.lived.{word}");
        _dot.Remember(word);
        _api.UpdateDaskAnimation(view.Hero);
        view.ConfirmButton.ReBind(Hide);
        view.BackButton = view.ConfirmButton.Button;
        await ShowLastEvening(view);
    }

    /// <summary>Texts about a life end in this word.</summary>
    private string WordFor(PlayerStatistic life) => _dynamic switch
    {
        { Work.HasWork: true } when !_api.Services.Work.HasNextWork() => "top",
        _ when life.Age < LongLife => "young",
        _ when Has(PropertyType.Relations) => "love",
        _ => "plain",
    };

    private bool Has(PropertyType type) => _dynamic.Environment[type].Current.ID.IsValid();

    private async Task ShowLastEvening(GameOverDialogView view)
    {
        view.Partner.Object.SetActive(Has(PropertyType.Relations));
        view.Transport.Object.SetActive(Has(PropertyType.Transport));
        await _spriteService.SetHomeOnMainScreen(view.Home, KeyOf(PropertyType.Home));
        if (Has(PropertyType.Relations))
            await _api.UpdateRelationsOnMainScreen(view.Partner, KeyOf(PropertyType.Relations));
        if (Has(PropertyType.Transport))
            await _spriteService.SetTransportOnMainScreen(view.Transport, KeyOf(PropertyType.Transport));
    }

    private string KeyOf(PropertyType type) => _dynamic.Environment[type].Current.Key;
}
