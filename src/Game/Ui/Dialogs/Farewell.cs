namespace Tovlin.Ui.Dialogs;

/// <summary>The hero gets up from his bench and goes. The last page of his life comes up behind it.</summary>
public sealed class Farewell : Component
{
    private const float ComeTime = 0.4f;
    private const int SitMs = 900;
    private const int WaveMs = 1900;
    private const float WalkTime = 3.2f;
    private const float Way = 620;
    private const float DarkTime = 2.4f;
    private const float Dark = 0.52f;
    private const int ReadMs = 3000;

    public Group Scene = null!;
    public EveningView Evening = null!;
    public Graphic Night = null!;

    /// <summary>Who he was, and when.</summary>
    public Group Words = null!;
    public Label HeroName = null!;
    public Label Years = null!;

    /// <summary>For whoever has seen enough.</summary>
    public Button Anywhere = null!;

    /// <summary>Ends when it covers everything.</summary>
    public Task Come(Context context)
    {
        (Scene.Alpha, Words.Alpha, Night.Alpha) = (0, 0, 0);
        HeroName.Text = context.DynamicData.PlayerInfo.Name;

        // What the calendar calls his birthday is the day on which he came to the town.
        var cycle = context.DynamicData.Cycle;
        Years.Text = $"{cycle.Birthday.Year - context.StaticData.GeneralSettings.StartAge} – {cycle.CurrentDate.Year}";
        Evening.Fill(context.Api, Emotion.Happy).Forget("showing who says goodbye");
        return Scene.FadeTo(1, ComeTime).Ended;
    }

    /// <summary>Ends when he has gone, or as soon as the player taps.</summary>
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
        Move("wave", loops: false);
        await Flow.Delay(WaveMs);
        if (!this.Exists())
            return;
        Move("walk", loops: true);
        Night.FadeTo(Dark, DarkTime).After(WalkTime / 2);
        Words.FadeTo(1, DarkTime / 2).After(WalkTime);
        await Task.WhenAll(People().Select(figure => figure.Placement.MoveX(Way, WalkTime, Ease.InSine).Relative().Ended));
        await Flow.Delay(ReadMs);
    }

    private void Move(string animation, bool loops)
    {
        foreach (var figure in People())
            figure.Play(animation, loops);
    }

    private IEnumerable<Figure> People() =>
        new[] { Evening.Hero?.Animation.Skeleton, Evening.Partner?.Skeleton }.OfType<Figure>().Where(figure => figure.Object.IsActive);
}
