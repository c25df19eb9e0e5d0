namespace Tovlin.Unopened.Screens;

/// <summary>The buttons for logging in to and out of an account. The view that contains them must bind them.</summary>
public sealed class SettingSocialView : Behaviour
{
    public UIButton EnterButton = null!;
    public UIButton ExitButton = null!;
}
