namespace Tovlin.Unopened.Screens;

/// <summary>One language as an entry of a list.</summary>
public sealed class ChangeLanguageView : GameBehaviour
{
    public Button Button = null!;
    public Label Text = null!;

    /// <summary>Shown for the language that the game speaks now.</summary>
    public SceneObject Active = null!;

    public string Key = "";
}
