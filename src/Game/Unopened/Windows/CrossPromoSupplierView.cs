using System.Collections;

namespace Tovlin.Unopened.Windows;

public sealed class CrossPromoSupplierViewData(CrossPromoSupplierData supplier) : ViewData
{
    public CrossPromoSupplierData Supplier { get; } = supplier;
}

/// <summary>The window that recommends another game of ours and shows its rewards.</summary>
public sealed class CrossPromoSupplierView : PausedTypedViewWithCloseButton
{
    public Button LinkButton = null!;
    public Label GamePackage = null!;

    /// <summary>A picture for each game.</summary>
    public BaseCrossPromo[] Views = null!;

    private bool _closed;
    private bool _closeAndShowPromo;

    public override ViewType Type => TovlinViewType.CrossPromoSupplierView;

    public override IEnumerator Setup(ViewData data)
    {
        yield return base.Setup(data);
        (_closed, _closeAndShowPromo) = (false, false);
        if (data is CrossPromoSupplierViewData offer)
            Fill(offer);
        ReBindClick(LinkButton, () =>
        {
            _closeAndShowPromo = true;
            CloseView();
        });
    }

    public override void CloseView()
    {
        _closed = true;
        base.CloseView();
    }

    /// <summary>Ends when the window has closed. Returns whether the player wants to see the game.</summary>
    public async Task<bool> WaitClose()
    {
        await Flow.Until(() => _closed || !this.Exists());
        return _closeAndShowPromo;
    }

    private void Fill(CrossPromoSupplierViewData offer)
    {
        var game = GamePackage.Text = offer.Supplier.Prototype.GameName;
        foreach (var view in Views)
        {
            view.Object.SetActive(game.Contains(view.GamePackage));
            if (view.Object.ActiveSelf)
                view.Fill(offer);
        }
    }
}
