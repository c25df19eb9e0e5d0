namespace Tovlin.MiniGames.SubGames;

/// <summary>The window of the exam, with a question, its answers and the hero.</summary>
public sealed class SubGameEducationWindowView : SubGameView
{
    public Label Title = null!;
    public Label Question = null!;
    public Label IQ = null!;
    public GridView GridView = null!;
    public Color SuccessColor = Color.White;
    public Color FailColor = Color.White;
    public CharacterBannerWithBubble CharacterBanner = null!;

    public override ViewType Type => TovlinViewType.SubGameEducationWindowView;

    public sealed class Data : ViewData
    {
        public string Question = "";
        public List<string> Answers = [];
    }
}

public sealed class SubGameEducationTextButtonView : Component
{
    public Button Button = null!;
    public Label Text = null!;

    /// <summary>Covers the button and flashes after the answer.</summary>
    public Graphic HiglightImage = null!;
    public Color Selected = Color.White;
    public Color Wrong = Color.White;
    public Color Correct = Color.White;
}
