namespace Tovlin.Unopened.Screens;

/// <summary>A language in the list of languages.</summary>
public sealed class ChangeLanguageView : GameBehaviour
{
    public Button Button = null!;
    public Label Text = null!;

    /// <summary>Shown for the present language.</summary>
    public SceneObject Active = null!;

    public string Key = "";
}
