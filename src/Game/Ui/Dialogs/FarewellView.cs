namespace Tovlin.Ui.Dialogs;

/// <summary>
/// The hero gets up from his bench and goes. It lies over everything between the last answer and the next life, so that no
/// everyday thing shows there; the last page comes up before it.
/// </summary>
public sealed class FarewellView : TypedView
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

    /// <summary>Who has seen enough taps.</summary>
    public UiTapArea Anywhere = null!;

    private GameApi _api = null!;
    private Task? _going;

    public FarewellView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.FarewellView;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _api = api;
        (Scene.Alpha, Words.Alpha, Night.Alpha) = (0, 0, 0);
        HeroName.Text = context.DynamicData.PlayerInfo.Name;

        // What the calendar calls his birthday is the day on which he came to the town.
        var cycle = context.DynamicData.Cycle;
        Years.Text = $"{cycle.Birthday.Year - context.StaticData.GeneralSettings.StartAge} – {cycle.CurrentDate.Year}";
    }

    /// <summary>Ends when it covers everything.</summary>
    public Task Come()
    {
        Evening.Fill(_api, Emotion.Happy).Forget("showing who says goodbye");
        return Scene.FadeTo(1, ComeTime).Ended;
    }

    /// <summary>Ends when he has gone, or as soon as the player taps.</summary>
    public Task Go() => _going ??= Task.WhenAny(Leave(), Tapped());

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

    private Task Tapped()
    {
        var tap = new TaskCompletionSource();
        Anywhere.OnClick = () => tap.TrySetResult();
        return tap.Task;
    }

    private void Move(string animation, bool loops)
    {
        foreach (var figure in People())
            figure.Play(animation, loops);
    }

    private IEnumerable<Figure> People() =>
        new[] { Evening.Hero?.Animation.Skeleton, Evening.Partner?.Skeleton }.OfType<Figure>().Where(figure => figure.Object.IsActive);
}
