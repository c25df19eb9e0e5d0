namespace Tovlin.Relations.Animations;

/// <summary>Dresses the hero wherever he is shown, and lets him react. All of these end at once; the figure goes on by itself.</summary>
public sealed class DaskAnimationService(Context context, GameApi api) : IService
{
    private const float FoodSoundDelay = 0.5f;

    private const string SillyHat = "silly-hat";
    private const string LastWish = "story_wish_hat";

    private readonly DynamicData _dynamicData = context.DynamicData;
    private readonly GameApi _api = api;

    /// <summary>The name of his figure. Each life begins as somebody else, and he turns grey with his friends.</summary>
    public string Person => HeroLooks.Loaded.FigureOf(_dynamicData.PlayerInfo.Life, Age);

    /// <summary>How much higher than his head he reaches today.</summary>
    public float HeightOfHat =>
        HeroLooks.Loaded.TallHats.GetValueOrDefault(WearsSillyHat ? SillyHat : HeroLooks.Loaded.OutfitOf(ClothesKey));

    private string ClothesKey => _dynamicData.Environment[PropertyType.Clothes].Current.Key;

    private int Age => _dynamicData.PlayerInfo.Age;

    private Emotion Mood => _dynamicData.PlayerInfo.CurrentEmotion.Value;

    /// <summary>It was his last wish. Who gets more years after all puts it away until it is time again.</summary>
    private bool WearsSillyHat => _api.Services.Trigger.IsActivatedRAW(LastWish) && _api.Services.PlayerInfo.IsEndNear;

    private bool IsSingle => !_dynamicData.Environment[PropertyType.Relations].Current.ID.IsValid();

    /// <summary>He looks as he is: his age, his clothes, his mood.</summary>
    public void Update(DaskAnimationController controller) => PlayForShop(controller, ClothesKey);

    public void SetSkin(DaskAnimationController controller, int age, string clothesKey)
    {
        controller.UpdateAge(age);
        Dress(controller.Animation, clothesKey, Mood);
    }

    public void SetEmotion(DaskAnimationController controller, Emotion emotion) => Dress(controller.Animation, ClothesKey, emotion);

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

    /// <summary>He is glad again and again for as long as he is seen. Who is sad only manages a shy smile.</summary>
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

    /// <summary>He shows, without a sound, that he has something new of this kind.</summary>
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

    /// <summary>The same for what he has now, since nobody steers his shoes. Other things are enjoyed like all of their kind.</summary>
    public void EnjoyCurrent(PropertyType type, DaskAnimationController controller)
    {
        var key = type.IsEnvironment() ? _dynamicData.Environment[type].Current.Key : "";
        if (controller.Animation.Moves.Things.GetValueOrDefault(key) is { } own)
            React(controller, figure => figure.Animate(own));
        else
            Enjoy(type, controller);
    }

    /// <summary>He shows an emotion once.</summary>
    public void Feel(DaskAnimationController controller, CharacterEmotionType emotion) =>
        React(controller, figure => figure.Animate(figure.Moves.Emotions.GetValueOrDefault($"{emotion}")));

    /// <param name="controller">Where he stands.</param>
    /// <param name="move">Done once.</param>
    /// <param name="thing">The address of the picture that he holds meanwhile.</param>
    public void Do(DaskAnimationController controller, string move, string thing) => React(controller, figure =>
    {
        figure.Skeleton.Carried = thing;
        return figure.Animate(move);
    });

    /// <summary>Whatever he does, he stops and stands at his place.</summary>
    public void Stop(DaskAnimationController controller)
    {
        controller.Animation.Reset();
        Rest(controller.Animation);
    }

    /// <summary>Hats bring their own hair, so each has some for later years.</summary>
    private void Dress(DaskAnimation figure, string clothesKey, Emotion mood)
    {
        if (figure.Skeleton.Source != Person)
            figure.Skeleton.Source = Person;
        var outfit = HeroLooks.Loaded.OutfitOf(clothesKey);
        var hair = Age < PlayerUtils.SilverAge ? "" : figure.HaveSkin($"silver-{outfit}") ? $" silver-{outfit}" : " silver";
        var hat = WearsSillyHat ? $" {SillyHat}" : "";
        var head = HeroLooks.Loaded.Faces.GetValueOrDefault(mood) + hair + hat;
        (figure.Age, figure.Mood) = (Age, mood);

        // A refresh that changes nothing lets him finish what he does.
        if (figure.IsReacting && figure.Skeleton.Outfit == $"{outfit} {head}")
            return;
        figure.SetSkin(outfit, head);
        Rest(figure);
    }

    private void Rest(DaskAnimation figure)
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
        ReactAndRest(controller.Animation, reaction).Forget("the hero's reaction");
        return Task.CompletedTask;
    }

    private async Task ReactAndRest(DaskAnimation figure, Func<DaskAnimation, Task> reaction)
    {
        await reaction(figure);
        if (figure.Exists() && !figure.IsReacting)
            Rest(figure);
    }
}
