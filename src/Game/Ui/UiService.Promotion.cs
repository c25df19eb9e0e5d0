namespace Tovlin.Ui;

/// <content>Windows about the maker's other games, and the feedback window.</content>
public sealed partial class UiService
{
    /// <summary>Advertises another game. Returns whether the player wants to go to it.</summary>
    public async Task<bool> ShowCrossPromo(CrossPromoSupplierData supplier) =>
        await Show(TovlinViewType.CrossPromoSupplierView, new CrossPromoSupplierViewData(supplier)) is CrossPromoSupplierView view
        && await view.WaitClose();

    public async Task ShowCrossPromoReceiverView()
    {
        if (await Show(TovlinViewType.CrossPromoReceiverView) is CrossPromoReceiverView view)
            await view.WaitClose();
    }

    /// <param name="localization">The key of a text with a placeholder for the amount.</param>
    /// <param name="reward">The reward to announce. The caller has to add it.</param>
    public Task ShowCrossPromoReward(string localization, IReward reward) => ShowConfirm(new WarningDialogView.WarningDialogData
    {
        Title = TextOf("cross_promo_reward_popup_title"),
        Info = TextOf(localization).Format(reward.Info?.Value ?? 0),
        OkText = TextOf("ui.button.claim"),
    });

    /// <summary>Asks for feedback and returns what the player has written. Empty if he wrote nothing.</summary>
    public async Task<string> ShowFeedback()
    {
        if (await Show(TovlinViewType.FeedbackWindowView) is not FeedbackWindowView view)
            return "";
        view.Discord.Object.SetActive(_api.HasCommunity);
        view.Discord.ReBind(_api.GotoDiscord);
        await ScreenTransition.ScaleAppear(view.Content, null, Ease.OutBack);
        var text = await view.Show();
        await ScreenTransition.ScaleHide(view.Content, null, Ease.InBack);
        Hide(TovlinViewType.FeedbackWindowView);
        return text;
    }
}
