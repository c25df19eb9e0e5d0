namespace Tovlin.Relations.Animations;

/// <summary>
/// Dresses the figures that show the hero, and plays their animations. A method that plays an animation returns before the animation ends.
/// </summary>
public sealed class DaskAnimationService(Context context, GameApi api) : IService
{
    private const float FoodSoundDelay = 0.5f;

    private const string SillyHat = "silly-hat";
    private const string HatWishTrigger = "story_wish_hat";

    private readonly DynamicData _dynamicData = context.DynamicData;
    private readonly GameApi _api = api;

    /// <summary>The name of the figure that shows the hero. Each life has its own figure, and an old hero has one with grey hair.</summary>
    public string Person => HeroLooks.Loaded.FigureOf(_dynamicData.PlayerInfo.Life, Age);

    /// <summary>How far the hero's hat or outfit reaches above his head.</summary>
    public float HeightOfHat =>
        HeroLooks.Loaded.TallHats.GetValueOrDefault(WearsSillyHat ? SillyHat : HeroLooks.Loaded.OutfitOf(ClothesKey));

    private string ClothesKey => _dynamicData.Environment[PropertyType.Clothes].Current.Key;

    private int Age => _dynamicData.PlayerInfo.Age;

    private Emotion Mood => _dynamicData.PlayerInfo.CurrentEmotion.Value;

    /// <summary>
    /// Whether the hero wears the silly hat that he wished for in a story at the end of his life. If he gets more years to live, he takes
    /// it off until the end is near again.
    /// </summary>
    private bool WearsSillyHat => _api.Services.Trigger.IsActivatedRAW(HatWishTrigger) && _api.Services.PlayerInfo.IsEndNear;

    private bool IsSingle => !_dynamicData.Environment[PropertyType.Relations].Current.ID.IsValid();

    /// <summary>Shows the hero with his present age, clothes and mood.</summary>
    public void Update(DaskAnimationController controller) => PlayForShop(controller, ClothesKey);

    /// <summary>Shows the hero at this age and in these clothes.</summary>
    public void SetSkin(DaskAnimationController controller, int age, string clothesKey)
    {
        controller.UpdateAge(age);
        Dress(controller.Animation, clothesKey, Mood);
    }

    public void SetEmotion(DaskAnimationController controller, Emotion emotion) => Dress(controller.Animation, ClothesKey, emotion);

    /// <summary>Shows the hero in other clothes than his own, at his present age.</summary>
    public void PlayForShop(DaskAnimationController controller, string clothesKey) =>
        SetSkin(controller, PlayerUtils.GetOldStepByAge(Age), clothesKey);

    public void PlayStaticForShop(DaskAnimationController controller, string clothesKey)
    {
        PlayForShop(controller, clothesKey);
        controller.Animation.AnimateStatic();
    }

    public void PlayStaticEmotion(DaskAnimationController controller, string clothesKey, string emotion)
    {
        PlayForShop(controller, clothesKey);
        controller.Animation.AnimateEmotion(emotion);
    }

    public void PlayStaticEmotion(DaskAnimationController controller, string emotion) => PlayStaticEmotion(controller, ClothesKey, emotion);

    public void Death(DaskAnimationController controller) => controller.Animation.AnimateDeath();

    public Task EducationEnd(DaskAnimationController controller)
    {
        Update(controller);
        return React(controller, figure => figure.AnimateEducationEnd());
    }

    public Task Laugh(DaskAnimationController controller)
    {
        Update(controller);
        return React(controller, figure => Mood switch
        {
            Emotion.Happy => figure.AnimateJoyLaugh(),
            Emotion.Sad => figure.AnimateSadSighs(),
            _ => figure.AnimateNeutralLaugh(),
        });
    }

    public Task Talk(DaskAnimationController controller, bool angry) =>
        React(controller, figure => angry ? figure.AnimateAngryTalk() : figure.AnimateNormalTalk());

    /// <summary>Lets the hero react to something new of this kind, with a sound.</summary>
    public Task GoodThingHappen(PropertyType type, DaskAnimationController controller)
    {
        switch (type)
        {
            case PropertyType.Home:
                _api.PlaySound(nameof(CharacterEmotionType.Yeehaw), 0.3f);
                break;
            case PropertyType.Food:
                Tween.Later(FoodSoundDelay, () => _api.PlaySound("Food", 0.6f));
                break;
            case PropertyType.Relations:
                _api.PlaySound("Hm", 0.6f);
                break;
        }

        Enjoy(type, controller);
        return Task.CompletedTask;
    }

