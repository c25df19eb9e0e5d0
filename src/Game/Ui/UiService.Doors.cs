namespace Tovlin.Ui;

/// <content>The windows of features. Those that are not built yet stay shut.</content>
public sealed partial class UiService
{
    public void ShowBank() => _api.Services.BankScreen.Show().Forget("opening the bank");

    public void ShowBusiness() => _api.Services.BusinessScreen.Show().Forget("opening the businesses");

    public void ShowNameChangeView() => _api.Services.InputFieldDialog.Show().Forget("asking for a name");

    /// <summary>Says something about a thing on the screen.</summary>
    public void ShowTooltip(TooltipView.Data data) => _ = data;

    /// <summary>Says something that the player closes. The texts are shown as they are.</summary>
    public Task ShowConfirmRaw(string title, string message, float lineSpacing) =>
        _api.Services.ConfirmDialog.Show(title, message, LocalizationUtils.GetLocalizedString("ui.button.ok"), lineSpacing);
}
