namespace Tovlin.Ui.Dialogs;

/// <summary>Shows in the picture of the last page how the hero gets up from his bench and walks away.</summary>
public sealed class Farewell : Component
{
    private const float FadeTime = 0.4f;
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

    /// <summary>Plays the scene, which vanishes when the hero is out of sight.</summary>
    public async Task Play(Context context)
    {
        (Words.Alpha, Night.Alpha) = (0, 0);
        HeroName.Text = context.DynamicData.PlayerInfo.Name;

        // The birthday in the calendar is the day on which the hero came to the town, so his age at the start is subtracted.
        var cycle = context.DynamicData.Cycle;
        Years.Text = $"{cycle.Birthday.Year - context.StaticData.GeneralSettings.StartAge} – {cycle.CurrentDate.Year}";
        Evening.Fill(context.Api, Emotion.Happy).Forget("showing the people in the farewell");
        await Leave();
        if (!this.Exists())
            return;
        await Scene.FadeTo(0, FadeTime).Ended;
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
