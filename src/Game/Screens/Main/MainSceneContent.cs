namespace Tovlin.Screens.Main;

/// <summary>The stage of the main screen: the home, and who and what is in it.</summary>
public sealed class MainSceneContent : Component
{
    /// <summary>The hero in his clothes.</summary>
    public DaskAnimationController Clothes = null!;
    public RelationAnimationController Relations = null!;
    public Image Transport = null!;

    /// <summary>Homes come below it.</summary>
    public Placement Home = null!;

    /// <summary>Seen until a home has come.</summary>
    public Image HomeEmpty = null!;
}
