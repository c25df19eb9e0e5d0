namespace Tovlin.Tutorials.Views;

/// <summary>The text of a step.</summary>
public class TutorialBubbleText : ReactiveBehavior
{
    public Label Text = null!;
    public Group FadeGroup = null!;

    public event Action? Disabled;

    /// <param name="text">The key of the text.</param>
    /// <param name="headerText">Not shown, because the bubble has no room for a header.</param>
    public virtual void ShowText(string text, string headerText)
    {
        Write(text);
        FadeGroup.FadeTo(1, 0.3f).AddTCollector(Collector);
    }

    public virtual void Hide() => FadeGroup.FadeTo(0, 0.1f).AddTCollector(Collector);

    protected void Write(string key) => Text.Text = LocalizationUtils.GetLocalizedString(key);

    protected override void OnDisabled() => Disabled?.Invoke();
}

/// <summary>A speech bubble with Dot's portrait, and with animations for showing and hiding it.</summary>
public sealed class TVTutorialActor : TutorialBubbleText
{
    public ClipPlayer AnimationPlayer = null!;
    public SceneObject Portrait = null!;

    /// <summary>Shown in place of the portrait when the hero speaks.</summary>
    public SceneObject Tail = null!;

    /// <summary>Disables the group, so that only the animations change the visibility.</summary>
    public void Setup() => FadeGroup.Enabled = false;

    public void LeaveWordsToHero()
    {
        Portrait.SetActive(false);
        Tail.SetActive(true);
    }

    public override void ShowText(string text, string headerText)
    {
        Write(text);
        AnimationPlayer.Play("Show");
    }

    public override void Hide()
    {
        base.Hide();
        AnimationPlayer.Play("Hide");
    }
}
