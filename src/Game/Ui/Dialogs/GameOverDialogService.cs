namespace Tovlin.Ui.Dialogs;

/// <summary>Says goodbye to a life: how it ended, how long it was, and what it left.</summary>
public sealed class GameOverDialogService : BaseDialogService<GameOverDialogView>
{
    private const int LongLife = 40;
    private const int WordsMs = 7000;
    private const string Dot = "action_event_26";

    /// <summary>The word for the life before this one, until Dot has spoken of it.</summary>
    private string _lastLife = "";

    public GameOverDialogService(Context context, GameApi api, UiService ui)
        : base(context, api, ui) => context.Events.SaveLoad.OnGameStart += RememberLastLife;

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
        _lastLife = WordFor(life);
        view.LifeText.Text = Text($"life.lived.{_lastLife}");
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
        if (!Has(PropertyType.Transport))
            return;
        await _spriteService.SetTransportOnMainScreen(view.Transport, KeyOf(PropertyType.Transport));
        MainScreenService.FitHeight(view.Transport);
    }

    private string KeyOf(PropertyType type) => _dynamic.Environment[type].Current.Key;

    /// <summary>Dot has known them all.</summary>
    private void RememberLastLife()
    {
        if (_lastLife.Length == 0)
            return;
        var words = Text($"life.nod.{_lastLife}");
        _lastLife = "";
        _api.Executor.AddToQueue(() => LetDotSay(words));
    }

    private async Task LetDotSay(string words)
    {
        _api.Input.DisableTouch();
        try
        {
            await _api.Persona.ShowGuest(Dot);
        }
        finally
        {
            _api.Input.EnableTouch();
        }

        await _api.Persona.GuestSay(words, Task.WhenAny(_api.Persona.WaitAnyKey(), Flow.Delay(WordsMs)));
        await _api.Persona.HideGuest();
    }
}
