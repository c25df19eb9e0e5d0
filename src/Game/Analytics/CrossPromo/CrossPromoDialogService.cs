using System.Globalization;

namespace Tovlin.Analytics.CrossPromo;

/// <summary>Asks the player whether he wants to try another game of ours.</summary>
public sealed class CrossPromoDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<CrossPromoDialogView>(context, api, ui)
{
    /// <summary>Parts of the names of recommended games, by which they are found.</summary>
    public const string TovlinGame = "tovlin";
    public const string HaldenGame = "halden";

    private CrossPromoSupplierData _supplier = new();
    private bool _isAccepted;

    public override ViewType ViewType => TovlinViewType.CrossPromoTVDialogView;

    /// <summary>Returns whether the player accepts. Always false for games without a dialog.</summary>
    public async Task<bool> Show(CrossPromoSupplierData data)
    {
        if (IsViewActive || !data.Prototype.GameName.Contains(TovlinGame))
            return false;
        (_supplier, _isAccepted) = (data, false);
        await ShowAndWait();
        return _isAccepted;
    }

    protected override Task DoFill(CrossPromoDialogView view)
    {
        if (_supplier.Rewards is [{ Reward: IMoneyReward { Info: { } money } }, ..])
            view.MoneyText.Text = money.Value.ToString("0.##", CultureInfo.InvariantCulture);
        view.InstallButton.ReBind(() => Answer(true));
        view.CloseButton.ReBind(() => Answer(false));
        return Task.CompletedTask;
    }

    private void Answer(bool isAccepted)
    {
        _isAccepted = isAccepted;
        Hide();
    }
}
