namespace Tovlin.Screens.Main;

/// <summary>Names the home while it comes in, where the buttons stand at other times.</summary>
public sealed class StageCaption : Component
{
    public Label Headline = null!;
    public Label HomeTitle = null!;
    public Label Description = null!;
    public SceneObject Bunting = null!;
    public ParticleBurst Confetti = null!;

    public void Show(string headline, BaseElementPrototype home, bool isParty)
    {
        Headline.Text = headline;
        HomeTitle.Text = home.Title.IsValid() ? Text(home.Title) : "";
        Description.Text = home.Description.IsValid() ? Text(home.Description) : "";
        Object.SetActive(true);
        Bunting.SetActive(isParty);
        if (isParty)
            Confetti.Play();
    }

    public void Hide() => Object.SetActive(false);
}
