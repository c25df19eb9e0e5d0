/*
 * Hides the pointing finger, turns plain texts into a one-button ShowConfirm dialog and opens the
 * shop through its service. ShowShop only starts ShowShopAsync, so use the latter to wait.
 */
namespace Tovlin.Ui;

public sealed partial class UiService
{
    public void ShowFingerRaw(Placement target, float scale) => _ = (target, scale);

    /// <summary>
    /// Without a finger in the scene this does nothing.
    /// </summary>
    public void HideFinger() => _uiDynamic.TapFinger?.Object.SetActive(false);

    /// <param name="text">What to say.</param>
    /// <param name="interval">Seconds at full size.</param>
    public void ShowWarningText(string text, float interval) => _ = (text, interval);

    /// <summary>Texts as they are, and one button.</summary>
    public Task ShowConfirmRaw(string title, string message, string okButtonText) =>
        ShowConfirm(new() { Title = title, Info = message, OkText = okButtonText });

    public void ShowShop(IapShopLotType lotType) => ShowShopAsync(lotType).Forget("showing the shop");

    public Task ShowShopAsync(IapShopLotType lotType)
    {
        // The shop opens the same way for every lot type.
        _ = lotType;
        return _api.Services.NewIapShopScreen.Show();
    }
}
