using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Views;

/// <summary>
/// Dresses a button in a style of the theme: the box, and the words, which turn pale with it. The style may change while the
/// button is seen; its size stays.
/// </summary>
public sealed class ButtonDress : Component
{
    private bool isPale;

    public ButtonStyle Style
    {
        get;
        set
        {
            field = value;
            if (Get<Panel>() is { } box)
                box.Look = value.Panel;
            DressWords();
        }
    } = new();

    internal Label? Words
    {
        get;
        set
        {
            field = value;
            DressWords();
        }
    }

    protected internal override void OnAttached() => Get<Button>()!.StateChanged += Follow;

    private void Follow(ButtonState state)
    {
        if (isPale == (state == ButtonState.Disabled))
            return;
        isPale = !isPale;
        DressWords();
    }

    private void DressWords()
    {
        if (Words.Exists())
            Words.Style = isPale && Style.DisabledText.A > 0 ? Style.Text with { Color = Style.DisabledText } : Style.Text;
    }
}
