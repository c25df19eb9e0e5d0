namespace Tovlin.Ui.Dialogs;

/// <summary>Shows how the hero gets up from his bench and walks away. After that, the last page of his life is visible.</summary>
public sealed class Farewell : Component
{
    private const float ComeTime = 0.4f;
    private const int SitMs = 900;
    private const int WaveMs = 1900;
    private const float WalkTime = 3.2f;
    private const float WalkDistance = 620;
    private const float DarkTime = 2.4f;
    private const float NightAlpha = 0.52f;
    private const int ReadMs = 3000;

    public Group Scene = null!;
    public EveningView Evening = null!;
    public Graphic Night = null!;

    /// <summary>The hero's name and years.</summary>
    public Group Words = null!;
    public Label HeroName = null!;
    public Label Years = null!;

    /// <summary>Covers the scene. A tap on it skips the farewell.</summary>
    public Button Anywhere = null!;

    /// <summary>Fades the scene in. Ends when it covers the window.</summary>
    public Task Come(Context context)
    {
        (Scene.Alpha, Words.Alpha, Night.Alpha) = (0, 0, 0);
        HeroName.Text = context.DynamicData.PlayerInfo.Name;

        // The birthday in the calendar is the day on which the hero came to the town, so his age at the start is subtracted.
        var cycle = context.DynamicData.Cycle;
        Years.Text = $"{cycle.Birthday.Year - context.StaticData.GeneralSettings.StartAge} – {cycle.CurrentDate.Year}";
        Evening.Fill(context.Api, Emotion.Happy).Forget("showing the people in the farewell");
        return Scene.FadeTo(1, ComeTime).Ended;
    }

    /// <summary>Lets the hero leave. Ends when he is out of sight or the player taps.</summary>
    public async Task Go()
    {
        var tap = new TaskCompletionSource();
        Anywhere.ReBind(() => tap.TrySetResult());
        await Task.WhenAny(Leave(), tap.Task);
        if (!this.Exists())
            return;
        await Scene.FadeTo(0, ComeTime).Ended;
        Object.SetActive(false);
    }

    private async Task Leave()
    {
        await Flow.Delay(SitMs);
        PlayForAll("wave", loops: false);
        await Flow.Delay(WaveMs);
        if (!this.Exists())
            return;
        PlayForAll("walk", loops: true);
        Night.FadeTo(NightAlpha, DarkTime).After(WalkTime / 2);
        Words.FadeTo(1, DarkTime / 2).After(WalkTime);
        await Task.WhenAll(People().Select(figure => figure.Placement.MoveX(WalkDistance, WalkTime, Ease.InSine).Relative().Ended));
        await Flow.Delay(ReadMs);
    }

    private void PlayForAll(string animation, bool loops)
    {
        foreach (var figure in People())
            figure.Play(animation, loops);
    }

    private IEnumerable<Figure> People() =>
        new[] { Evening.Hero?.Animation.Skeleton, Evening.Partner?.Skeleton }.OfType<Figure>().Where(figure => figure.Object.IsActive);
}
