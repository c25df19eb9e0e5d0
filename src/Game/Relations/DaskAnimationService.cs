/*
 * Chooses the hero's figure, clothes, face and moves from DynamicData and passes them to the
 * DaskAnimation that a DaskAnimationController holds. SetSkin sets the age step before it reads
 * Animation, because that getter picks the figure by the step and resets the one it replaces.
 * Reactions dress him through Update first, then start the move and return without waiting for it.
 */
namespace Tovlin.Relations;

/// <summary>Dresses the hero wherever he is shown, and lets him react. All of these end at once; the figure goes on by itself.</summary>
public sealed class DaskAnimationService(Context context, GameApi api) : IService
{
    private const float FoodSoundDelay = 0.5f;

    private readonly DynamicData _dynamicData = context.DynamicData;
    private readonly GameApi _api = api;

    private string ClothesKey => _dynamicData.Environment[PropertyType.Clothes].Current.Key;

    private bool IsSilver => _dynamicData.PlayerInfo.Age >= PlayerUtils.SilverAge;

    /// <summary>He looks as he is: his age, his clothes, his mood.</summary>
    public void Update(DaskAnimationController controller) =>
        SetSkin(controller, PlayerUtils.GetOldStepByAge(_dynamicData.PlayerInfo.Age), ClothesKey);

    /// <summary>
    /// The age is a step as GetOldStepByAge gives it, not years: YoungStep shows the first figure,
    /// another value the second if there is one. Silver hair still goes by his years.
    /// </summary>
    public void SetSkin(DaskAnimationController controller, int age, string clothesKey)
    {
        controller.UpdateAge(age);
        controller.Animation.Dress(clothesKey, _dynamicData.PlayerInfo.CurrentEmotion.Value, IsSilver);
    }

    /// <summary>
    /// Leaves the age step as it was last set. The given mood lasts until he is dressed again.
    /// </summary>
    public void SetEmotion(DaskAnimationController controller, Emotion emotion) =>
        controller.Animation.Dress(ClothesKey, emotion, IsSilver);

    public void PlayForShop(DaskAnimationController controller, string clothesKey) =>
        SetSkin(controller, PlayerUtils.GetOldStepByAge(_dynamicData.PlayerInfo.Age), clothesKey);

    public void PlayStaticForShop(DaskAnimationController controller, string clothesKey)
    {
        PlayForShop(controller, clothesKey);
        controller.Animation.AnimateStatic();
    }

    public void PlayStaticEmotion(DaskAnimationController controller, string clothesKey, string emotion)
    {
        // Dressing comes first: it may switch the figure, and it starts the idle of his mood,
        // which would replace the looped emotion.
        PlayForShop(controller, clothesKey);
        controller.Animation.AnimateEmotion(emotion);
    }

    public void PlayStaticEmotion(DaskAnimationController controller, string emotion) => PlayStaticEmotion(controller, ClothesKey, emotion);

    public void Death(DaskAnimationController controller) => controller.Animation.AnimateEmotion("Death");

    public Task EducationEnd(DaskAnimationController controller) => React(controller, "EducationEnd");

    public Task Laugh(DaskAnimationController controller) => React(controller, "Laugh");

    public Task Talk(DaskAnimationController controller, bool angry) => React(controller, angry ? "AngryTalk" : "NormalTalk");

    public Task GoodThingHappen(PropertyType type, DaskAnimationController controller)
    {
        switch (type)
        {
            case PropertyType.Home:
                _api.PlaySound(nameof(CharacterEmotionType.Yeehaw), 0.3f);
                break;
            case PropertyType.Food:
                // React starts the move without waiting for this, so the sound comes half a second
                // into it.
                Tween.Later(FoodSoundDelay, () => _api.PlaySound("Food", 0.6f));
                break;
            case PropertyType.Relations:
                _api.PlaySound("Hm", 0.6f);
                break;
        }

        return React(controller, "GoodThingHappen");
    }

    private Task React(DaskAnimationController controller, string occasion)
    {
        Update(controller);
        controller.Animation.Animate(occasion).Forget($"the hero's {occasion}");
        return Task.CompletedTask;
    }
}
