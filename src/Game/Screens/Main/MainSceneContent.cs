namespace Tovlin.Screens.Main;

/// <summary>The room on the main screen: the home, and the people and things in it.</summary>
public sealed class MainSceneContent : Behaviour
{
    private const int Minute = 60;

    /// <summary>The hero's figure.</summary>
    public DaskAnimationController Clothes = null!;
    public ParticleBurst Wardrobe = null!;
    public RelationAnimationController Relations = null!;
    public Image Transport = null!;

    /// <summary>The parent of the home.</summary>
    public Placement Home = null!;

    /// <summary>A placeholder that is visible until a home is loaded.</summary>
    public Image HomeEmpty = null!;

    /// <summary>A thing that a guest has left in the room until he comes back for it.</summary>
    public Image Pledge = null!;

    /// <summary>A thing from the hero's job.</summary>
    public Keepsake Keepsake = null!;

    /// <summary>The evening light over the home. Visible when it is dark where the player is.</summary>
    public Image Light = null!;

    private Tween? _nextLook;

    /// <summary>The same as <see cref="Relations"/>: the figure is also what moves.</summary>
    public RelationAnimationController RelationsAnimation => Relations;

    protected override void OnEnabled() => FollowTheClock();

    protected override void OnDisabled() => _nextLook?.Kill();

    private void FollowTheClock()
    {
        Light.Object.SetActive(Time.LocalNow.Hour is >= 18 or < 6);
        _nextLook = Tween.Later(Minute, FollowTheClock);
    }
}
