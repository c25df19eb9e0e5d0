namespace Tovlin.Screens.Main;

/// <summary>The stage of the main screen: the home, and who and what is in it.</summary>
public sealed class MainSceneContent : Behaviour
{
    private const int Minute = 60;

    /// <summary>The hero in his clothes.</summary>
    public DaskAnimationController Clothes = null!;
    public ParticleBurst Wardrobe = null!;
    public RelationAnimationController Relations = null!;
    public Image Transport = null!;

    /// <summary>Homes come below it.</summary>
    public Placement Home = null!;

    /// <summary>Seen until a home has come.</summary>
    public Image HomeEmpty = null!;

    /// <summary>What somebody has left in the room until he comes back for it.</summary>
    public Image Pledge = null!;

    /// <summary>Something of his job.</summary>
    public Keepsake Keepsake = null!;

    /// <summary>Lies over the home when it is dark where the player sits.</summary>
    public Image Light = null!;

    private Tween? _nextLook;

    /// <summary>The partner is a figure, so what is seen and what moves are one.</summary>
    public RelationAnimationController RelationsAnimation => Relations;

    protected override void OnEnabled() => FollowTheClock();

    protected override void OnDisabled() => _nextLook?.Kill();

    private void FollowTheClock()
    {
        Light.Object.SetActive(Time.LocalNow.Hour is >= 18 or < 6);
        _nextLook = Tween.Later(Minute, FollowTheClock);
    }
}
