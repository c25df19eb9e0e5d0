namespace Tovlin.Progression.RateUs;

/// <summary>The window that asks the player for a rating. If he closes it with the cross, that counts as an answer, too.</summary>
public sealed class RateUsDialogService(Context context, GameApi api, UiService ui) : BaseDialogService<RateUsDialogView>(context, api, ui)
{
    public override ViewType ViewType => TovlinViewType.RateUsDialog;

    private RateUsService RateUs => _api.Services.RateUs;

    public void Show() => ShowImpl();

    protected override Task DoFill(RateUsDialogView view)
    {
        view.RateMessage.Text = Text("feedback_dialog_text").Format(RateUs.RewardAlways, RateUs.RewardValue);
        view.CloseButton.ReBind(() => DoHide(rated: false));
        view.RateButton.ReBind(() => DoHide(rated: true));
        return Task.CompletedTask;
    }

    private void DoHide(bool rated)
    {
        RateUs.Rate(rated);
        Hide();
    }
}
