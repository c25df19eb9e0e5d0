namespace Tovlin.MiniGames.Digging;

/// <summary>Explains a window: frames its marked objects one after another and shows a sentence for each.</summary>
public sealed class SmallTutorialView : Behaviour
{
    private const float LettersPerSecond = 35;
    private const int LeastMs = 4500;

    public Placement mask = null!;
    public Label text = null!;

    /// <summary>Covers the window and holds the frame and the sentence. A tap on it goes on to the next object.</summary>
    public Button SkipButton = null!;
    public Action? OnTutorialFinished;

    private bool _skipped;

    public SceneObject RootTarget => Object.Parent!;

    /// <param name="delay">Seconds until the first sentence.</param>
    public async Task RunTutorial(float delay)
    {
        await Flow.Delay(delay * 1000);
        if (IsDestroyed)
            return;
        SkipButton.Object.SetActive(true);
        foreach (var hint in RootTarget.GetAllInChildren<SmallTutorialTarget>().OrderBy(hint => hint.Index).ToList())
        {
            await Show(hint);
            if (IsDestroyed)
                return;
        }

        SkipButton.Object.SetActive(false);
        OnTutorialFinished?.Invoke();
    }

    protected override void OnWake() => SkipButton.ReBind(() => _skipped = true);

    private Task Show(SmallTutorialTarget hint)
    {
        _skipped = false;
        (mask.Pivot, mask.SizeDelta) = (hint.Target.Pivot, hint.Target.Size);
        mask.Position = hint.Target.Position;
        text.Text = Text(hint.TextLocalizationKey);
        var end = Time.Elapsed + ((int)(text.Text.Length / LettersPerSecond * 1000) + LeastMs) / 1000.0;
        return Flow.Until(() => _skipped || IsDestroyed || Time.Elapsed >= end);
    }
}

/// <summary>Marks an object that the tutorial explains.</summary>
public sealed class SmallTutorialTarget : Component
{
    public int Index;
    public string TextLocalizationKey = "";

    public Placement Target => Placement;
}
