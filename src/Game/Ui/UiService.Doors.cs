namespace Tovlin.Ui;

/// <content>The windows of features. Those that are not built yet stay shut.</content>
public sealed partial class UiService
{
    public void ShowBank() => _api.Services.BankScreen.Show().Forget("opening the bank");

    public void ShowBusiness() => _api.Services.BusinessScreen.Show().Forget("opening the businesses");

    public void ShowNameChangeView() => _api.Services.InputFieldDialog.ShowChangeName().Forget("asking for a name");

    public void ShowShop(IapShopLotType lotType) => ShowShopAsync(lotType).Forget("showing the shop");

    public Task ShowShopAsync(IapShopLotType lotType)
    {
        _ = lotType;
        return _api.Services.NewIapShopScreen.Show();
    }
}