    /// <summary>Repeats the hero's happy animation until the figure is hidden. A sad hero only smiles shyly.</summary>
    public async Task Celebrate(PropertyType type, DaskAnimationController controller)
    {
        var isSad = Mood == Emotion.Sad;
        SetEmotion(controller, isSad ? Emotion.Neutral : Emotion.Happy);
        if (!isSad)
            await GoodThingHappen(type, controller);
        await Flow.NextFrame();
        while (controller.Exists() && controller.Object.IsActive)
        {
            if (!controller.Animation.IsReacting && isSad)
                Feel(controller, CharacterEmotionType.Embarrassment);
            else if (!controller.Animation.IsReacting)
                Enjoy(PropertyType.Work, controller);
            await Flow.NextFrame();
        }
    }

    /// <summary>Lets the hero react to something new of this kind, without a sound.</summary>
    public void Enjoy(PropertyType type, DaskAnimationController controller) => React(controller, figure => type switch
    {
        PropertyType.Transport => figure.AnimateCarBought(),
        PropertyType.Home => figure.AnimateHomeBought(),
        PropertyType.Food => figure.AnimateFoodBought(),
        PropertyType.Relations => figure.AnimateGirlBought(),
        PropertyType.Clothes => figure.PlayShopAnimation(),
        PropertyType.Education => figure.AnimateEducationStart(),
        _ => figure.AnimateGoodThingHappen(),
    });

    /// <summary>Lets the hero react to the thing of this kind that he has now. Some things have an animation of their own.</summary>
    public void EnjoyCurrent(PropertyType type, DaskAnimationController controller)
    {
        var key = type.IsEnvironment() ? _dynamicData.Environment[type].Current.Key : "";
        if (controller.Animation.Moves.Things.GetValueOrDefault(key) is { } own)
            React(controller, figure => figure.Animate(own));
        else
            Enjoy(type, controller);
    }

    /// <summary>Lets the hero show an emotion once.</summary>
    public void Feel(DaskAnimationController controller, CharacterEmotionType emotion) =>
        React(controller, figure => figure.Animate(figure.Moves.Emotions.GetValueOrDefault($"{emotion}")));

    /// <summary>Plays an animation once, with a thing in the figure's hand.</summary>
    /// <param name="controller">The figure that moves.</param>
    /// <param name="move">The name of the animation.</param>
    /// <param name="thing">The address of the picture that the figure holds meanwhile; empty for none.</param>
    public void Do(DaskAnimationController controller, string move, string thing) => React(controller, figure =>
    {
        figure.Skeleton.Carried = thing;
        return figure.Animate(move);
    });

    /// <summary>Ends the hero's animation. He stands and waits again.</summary>
    public void Stop(DaskAnimationController controller)
    {
        controller.Animation.Reset();
        PlayIdle(controller.Animation);
    }

    /// <summary>
    /// Sets the figure's clothes, face and hair. Outfits with a hat have silver hair of their own, because the hat covers the usual hair.
    /// </summary>
    private void Dress(DaskAnimation figure, string clothesKey, Emotion mood)
    {
        if (figure.Skeleton.Source != Person)
            figure.Skeleton.Source = Person;
        var outfit = HeroLooks.Loaded.OutfitOf(clothesKey);
        var hair = Age < PlayerUtils.SilverAge ? "" : figure.HaveSkin($"silver-{outfit}") ? $" silver-{outfit}" : " silver";
        var hat = WearsSillyHat ? $" {SillyHat}" : "";
        var head = HeroLooks.Loaded.Faces.GetValueOrDefault(mood) + hair + hat;
        (figure.Age, figure.Mood) = (Age, mood);

        // If the looks stay the same, the animation that is playing goes on.
        if (figure.IsReacting && figure.Skeleton.Outfit == $"{outfit} {head}")
            return;
        figure.SetSkin(outfit, head);
        PlayIdle(figure);
    }

    private void PlayIdle(DaskAnimation figure)
    {
        Action idle = figure.Mood switch
        {
            Emotion.Happy => IsSingle ? figure.AnimateSingleJoyIdle : figure.AnimateJoyIdle,
            Emotion.Sad => IsSingle ? figure.AnimateSingleSadnessIdle : figure.AnimateSadnessIdle,
            _ => IsSingle ? figure.AnimateSingleNeutralIdle : figure.AnimateNeutralIdle,
        };
        idle();
    }

    private Task React(DaskAnimationController controller, Func<DaskAnimation, Task> reaction)
    {
        if (controller.Animation.Mood is null)
            Update(controller);
        ReactThenIdle(controller.Animation, reaction).Forget("the hero's reaction");
        return Task.CompletedTask;
    }

    private async Task ReactThenIdle(DaskAnimation figure, Func<DaskAnimation, Task> reaction)
    {
        await reaction(figure);
        if (figure.Exists() && !figure.IsReacting)
            PlayIdle(figure);
    }
}
