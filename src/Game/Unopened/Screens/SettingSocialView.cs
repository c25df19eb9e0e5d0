namespace Tovlin.Unopened.Screens;

/// <summary>The two buttons of an account. Whoever hosts them binds them.</summary>
public sealed class SettingSocialView : Behaviour
{
    public UIButton EnterButton = null!;
    public UIButton ExitButton = null!;
}
