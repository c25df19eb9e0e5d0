using R3;

namespace Tovlin.Core.Utils;

/// <content>Acting at clicks. Disposing the answer ends it.</content>
public static partial class ReactiveUtils
{
    public static IDisposable BindClick(Button button, Action action) => button.Clicks.Subscribe(_ => action());

    public static IDisposable BindClick(ButtonStateAndSounds button, Action action) => BindClick(button.Button, action);

    /// <summary>As the other, after silencing whatever was bound to the button before.</summary>
    public static IDisposable ReBindClick(ButtonStateAndSounds button, Action action)
    {
        button.Clear();
        return BindClick(button, action);
    }
}
