namespace Tovlin.Ui;

[Pending("warnings")]
public sealed class WarningHub(Context context, GameApi api, UiService ui) : PendingService(context, api, ui)
{
    /// <summary>Warns of what threatens the life. Returns whether there was something.</summary>
    public Task<bool> UpdateDangerousWarnings() => Task.FromResult(false);

    /// <summary>Gives advice. Returns whether there was some.</summary>
    public Task<bool> Update() => Task.FromResult(false);

    /// <summary>Advises against a thing far above the others. Returns whether the player buys it.</summary>
    public Task<bool> CheckBankruptTips(BaseElementPrototype item, double monthly, double cost)
    {
        _ = (item, monthly, cost);
        return Task.FromResult(true);
    }
}
