/*
 * Binds the taps on the top bar to the pages they open; Fill runs BindButtons each time it fills
 * the bar. The shop and the health and joy page replace each other and the bank: each opener shows
 * its own page first, then passes the other two to HideLater, which hides them 100 ms later
 * without holding up the tap.
 */
namespace Tovlin.Screens.Main;

/// <content>What the buttons of the top bar open.</content>
public sealed partial class TopBarView
{
    private const int ShopDelayMs = 100;

    private void BindButtons()
    {
        var services = _context.Services;
        ReBindClick(Settings, () => services.SettingsWindow.Show());
        ReBindClick(ShopButton, () => OpenShop(IapShopLotType.Money));
        ReBindClick(TicketButton, () => OpenShop(IapShopLotType.Tickets));
        ReBindClick(Joy.Button, () => OpenCare(PropertyType.Joy));
        ReBindClick(Health.Button, () => OpenCare(PropertyType.Health));
        ReBindClick(Calendar, () => _api.Ui.ShowConfirmRaw(Text("id_info_button"), Text("main_screen.calendar.info"), lineSpacing: 10)
            .Forget("explaining the calendar"));
        ReBindClick(IncomeButton, new IncomeBreakdown(_context).Open);
    }

    private void OpenShop(IapShopLotType lots)
    {
        _api.Ui.ShowShop(lots);
        HideLater(_context.Services.HealthJoyScreen, _context.Services.BankScreen);
    }

    private void OpenCare(PropertyType type)
    {
        _context.Services.HealthJoyScreen.Show(type);
        HideLater(_context.Services.NewIapShopScreen, _context.Services.BankScreen);
    }

    /// <summary>Hides pages that a new page replaces, after a short delay.</summary>
    private static void HideLater(params IService[] screens)
    {
        Hide().Forget("hiding the pages below");

        async Task Hide()
        {
            await Flow.Delay(ShopDelayMs);
            // OfType passes over a service that isn't a BaseScreenService2 without an error, so
            // its page would stay open. The hides aren't awaited one by one.
            foreach (var screen in screens.OfType<BaseScreenService2>())
                screen.HideAsync().Forget($"hiding {screen.ViewType}");
        }
    }
}
