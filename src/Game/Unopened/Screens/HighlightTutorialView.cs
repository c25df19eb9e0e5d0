using System.Collections;

namespace Tovlin.Unopened.Screens;

/// <summary>
/// A simple view for tutorial steps, with a shadow, a text and a highlight. The position of the bubble is that of the template.
/// </summary>
public sealed class HighlightTutorialView : TutorialViewBase
{
    public Graphic Bg = null!;

    public override IEnumerator FillAsync(TutorialStepPrototype data)
    {
        yield return base.FillAsync(data);
        var clone = MakeClone();
        Bg.Color = Color.Clear;
        if (data.HasShadow)
            Bg.ColorTo(Shadow, 0.2f);
        BlockImage.Object.SetActive(data.HasBlock);
        if (data.BodyText.Length > 0)
            Bubble.ShowText(data.BodyText, data.HeaderText);
        yield return clone.FillAsync(data);
    }

    public override IEnumerator OnHide() => DropClone();
}
