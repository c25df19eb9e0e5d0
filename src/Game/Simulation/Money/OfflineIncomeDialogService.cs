namespace Tovlin.Simulation.Money;

/// <summary>What the window shows that welcomes the player back.</summary>
public sealed class OfflineIncomeDialogData
{
    public TimeSpan OfflineTime;
    public double OfflineIncome;

    /// <summary>Pays, true for the double amount. Only the first call counts.</summary>
    public Action<bool>? OnClose;
}

[Pending("money earned while away (window)")]
public sealed class OfflineIncomeDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui)
{
    /// <summary>Ends when the player has chosen.</summary>
    public Task Show(OfflineIncomeDialogData data) => Show();
}
