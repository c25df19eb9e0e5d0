using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Core.Views;

/// <summary>The base of every part of the scene that shows or changes something of the game.</summary>
public abstract partial class GameBehaviour : ReactiveBehavior
{
    /// <summary>
    /// Hands over the game. The code that creates or shows this part calls it before anything else, each time the part is shown.
    /// </summary>
    public virtual void Construct(GameApi api, Context context)
    {
    }

    /// <summary>
    /// Calls the action at each click until this behaviour ends. Earlier bindings stay, so code that runs each time a view is shown uses
    /// <see cref="ReBindClick(Button, Action)"/>.
    /// </summary>
    public void BindClick(Button? button, Action? action)
    {
        if (IsThere(button))
            Collector.Add(ReactiveUtils.BindClick(button, WhileAlive(action)));
    }

    public void BindClick(ButtonStateAndSounds? button, Action? action) => BindClick(button?.Button, action);

    /// <summary>Binds an action that runs once for each click, however often it is bound. Other bindings stay.</summary>
    public void SafeBindClick(Button? button, Action action)
    {
        if (!IsThere(button))
            return;
        button.Clicked -= action;
        button.Clicked += action;
    }

    public void SafeBindClick(ButtonStateAndSounds? button, Action action) => SafeBindClick(button?.Button, action);

    /// <summary>Binds an action to the button and removes everything that was bound to it before.</summary>
    public void ReBindClick(Button? button, Action? action)
    {
        if (!IsThere(button))
            return;
        button.ClearClicked();
        BindClick(button, action);
    }

    public void ReBindClick(ButtonStateAndSounds? button, Action? action)
    {
        if (!IsThere(button?.Button))
            return;
        button!.Button.ClearClicked();
        Collector.Add(button.BindClick(WhileAlive(action)));
    }

    private bool IsThere([NotNullWhen(true)] Button? button)
    {
        if (button.Exists())
            return true;
        Log.Error("Button is null", this);
        return false;
    }

    private Action WhileAlive(Action? action) => () =>
    {
        if (!IsDestroyed)
            action?.Invoke();
    };
}
