namespace Tovlin.Tutorials.Views;

/// <summary>The words of a step.</summary>
public class TutorialBubbleText : ReactiveBehavior
{
    public Label Text = null!;
    public Group FadeGroup = null!;

    public event Action? Disabled;

    /// <param name="text">The key of the words.</param>
    /// <param name="headerText">A bubble has no room for one.</param>
    public virtual void ShowText(string text, string headerText)
    {
        Write(text);
        FadeGroup.FadeTo(1, 0.3f).AddTCollector(Collector);
    }

    public virtual void Hide() => FadeGroup.FadeTo(0, 0.1f).AddTCollector(Collector);

    protected void Write(string key) => Text.Text = LocalizationUtils.GetLocalizedString(key);

    protected override void OnDisabled() => Disabled?.Invoke();
}

/// <summary>A bubble with Dot's face on it, which comes and goes by clips.</summary>
public sealed class TVTutorialActor : TutorialBubbleText
{
    public ClipPlayer AnimationPlayer = null!;
    public SceneObject Portrait = null!;

    /// <summary>Shown instead when the hero speaks.</summary>
    public SceneObject Tail = null!;

    /// <summary>From now on the clips alone decide what is seen.</summary>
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
