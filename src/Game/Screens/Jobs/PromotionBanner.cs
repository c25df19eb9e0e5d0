/*
 * Shows the hero's new job in a banner that grows, stays briefly and shrinks away. Show fills and
 * starts everything, and may be called again while an earlier banner is still up.
 */
using System.Numerics;

namespace Tovlin.Screens.Jobs;

/// <summary>The hero with his new job, for a moment above the list. Taps go through it.</summary>
public sealed class PromotionBanner : Component
{
    private const float ComeTime = 0.35f;
    private const float StayTime = 2.2f;
    private const float LeaveTime = 0.25f;

    public DaskAnimationController Hero = null!;
    public Image JobPicture = null!;
    public Label JobTitle = null!;
    public Label Pay = null!;
    public ParticleBurst Confetti = null!;

    private Tween? _leave;

    public void Show(WorkPropertyPrototype work, Context context)
    {
        // The earlier exit must be stopped first, or its end would hide the new banner.
        _leave?.Kill();
        Placement.StopAnimations();
        Object.SetActive(true);
        JobTitle.Text = Text(work.Title);
        Pay.Text = context.Api.UiTools.MoneyText(work.Monthly) + Text("label_text_per_month");
        context.Api.UiTools.SetSprite(JobPicture, work.Key);
        var figures = context.Services.DaskAnimationService;
        figures.PlayForShop(Hero, context.DynamicData.Environment[PropertyType.Clothes].Current.Key);
        figures.GoodThingHappen(PropertyType.Work, Hero).Forget("the hero is glad");
        Confetti.Play();
        Placement.LocalScale = Vector3.Zero;
        Placement.ScaleTo(1, ComeTime, Ease.OutBack);
        // The wait starts together with the growth, so of the 2.2 seconds about 1.85 are at full
        // size. The object is switched off only after shrinking.
        _leave = Placement.ScaleTo(0, LeaveTime, Ease.InBack).After(StayTime).OnComplete(() => Object.SetActive(false));
    }
}
