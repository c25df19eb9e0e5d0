using System.Numerics;

namespace Tovlin.Screens.Work;

/// <summary>A banner above the list that celebrates the hero's new job. It doesn't block taps, and disappears by itself.</summary>
public sealed class PromotionBanner : Component
{
    private const float ComeTime = 0.35f;
    private const float LeaveTime = 0.25f;

    /// <summary>Long enough to read the banner, but not longer, because it covers buttons.</summary>
    private const int StayMs = 3500;
    private const int MostExtras = 2;

    public Placement Card = null!;

    /// <summary>The hero's figure. The banner for the last job of a chapter has none; it shows a whole scene instead.</summary>
    public DaskAnimationController? Hero;
    public SceneObject? Scene;
    public Image JobPicture = null!;
    public Label JobTitle = null!;
    public Label Pay = null!;
    public Label Raise = null!;
    public GridView Extras = null!;
    public Label Speech = null!;

    /// <summary>Confetti with the picture of the new job.</summary>
    public ParticleBurst Confetti = null!;

    private int _shows;

    public async Task Show(WorkPropertyPrototype work, Context context, Task speech)
    {
        var show = ++_shows;
        Card.StopAnimations();
        Object.SetActive(true);
        Fill(work, context);
        Cheer(work, context);
        Card.LocalScale = Vector3.Zero;
        Card.ScaleTo(1, ComeTime, Ease.OutBack);
        var read = Flow.Delay(StayMs);
        await (speech.IsCompleted ? read : Task.WhenAny(speech, read));
        if (this.Exists() && show == _shows)
            Card.ScaleTo(0, LeaveTime, Ease.InBack).OnComplete(() => Object.SetActive(false));
    }

    private void Fill(WorkPropertyPrototype work, Context context)
    {
        var (tools, extras) = (context.Api.UiTools, new WorkExtras(context));
        JobTitle.Text = Text(work.Title);
        Pay.Text = tools.MoneyText(work.Monthly) + Text("label_text_per_month");
        Raise.Text = extras.RaiseOf(work);
        tools.SetSprite(JobPicture, work.Key);
        Extras.Bind(extras.ListOf(work).Take(MostExtras), (WorkExtra extra, WorkExtraView cell) => cell.Fill(extra));
        Speech.Text = context.DynamicData.Character.SpokenPhrase?.Phrase ?? Text(work.Description);
    }

    private void Cheer(WorkPropertyPrototype work, Context context)
    {
        if (World.Sprites.Find(PictureKeys.AddressOf(work.Key)) is { } thing)
            Confetti.Pictures = [thing];
        Confetti.Play();
        if (Hero is not null)
        {
            var figures = context.Services.DaskAnimationService;
            figures.PlayForShop(Hero, context.DynamicData.Environment[PropertyType.Clothes].Current.Key);
            figures.Celebrate(PropertyType.Work, Hero).Forget("the hero is glad");
        }

        if (Scene is null || World.Views.Find($"work/feasts/{work.Category}") is not { } feast)
            return;
        Scene.DestroyChildren();
        feast.Create(Scene).Get<MomentView>()?.Fill(context.Api, Emotion.Happy).Forget("showing the scene of a finished chapter");
    }
}

/// <summary>A picture and a few words about something that a new job brings.</summary>
public sealed class WorkExtraView : Component
{
    public Image Picture = null!;
    public Label Words = null!;

    public void Fill(WorkExtra extra)
    {
        Picture.Sprite = World.Sprites.Find(extra.Picture);
        Words.Text = extra.Words;
    }
}
