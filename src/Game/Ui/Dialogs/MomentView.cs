namespace Tovlin.Ui.Dialogs;

/// <summary>A scene of his life with the hero as he is, and with who shares it.</summary>
public class MomentView : Behaviour
{
    /// <summary>Some are about somebody else.</summary>
    public DaskAnimationController? Hero;
    public RelationAnimationController? Partner;

    /// <summary>Who has known him for long, whether she is his partner or not.</summary>
    public Figure? Friend;

    /// <summary>What he shows all the while, and what she does; without it they just stand there.</summary>
    public string Feeling = "";
    public string PartnerMove = "";

    /// <summary>What he shows instead while she is there.</summary>
    public string SharedFeeling = "";

    /// <summary>What he has not had before.</summary>
    public string Wears = "";

    /// <summary>What is heard once, in the place of the game's music.</summary>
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
