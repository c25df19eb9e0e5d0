namespace Tovlin.Ui;

/// <content>The windows in which the maker speaks to the player.</content>
public sealed partial class UiService
{
    /// <summary>True when the player wants to go to that game.</summary>
    public async Task<bool> ShowCrossPromo(CrossPromoSupplierData supplier) =>
        await Show(TovlinViewType.CrossPromoSupplierView, new CrossPromoSupplierViewData(supplier)) is CrossPromoSupplierView view
        && await view.WaitClose();

    public async Task ShowCrossPromoReceiverView()
    {
        if (await Show(TovlinViewType.CrossPromoReceiverView) is CrossPromoReceiverView view)
            await view.WaitClose();
    }

    /// <param name="localization">The key of a text that has room for the amount.</param>
    /// <param name="reward">Only announced; the caller hands it over.</param>
    public Task ShowCrossPromoReward(string localization, IReward reward) => ShowConfirm(new WarningDialogView.WarningDialogData
    {
        Title = TextOf("cross_promo_reward_popup_title"),
        Info = TextOf(localization).Format(reward.Info?.Value ?? 0),
        OkText = TextOf("ui.button.claim"),
    });

    /// <summary>What the player has written; empty when he had nothing to say.</summary>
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
