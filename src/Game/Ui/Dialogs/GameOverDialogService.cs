namespace Tovlin.Ui.Dialogs;

/// <summary>Says goodbye to a life: how it ended, how long it was, and what it left.</summary>
public sealed class GameOverDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<GameOverDialogView>(context, api, ui)
{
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
        DeathType.Health => $"{_dynamic.PlayerInfo.Name} {Text("label_game_over_illness")}",
        _ => _dynamic.PlayerInfo.Name,
    };

    protected override Task DoFill(GameOverDialogView view)
    {
        var life = _api.Services.Statistic.GetPlayerStatistic();
        view.InfoText.Text = InfoText(life);
        view.Age.Text = Capitals(Counted(life.Age, "counting_format_3"));
        view.Money.Text = life.Money.ToReadableString();
        view.Job.Text = Text(_dynamic.Work.Current?.Title);
        view.Job.Object.Parent!.SetActive(view.Job.Text.IsValid());
        _api.UpdateDaskAnimation(view.Hero);
        view.ConfirmButton.ReBind(Hide);
        view.BackButton = view.ConfirmButton.Button;
        return Task.CompletedTask;
    }
}
