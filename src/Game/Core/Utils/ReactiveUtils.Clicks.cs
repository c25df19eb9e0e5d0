using R3;

namespace Tovlin.Core.Utils;

/// <content>Binds actions to clicks. Disposing the result ends the binding.</content>
public static partial class ReactiveUtils
{
    public static IDisposable BindClick(Button button, Action action) => button.Clicks.Subscribe(_ => action());

    public static IDisposable BindClick(ButtonStateAndSounds button, Action action) => BindClick(button.Button, action);

    /// <summary>Makes the action the only one of the button: first removes everything that was bound to it.</summary>
    public static IDisposable ReBindClick(ButtonStateAndSounds button, Action action)
    {
        button.Clear();
        return BindClick(button, action);
    }
}
