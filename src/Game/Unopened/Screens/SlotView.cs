/*
 * Shows one symbol of the slot machine. The longer Fill records the symbol and its win before it
 * shows the picture; the shorter one leaves both records unchanged. Highlight goes by its
 * argument, not by IsWin.
 */
using System.Numerics;

namespace Tovlin.Unopened.Screens;

/// <summary>A symbol of the slot machine that can be highlighted.</summary>
public sealed class SlotView : Component
{
    public Image imageView = null!;
    public Image highlightImage = null!;

    public Placement RectTransform => Placement;

    public bool IsWin { get; private set; }

    public SlotData? SlotValue { get; private set; }

    public void Fill(Sprite picture)
    {
        highlightImage.Object.SetActive(false);
        imageView.Sprite = picture;
    }

    public void Fill(SlotData symbol, Sprite picture, bool isWin)
    {
        (SlotValue, IsWin) = (symbol, isWin);
        Fill(picture);
    }

    public void Highlight(bool win)
    {
        // Stopped and reset first, so that a repeated highlight starts at normal size.
        imageView.Placement.StopAnimations();
        imageView.Placement.LocalScale = Vector3.One;
        if (win)
            imageView.Placement.ScaleTo(1.2f, 0.18f).ThereAndBack();
    }
}
