namespace Tovlin.Ui.Dialogs;

/// <summary>A scene with the hero as he looks at present, and with his partner.</summary>
public class MomentView : Behaviour
{
    /// <summary>Null in scenes without the hero.</summary>
    public DaskAnimationController? Hero;
    public RelationAnimationController? Partner;

    /// <summary>An old friend in her present clothes, whether or not she is the hero's partner.</summary>
    public Figure? Friend;

    /// <summary>
    /// The hero's animation. If it is empty, he just stands there. <see cref="PartnerMove"/> is the same for the partner.
    /// </summary>
    public string Feeling = "";
    public string PartnerMove = "";

    /// <summary>The hero's animation if his partner is in the scene.</summary>
    public string SharedFeeling = "";

    /// <summary>An extra piece of clothing that the hero wears only in this scene.</summary>
    public string Wears = "";

    /// <summary>A sound that plays once, instead of the music.</summary>
    public string Sound = "";

    private GameApi? _silenced;

    public virtual async Task Fill(GameApi api, Emotion mood)
    {
        api.Services.RelationAnimation.DressFriends(Object);
        if (Hero is not null)
            ShowHero(api, Hero, mood);
        if (Friend is not null)
            api.Services.RelationAnimation.Dress(Friend, Friend.Outfit);
        if (Sound.IsValid())
        {
            _silenced = api;
            api.FadeMusic(0);
            api.PlaySound(Sound);
        }

        var isAlone = !api.Services.TypedPrototypeProvider.GetCurrentPrototype(PropertyType.Relations)!.ID.IsValid();
        Partner?.Object.SetActive(!isAlone);
        if (isAlone || Partner is null)
            return;
        await api.Services.RelationAnimation.UpdateOnMainScreen(Partner);
        if (!Partner.Exists())
            return;
        if (PartnerMove.IsValid())
            Partner.Skeleton.Play(PartnerMove, loop: true);
        if (SharedFeeling.IsValid())
            Hero?.Animation.AnimateEmotion(SharedFeeling);
    }

    private void ShowHero(GameApi api, DaskAnimationController hero, Emotion mood)
    {
        api.Services.DaskAnimationService.SetEmotion(hero, mood);
        if (Wears.IsValid())
            hero.Animation.Skeleton.SetSkin($"{hero.Animation.Skeleton.Outfit} {Wears}");
        if (Feeling.IsValid())
            hero.Animation.AnimateEmotion(Feeling);
    }

    protected override void OnDisabled()
    {
        _silenced?.UnFadeMusic();
        _silenced = null;
    }
}
