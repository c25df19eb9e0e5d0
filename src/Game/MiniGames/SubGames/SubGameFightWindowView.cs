using System.Numerics;

namespace Tovlin.MiniGames.SubGames;

/// <summary>Two in a yard, and a cloud of dust between them.</summary>
public sealed class SubGameFightWindowView : SubGameView
{
    public Label Time = null!;
    public Slider HpSlider = null!;
    public Slider TimeSlider = null!;
    public Label TapToFight = null!;
    public DaskAnimationController DaskAnimation = null!;

    /// <summary>Stands in for an opponent whom <see cref="EnemyFigure"/> has no outfit for.</summary>
    public Image EnemyImage = null!;
    public Figure EnemyFigure = null!;
    public Placement Dask = null!;
    public Placement Enemy = null!;

    /// <summary>Darkens the yard. Clear unless a clip fades it in.</summary>
    public Group Fader = null!;

    /// <summary>The word that starts the fight.</summary>
    public Placement Fight = null!;
    public Image Cloud = null!;
    public Placement CloudParent = null!;

    /// <summary>Hidden: nobody walks away from a fight.</summary>
    public UIButton CloseButton = null!;
    public Action? OnTap;

    /// <summary>Brings the two in, and sends the loser out.</summary>
    public ClipPlayer Animator = null!;

    /// <summary>What a hit looks like under the finger.</summary>
    public ClipPlayer PoofPrefab = null!;
    public SceneObject FailFx = null!;
    public SceneObject WinFx = null!;
    public Group SlidersCanvasGroup = null!;
    public Group RevengeCanvasGroup = null!;
    public UIButton YesRevenge = null!;
    public UIButton NoRevenge = null!;
    public Color SuccessColor = Color.White;
    public Color FailColor = Color.White;

    // How far a punch tilts somebody, in how many seconds, and between which heights it squashes him.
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
