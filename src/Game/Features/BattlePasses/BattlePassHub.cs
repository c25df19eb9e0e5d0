namespace Tovlin.Features.BattlePasses;

/// <summary>The battle pass, for the main screen and the store.</summary>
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

    /// <summary>No goal leads there.</summary>
    public void ShowFromGoals()
    {
        Analytic.OnBattlePassOpenedFromGoals();
        Screen.Show();
    }

    /// <summary>Returns whether the pass was bought.</summary>
    public Task<bool> ShowOffer() => _context.Services.BattlePassOfferScreen.Show();

    /// <summary>It has been paid for.</summary>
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
