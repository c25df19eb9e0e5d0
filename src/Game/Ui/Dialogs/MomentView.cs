namespace Tovlin.Ui.Dialogs;

/// <summary>A scene of his life with the hero as he is, and with who shares it.</summary>
public class MomentView : Behaviour
{
    public DaskAnimationController Hero = null!;
    public RelationAnimationController? Partner;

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
        api.Services.DaskAnimationService.SetEmotion(Hero, mood);
        if (Wears.IsValid())
            Hero.Animation.Skeleton.SetSkin($"{Hero.Animation.Skeleton.Outfit} {Wears}");
        if (Feeling.IsValid())
            Hero.Animation.AnimateEmotion(Feeling);
        if (Sound.IsValid())
        {
            _silenced = api;
            api.FadeMusic(0);
            api.PlaySound(Sound);
        }

        var isAlone = api.Services.Partner.State == PartnerState.Gone
            || !api.Services.TypedPrototypeProvider.GetCurrentPrototype(PropertyType.Relations)!.ID.IsValid();
        Partner?.Object.SetActive(!isAlone);
        if (isAlone || Partner is null)
            return;
        await api.Services.RelationAnimation.UpdateOnMainScreen(Partner);
        if (!Partner.Exists())
            return;
        if (PartnerMove.IsValid())
            Partner.Skeleton.Play(PartnerMove, loop: true);
        if (SharedFeeling.IsValid())
            Hero.Animation.AnimateEmotion(SharedFeeling);
    }

    protected override void OnDisabled()
    {
        _silenced?.UnFadeMusic();
        _silenced = null;
    }
}
