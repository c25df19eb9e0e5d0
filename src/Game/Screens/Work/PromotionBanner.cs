using System.Numerics;

namespace Tovlin.Screens.Work;

/// <summary>The hero with his new job, above the list.</summary>
public sealed class PromotionBanner : Component
{
    private const float ComeTime = 0.35f;
    private const int SilentMs = 2200;

    /// <summary>The list is covered at least so long: taps that follow the one that took the job must not reach it.</summary>
    private const int ShortestMs = 800;
    private const float LeaveTime = 0.25f;

    public SceneObject Veil = null!;
    public Placement Card = null!;
    public DaskAnimationController Hero = null!;
    public Image JobPicture = null!;
    public Label JobTitle = null!;
    public Label Pay = null!;
    public Label Speech = null!;
    public SceneObject TapHint = null!;
    public ParticleBurst Confetti = null!;

    private int _shows;

    public async Task Show(WorkPropertyPrototype work, Context context, Task speech)
    {
        var show = ++_shows;
        Card.StopAnimations();
        Object.SetActive(true);
        Veil.SetActive(true);
        JobTitle.Text = Text(work.Title);
        Pay.Text = context.Api.UiTools.MoneyText(work.Monthly) + Text("label_text_per_month");
        context.Api.UiTools.SetSprite(JobPicture, work.Key);
        var figures = context.Services.DaskAnimationService;
        figures.PlayForShop(Hero, context.DynamicData.Environment[PropertyType.Clothes].Current.Key);
        figures.Celebrate(PropertyType.Work, Hero).Forget("the hero is glad");
        Confetti.Play();
        Card.LocalScale = Vector3.Zero;
        Card.ScaleTo(1, ComeTime, Ease.OutBack);
        Speech.Text = context.DynamicData.Character.SpokenPhrase?.Phrase ?? Text(work.Description);
        TapHint.SetActive(!speech.IsCompleted);
        var end = speech.IsCompleted ? Flow.Delay(SilentMs) : speech;
        var isSilent = speech.IsCompleted;
        await Flow.Delay(ShortestMs);
        if (isSilent && this.Exists() && show == _shows)
            Veil.SetActive(false);
        await end;
        if (!this.Exists() || show != _shows)
            return;
        Veil.SetActive(false);
        Card.ScaleTo(0, LeaveTime, Ease.InBack).OnComplete(() => Object.SetActive(false));
    }
}
