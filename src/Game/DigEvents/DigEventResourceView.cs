namespace Tovlin.DigEvents;

/// <summary>A picture with a number, used as a counter and as a resource that flies to it.</summary>
public sealed class DigEventResourceView : Behaviour
{
    private const float BumpScale = 1.1f;
    private const float BumpTime = 0.1f;

    public Label CountText = null!;
    public Image Icon = null!;

    /// <summary>Enlarges the label, changes its text and shrinks it again.</summary>
    public static void Bump(Label label, Func<string> text)
    {
        label.Placement.CompleteAnimations();
        label.Placement.ScaleTo(BumpScale, BumpTime).OnComplete(() =>
        {
            label.Text = text();
            label.Placement.ScaleTo(1, BumpTime);
        });
    }

    /// <summary>Finds the view's parts: the first label and the first picture among its children, whatever their names.</summary>
    public void Init() => (CountText, Icon) = (GetInChildren<Label>(includeInactive: true)!, GetInChildren<Image>(includeInactive: true)!);

    /// <param name="count">Called when the number is written, because it may change during the animation.</param>
    /// <param name="animated">Whether the change is animated.</param>
    public void Show(Func<int> count, bool animated = false)
    {
        if (!animated)
        {
            CountText.Text = count().ToReadableString();
            return;
        }

        Icon.Placement.CompleteAnimations();
        Icon.Placement.ScaleTo(BumpScale, BumpTime).ThereAndBack();
        Bump(CountText, () => count().ToReadableString());
    }
}

/// <summary>A counter that knows its resource by number.</summary>
public sealed class DigEventResource : Behaviour
{
    public int Type;
    public DigEventResourceView View = null!;
}

/// <summary>A counter that knows its resource by name.</summary>
public sealed class DigEventResourceNamed : Behaviour
{
    public string ResourceName = "";
    public DigEventResourceView View = null!;
}
