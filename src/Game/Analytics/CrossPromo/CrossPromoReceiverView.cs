/*
 * Shows the id of the receiver's prototype as the title and lets a caller wait until the window is
 * closed. Setup resets _closed, CloseView sets it, and WaitClose watches it.
 */
using System.Collections;

namespace Tovlin.Analytics.CrossPromo;

public sealed class CrossPromoReceiverViewData(CrossPromoReceiverDynamicData crossPromo) : ViewData
{
    public CrossPromoReceiverDynamicData CrossPromo { get; } = crossPromo;
}

/// <summary>Tells a player who came from another game of ours that he will get a reward.</summary>
public sealed class CrossPromoReceiverView : TypedViewWithCloseButton
{
    [Wired]
    private Label _titleText;

    [Wired]
    private Image _bg;

    [Wired]
    private Button _continueButton;

    private bool _closed;

    public override ViewType Type => TovlinViewType.CrossPromoReceiverView;

    /// <summary>The picture, which the template sets.</summary>
    public Image Bg => _bg;

    public override IEnumerator Setup(ViewData data)
    {
        yield return base.Setup(data);
        // Without this reset, WaitClose would end at once for a view that is set up again after
        // closing.
        _closed = false;
        ReBindClick(_continueButton, CloseView);
        if (data is CrossPromoReceiverViewData { CrossPromo.Prototype: { } prototype })
            _titleText.Text = prototype.Id;
    }

    public override void CloseView()
    {
        _closed = true;
        base.CloseView();
    }

    /// <summary>
    /// Also ends if the view is destroyed without CloseView, so the caller doesn't wait forever.
    /// </summary>
    public Task WaitClose() => Flow.Until(() => _closed || !this.Exists());
}
