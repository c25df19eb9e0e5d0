using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Views;

/// <summary>
/// Applies a style of the theme to a button: its panel and its text, which turns pale when the button is disabled. The style may be changed
/// at any time; the button's size then stays.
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
