using System.Numerics;

namespace Tovlin.MiniGames.SubGames;

/// <summary>The window of the fight, with both fighters and a cloud of dust between them.</summary>
public sealed class SubGameFightWindowView : SubGameView
{
    public Label Time = null!;
    public Slider HpSlider = null!;
    public Slider TimeSlider = null!;
    public Label TapToFight = null!;
    public DaskAnimationController DaskAnimation = null!;

    /// <summary>The picture of an opponent for whom <see cref="EnemyFigure"/> has no outfit.</summary>
    public Image EnemyImage = null!;
    public Figure EnemyFigure = null!;
    public Placement Dask = null!;
    public Placement Enemy = null!;

    /// <summary>Darkens the scene. It is transparent unless an animation fades it in.</summary>
    public Group Fader = null!;

    /// <summary>The word that announces the start of the fight.</summary>
    public Placement Fight = null!;
    public Image Cloud = null!;
    public Placement CloudParent = null!;

    /// <summary>Always hidden: a fight can't be left.</summary>
    public UIButton CloseButton = null!;
    public Action? OnTap;

    /// <summary>Animates the entrance of the fighters and the exit of the loser.</summary>
    public ClipPlayer Animator = null!;

    /// <summary>The effect of a hit, shown where the player taps.</summary>
    public ClipPlayer PoofPrefab = null!;
    public SceneObject FailFx = null!;
    public SceneObject WinFx = null!;
    public Group SlidersCanvasGroup = null!;
    public Group RevengeCanvasGroup = null!;
    public UIButton YesRevenge = null!;
    public UIButton NoRevenge = null!;
    public Color SuccessColor = Color.White;
    public Color FailColor = Color.White;

    // How far a punch tilts its target, how many seconds that takes, and the range of heights that the target is scaled to.
    public float YRotation = 9;
    public float YRotationTime = 0.1f;
    public Vector2 YScale = new(0.9f, 1.08f);

    public override ViewType Type => TovlinViewType.SubGameFightWindowView;

    public sealed class Data(string? daskEmotion, string enemyImage) : ViewData
    {
        public string? DaskEmotion { get; } = daskEmotion;

        public string EnemyImage { get; } = enemyImage;
    }
}
