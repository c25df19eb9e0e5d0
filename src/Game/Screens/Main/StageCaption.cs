namespace Tovlin.Screens.Main;

/// <summary>Shows the name of a home while it appears. It is at the place of the buttons, which are hidden meanwhile.</summary>
public sealed class StageCaption : Component
{
    public Label Headline = null!;
    public Label HomeTitle = null!;
    public Label Description = null!;
    public SceneObject Bunting = null!;
    public ParticleBurst Confetti = null!;

    private const float TextFadeTime = 0.12f;

    private Label[] Words => [Headline, HomeTitle, Description];

    public void Show(string headline, BaseElementPrototype home, bool isParty)
    {
        Headline.Text = headline;
        HomeTitle.Text = home.Title.IsValid() ? Text(home.Title) : "";
        Description.Text = home.Description.IsValid() ? Text(home.Description) : "";
        foreach (var words in Words)
        {
            words.StopAnimations();
            words.Alpha = 1;
        }

        Object.SetActive(true);
        Bunting.SetActive(isParty);
        if (isParty)
            Confetti.Play();
    }

    /// <summary>Fades the texts out before the buttons appear, because both are at the same place.</summary>
    public void EndWords()
    {
        foreach (var words in Words)
            words.FadeTo(0, TextFadeTime);
    }

    public void Hide() => Object.SetActive(false);
}
