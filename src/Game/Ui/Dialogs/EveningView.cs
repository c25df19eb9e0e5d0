namespace Tovlin.Ui.Dialogs;

/// <summary>Evening on the quay: the hero, and who shares his life.</summary>
public sealed class EveningView : Component
{
    public DaskAnimationController Hero = null!;
    public RelationAnimationController Partner = null!;

    /// <summary>What helps him up again; nothing does at the end of the years.</summary>
    public Image Picture = null!;

    public async Task Fill(GameApi api, Emotion mood)
    {
        api.Services.DaskAnimationService.SetEmotion(Hero, mood);
        ShowWish(api.Services.Trigger, Hero.Animation);
        var isAlone = !api.Services.TypedPrototypeProvider.GetCurrentPrototype(PropertyType.Relations)!.ID.IsValid();
        Partner.Object.SetActive(!isAlone);
        if (!isAlone)
            await api.Services.RelationAnimation.UpdateOnMainScreen(Partner);
    }

    /// <summary>He wears and does what he has wished for at the end of his years.</summary>
    private static void ShowWish(IGameTriggerService triggers, DaskAnimation hero)
    {
        if (triggers.IsActivatedRAW("story_wish_hat"))
            hero.Skeleton.SetSkin($"{hero.Skeleton.Outfit} silly-hat");
        if (triggers.IsActivatedRAW("story_wish_dance"))
            hero.AnimateEmotion(nameof(CharacterEmotionType.Yeehaw));
    }
}
