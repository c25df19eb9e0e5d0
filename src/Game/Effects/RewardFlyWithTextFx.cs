using System.Numerics;

namespace Tovlin.Effects;

/// <summary>An effect that first shows an amount and then lets pictures fly to a counter.</summary>
public sealed class RewardFlyWithTextFx : RewardFlyBatch
{
    /// <summary>When the reward is added, whether or not all pictures have arrived.</summary>
    private const int RewardDelayMs = 1700;

    private const float RiseHeight = 100;

    public Label Text = null!;

    /// <summary>Not used: callers pass the whole text.</summary>
    public string Prefix { get; set; } = "";

    /// <summary>Holds the amount and the picture beside it, which rise together. If it is null, only the text rises.</summary>
    public Placement? TextContent;
    public Image Image = null!;

    private Placement Rising => TextContent ?? Text.Placement;

    /// <summary>Sets the picture of this effect. If it is null, only the text shows.</summary>
    public void Show(Sprite? picture)
    {
        Image.Sprite = picture;
        Image.Object.SetActive(picture is not null);
        foreach (var fly in Batch)
            fly.Image.Sprite = picture;
    }

    public void Fly(double value, Vector3 from, Vector3 to, Action? release, Action? addReward, Action? eachFlyComplete) =>
        Fly($"+{value.ToReadableString()}", from, to, release, addReward, eachFlyComplete);

    /// <param name="value">The text to show.</param>
    /// <param name="from">World position.</param>
    /// <param name="to">World position.</param>
    /// <param name="release">Runs at the end, when the effect may be used again.</param>
    /// <param name="addReward">Adds the reward.</param>
    /// <param name="eachFlyComplete">Runs for each picture that arrives.</param>
    public void Fly(string value, Vector3 from, Vector3 to, Action? release, Action? addReward, Action? eachFlyComplete)
    {
        ShowText(value, from).OnComplete(() => Fly(Rising.Position, to, release, eachFlyComplete).Forget("a reward that flies"));
        Give(addReward, RewardDelayMs);
    }

    /// <summary>Shows only the text. Nothing flies, so <paramref name="to"/> has no effect.</summary>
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
        return Rising.MoveLocalY(RiseHeight, 0.8f).Then().ScaleTo(0, 0.2f, Ease.InBack);
    }

    /// <summary>Moves the effect sideways if its text would reach beyond the edge of the screen.</summary>
    private void KeepInSight()
    {
        var screen = World.Current.CanvasSize.X;

        // The layout runs only at the end of the frame, so the width is measured here.
        var words = Rising.Object.Get<LayoutGroup>()?.Measure(screen) ?? Text.Measure(screen);
        var room = Math.Max(0, (screen - words.X) / 2);
        Placement.CanvasPosition = Placement.CanvasPosition with { X = Math.Clamp(Placement.CanvasPosition.X, -room, room) };
    }
}
