using System.Numerics;

namespace Tovlin.Effects;

/// <summary>Says how much there is, and then lets pictures of it fly to their counter.</summary>
public sealed class RewardFlyWithTextFx : RewardFlyBatch
{
    /// <summary>The reward counts from here on, whatever is still in the air.</summary>
    private const int RewardDelayMs = 1700;

    private const float Rise = 100;

    public Label Text = null!;

    /// <summary>A template may note a sign here; the words come whole from the caller.</summary>
    public string Prefix { get; set; } = "";

    /// <summary>What rises: the amount and a picture beside it. Without it the amount rises alone.</summary>
    public Placement? TextContent;
    public Image Image = null!;

    private Placement Rising => TextContent ?? Text.Placement;

    /// <summary>What it shows from now on; without a picture there are only words.</summary>
    public void Show(Sprite? picture)
    {
        Image.Sprite = picture;
        Image.Object.SetActive(picture is not null);
        foreach (var fly in Batch)
            fly.Image.Sprite = picture;
    }

    public void Fly(double value, Vector3 from, Vector3 to, Action? release, Action? addReward, Action? eachFlyComplete) =>
        Fly($"+{value.ToReadableString()}", from, to, release, addReward, eachFlyComplete);

    /// <param name="value">The words.</param>
    /// <param name="from">World position.</param>
    /// <param name="to">World position.</param>
    /// <param name="release">The effect may be used again.</param>
    /// <param name="addReward">The reward counts from now on.</param>
    /// <param name="eachFlyComplete">One picture has arrived.</param>
    public void Fly(string value, Vector3 from, Vector3 to, Action? release, Action? addReward, Action? eachFlyComplete)
    {
        ShowText(value, from).OnComplete(() => Fly(Rising.Position, to, release, eachFlyComplete).Forget("a reward that flies"));
        Give(addReward, RewardDelayMs);
    }

    /// <summary>The words alone; nothing flies, so the place to fly to makes no difference.</summary>
    public void FlyOneStep(string value, Vector3 from, Vector3 to, Action? release, Action? addReward, Action? eachFlyComplete)
    {
        _ = to;
        var text = ShowText(value, from);
        eachFlyComplete?.Invoke();
        text.OnComplete(() => release?.Invoke());
        Give(addReward, RewardDelayMs);
    }

    private Tween ShowText(string value, Vector3 from)
    {
        Placement.Position = from;
        (Rising.LocalScale, Rising.LocalPosition) = (Vector3.Zero, Vector3.Zero);
        Text.Text = value;
        KeepInSight();
        Rising.ScaleTo(1, 0.3f, Ease.OutBack);
        return Rising.MoveLocalY(Rise, 0.8f).Then().ScaleTo(0, 0.2f, Ease.InBack);
    }

    /// <summary>What is earned at the edge of the screen is read beside it.</summary>
    private void KeepInSight()
    {
        var screen = World.Current.CanvasSize.X;

        // It is laid out at the end of the frame only.
        var words = Rising.Object.Get<LayoutGroup>()?.Measure(screen) ?? Text.Measure(screen);
        var room = Math.Max(0, (screen - words.X) / 2);
        Placement.CanvasPosition = Placement.CanvasPosition with { X = Math.Clamp(Placement.CanvasPosition.X, -room, room) };
    }
}
