namespace Tovlin.DigEvents;

/// <summary>A picture and a number: a counter, or something that flies to one.</summary>
public sealed class DigEventResourceView : Behaviour
{
    private const float BumpScale = 1.1f;
    private const float BumpTime = 0.1f;

    public Label CountText = null!;
    public Image Icon = null!;

    /// <summary>Swells, takes its new words when it is largest, and shrinks again.</summary>
    public static void Bump(Label label, Func<string> text)
    {
        label.Placement.CompleteAnimations();
        label.Placement.ScaleTo(BumpScale, BumpTime).OnComplete(() =>
        {
            label.Text = text();
            label.Placement.ScaleTo(1, BumpTime);
        });
    }

    /// <summary>Takes the first of each below it, whatever they are called.</summary>
    public void Init() => (CountText, Icon) = (GetInChildren<Label>(includeInactive: true)!, GetInChildren<Image>(includeInactive: true)!);

    /// <param name="count">Asked when the number is written: a tool may be used up in the middle of the bump.</param>
    /// <param name="animated">With a bump.</param>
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
