using R3;

namespace Tovlin.Core.Utils;

/// <content>Binds actions to clicks. Disposing the result ends the binding.</content>
public static partial class ReactiveUtils
{
    public static IDisposable BindClick(Button button, Action action) => button.Clicks.Subscribe(_ => action());

    public static IDisposable BindClick(ButtonStateAndSounds button, Action action) => BindClick(button.Button, action);

    /// <summary>Does the same, but first removes everything that was bound to the button.</summary>
    public static IDisposable ReBindClick(ButtonStateAndSounds button, Action action)
    {
        button.Clear();
        return BindClick(button, action);
    }
}
