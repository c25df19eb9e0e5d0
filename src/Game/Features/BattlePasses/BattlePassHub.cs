namespace Tovlin.Features.BattlePasses;

/// <summary>Opens the battle pass and updates its buttons on the main screen and among the goals.</summary>
public sealed class BattlePassHub : IHub
{
    private Context _context = null!;

    private AnalyticService Analytic => _context.Services.Analytic;

    private BattlePassScreenService Screen => _context.Services.BattlePassScreen;

    public void Init(Context context) => _context = context;

    public void Show()
    {
        Analytic.OnBattlePassOpened();
        Screen.Show();
    }

    /// <summary>Opens the battle pass from the list of goals. Nothing calls it yet.</summary>
    public void ShowFromGoals()
    {
        Analytic.OnBattlePassOpenedFromGoals();
        Screen.Show();
    }

    /// <summary>Offers the premium pass. Returns whether the player bought it.</summary>
    public Task<bool> ShowOffer() => _context.Services.BattlePassOfferScreen.Show();

    /// <summary>Unlocks the premium track after the payment.</summary>
    public void BuyBattlePass()
    {
        Analytic.OnBattlePassOpened();
        Screen.BuyBattlePass();
    }

    public void FillAlert(AlertView alert, SceneObject button)
    {
        Screen.FillAlert(alert);
        button.SetActive(ButtonEnabled());
    }

    public bool ButtonEnabled() => _context.StaticData.Features.BattlePass && !Screen.IsFinished();

    public void UpdateButtons()
    {
        Screen.RedrawAlerts();
        Screen.ActivateButtons();
    }

    public void OnFreeCollected() => UpdateButtons();

    public void OnPremCollected() => UpdateButtons();
}
