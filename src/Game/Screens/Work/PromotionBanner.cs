using System.Numerics;

namespace Tovlin.Screens.Work;

/// <summary>
/// The hero with his new job, above the list. It is soon over, for there is much to climb; only the top of a chapter is a feast.
/// </summary>
public sealed class PromotionBanner : Component
{
    private const float ComeTime = 0.35f;
    private const int SilentMs = 2200;

    /// <summary>Time to read it once.</summary>
    private const int LightMs = 4500;

    /// <summary>The list is covered at least so long: taps that follow the one that took the job must not reach it.</summary>
    private const int ShortestMs = 800;
    private const float LeaveTime = 0.25f;

    /// <summary>So long after the veil or the card has gone by itself a tap was still meant for it.</summary>
    private const int LateTapMs = 500;
    private const int MostExtras = 2;

    public SceneObject Veil = null!;
    public Placement Card = null!;

    /// <summary>Takes the taps at the place of the card.</summary>
    public SceneObject Shield = null!;

    /// <summary>At a feast he stands among the others, in a scene of its own.</summary>
    public DaskAnimationController? Hero;
    public SceneObject? Scene;
    public Image JobPicture = null!;
    public Label JobTitle = null!;
    public Label Pay = null!;
    public Label Raise = null!;
    public GridView Extras = null!;
    public Label Speech = null!;

    /// <summary>What the new job is about flies through the air.</summary>
    public ParticleBurst Confetti = null!;

    private int _shows;

    private bool IsFeast => Scene is not null;

    /// <summary>Ends as soon as the list below can be used again; the card itself may stay a little longer.</summary>
    public async Task Show(WorkPropertyPrototype work, Context context, Task speech)
    {
        var show = ++_shows;
        Card.StopAnimations();
        Object.SetActive(true);
        Veil.SetActive(true);
        Veil.GetOrAdd<Group>().Alpha = 1;
        Shield.SetActive(true);
        Fill(work, context);
        Cheer(work, context);
        Card.LocalScale = Vector3.Zero;
        Card.ScaleTo(1, ComeTime, Ease.OutBack);
        var isSilent = speech.IsCompleted;
        var end = isSilent ? Flow.Delay(SilentMs) : Task.WhenAny(speech, Flow.Delay(LightMs));
        await Flow.Delay(ShortestMs);
        if (IsFeast)
        {
            await context.Api.Persona.WaitAnyKey();
            await Leave(show);
            return;
        }

        LeaveAfter(end, show).Forget("taking the card of a new job away");
        if (IsStill(show))
            Veil.GetOrAdd<Group>().FadeTo(0, LeaveTime);
        await Flow.Delay(LateTapMs);
        if (IsStill(show))
            Veil.SetActive(false);
    }

    private bool IsStill(int show) => this.Exists() && show == _shows;

    private async Task LeaveAfter(Task end, int show)
    {
        await end;
        await Leave(show);
    }

    private async Task Leave(int show)
    {
        if (!IsStill(show))
            return;
        var isTapped = World.Input.IsAnythingHeld;
        Veil.SetActive(false);
        Shield.SetActive(!isTapped);
        Card.ScaleTo(0, LeaveTime, Ease.InBack);
        await Flow.Delay(isTapped ? LeaveTime * 1000 : LateTapMs);
        if (IsStill(show))
            Object.SetActive(false);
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
        feast.Create(Scene).Get<MomentView>()?.Fill(context.Api, Emotion.Happy).Forget("the feast at the top of a chapter");
    }
}

/// <summary>Something that a new job brings: its picture, and a few words.</summary>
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
