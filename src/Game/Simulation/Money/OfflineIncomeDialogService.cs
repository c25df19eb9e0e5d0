namespace Tovlin.Simulation.Money;

/// <summary>What the window shows that welcomes the player back.</summary>
public sealed class OfflineIncomeDialogData
{
    public TimeSpan OfflineTime;
    public double OfflineIncome;

    /// <summary>Pays; true for the double amount. Called once.</summary>
    public Action<bool>? OnClose;
}

[Pending("money earned while away (window)")]
public sealed class OfflineIncomeDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui)
{
    /// <summary>Pays the plain amount at once.</summary>
    public Task Show(OfflineIncomeDialogData data)
    {
        data.OnClose?.Invoke(false);
        return Task.CompletedTask;
    }
}
