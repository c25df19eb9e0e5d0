namespace Tovlin.Features.Businesses;

/// <summary>Fills the row that offers a manager, in the list of managers and in the market.</summary>
public sealed class BusinessManagerNodeSetter(GameApi api, Context context)
{
    private const string IncomeFormat = "<sprite name=Money> <b><color=#32A10C>{0:F0}</b> / {1}</b>";

    public void Fill(BusinessManagerConfirmService.Entity entity, Action buy) =>
        Fill(entity.View, entity.Prototype, entity.ButtonText, entity.ButtonActive, entity.DisableButton, buy);

    public void Fill(
        BusinessGlobalManagerNode view, BusinessManagerPrototype manager, string buttonText, bool showButton, bool disabled, Action buy)
    {
        view.Price.Text = buttonText;
        view.BuyButton.Object.SetActive(showButton);
        view.Title.Text = Text(manager.Name);
        if (showButton && disabled)
            api.UiTools.ButtonDisabled(view.BuyButton);
        else if (showButton)
            api.UiTools.ButtonBuy(view.BuyButton);
        view.DescriptionGrid.Bind(LinesOf(manager), (string line, Label label) => label.Text = line);
        api.UiTools.SetSpriteImmediate(view.Icon, manager.Key);
        view.InfoButton.ReBind(() => Explain(buy).Forget("telling what a manager does"));
        view.BuyButton.ReBind(buy);
    }

    private IEnumerable<string> LinesOf(BusinessManagerPrototype manager)
    {
        foreach (var key in manager.Descriptions)
            yield return Text(key);
        if (context.Services.Business.TotalGoddessIncome() is > 0 and var income)
            yield return string.Format(IncomeFormat, income.ToReadableString().ToUpperInvariant(), Text("id_month_name"));
    }

    /// <summary>Tells what the manager does, and sells him if the player agrees.</summary>
    private async Task Explain(Action buy)
    {
        var isWanted = false;
        await api.Ui.ShowConfirm(new()
        {
            Info = Text("business_manager.offer.info"),
            OkText = "<sprite name=ManagersVip> " + Text("ui.button.got"),
            OnOkAction = () => isWanted = true,
            CloseButton = true,
        });

        // The store asks in the same dialog, so this question has to be closed first.
        if (isWanted)
            buy();
    }
}
