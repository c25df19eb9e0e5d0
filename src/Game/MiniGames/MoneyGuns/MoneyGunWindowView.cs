using System.Collections;
using System.Numerics;

namespace Tovlin.MiniGames.MoneyGuns;

/// <summary>The window of the money gun. Each press sends a banknote flying; a pause ends the row of consecutive shots.</summary>
public sealed class MoneyGunWindowView : BaseScreenWindowView, IPointerDown, IPointerUp
{
    // The seconds between the first two automatic shots, the factor that shortens them with each shot, and their minimum.
    private const float AUTOTAP_INTERVAL = 0.33f;
    private const float AUTOTAP_INTERVAL_SLOWRATIO = 0.9f;
    private const float AUTOTAP_MIN_INTERVAL = 0.08f;

    public UIButton Close = null!;
    public UIButton Apply = null!;
    public TapFingerView TapFingerView = null!;
    public Label MoneyText = null!;
    public Label MultiplierText = null!;

    /// <summary>The gun, which is enlarged while the player shoots without a pause.</summary>
    public Placement ScaleContent = null!;

    /// <summary>Content that moves down out of the window while the player shoots without a pause.</summary>
    public Placement HideContent = null!;
    public SceneObject Money = null!;
    public Placement FlyParent = null!;
    public Label Multiplier = null!;
    public Placement MultiplierParent = null!;

    /// <summary>Effects that start one after another as the number of consecutive shots grows.</summary>
    public ParticleBurst[] MoneyParticles = null!;
    public ProgressBarWithSliderContentView ProgressBar = null!;
    public bool CanTap;

    /// <summary>How long a banknote flies, in seconds.</summary>
    public float Duration = 0.6f;

    /// <summary>The height that a banknote flies to.</summary>
    public float YPosition = 1400;
    public Action? ClickHandler;
    public Action? ResetTapCount;

    /// <summary>The time that is left until a pause ends the row of shots. It falls at about half the speed of real time.</summary>
    public float PowerDt;
    public float PowerInterval = 3;

    /// <summary>The least number of seconds between two shots.</summary>
    public float MinTouchDelta = 0.03f;
    public float MinAutoTouchDelta = 0.15f;
    public float TargetScale = 1.2f;
    public float TargetPosition = 1.2f;
    public float OriginalPosition;
    public float HideOriginalPosition;

    private float _touchDelta;
    private float _autotapInterval;

    /// <summary>Seconds until the next automatic shot.</summary>
    private float _autotapTimeout;
    private Tween? _scaleTween;
    private Tween? _lowEnergyTween;

    /// <summary>The banknote that the player is pressing on.</summary>
    private SceneObject? _currentSheet;

    public override ViewType Type => TovlinViewType.MoneyGunWindowView;

    public ComponentPool<SceneObject> MoneyPool =>
        field ??= new(() => World.Views.Copy(Money, FlyParent.Object), (_, note) => PlaceNote(note), note => note.SetActive(false));

    public ComponentPool<Label> MultiplierPool => field ??=
        new(() => World.Views.Copy(Multiplier, MultiplierParent.Object), (_, sum) => PlaceSum(sum), sum => sum.Object.SetActive(false));

    public void OnPointerDown(PointerEvent e) => Press();

    public void OnPointerUp(PointerEvent e) => Release();

    /// <summary>Shoots by itself, faster and faster, until the gun is empty. Unused.</summary>
    public IEnumerator AutoTap()
    {
        _autotapTimeout = _autotapInterval = AUTOTAP_INTERVAL;
        while (CanTap)
        {
            yield return null;
            _autotapTimeout -= (float)Time.Delta;
            if (_autotapTimeout > 0)
                continue;
            Press();
            Release();
            _autotapInterval = Math.Max(_autotapInterval * AUTOTAP_INTERVAL_SLOWRATIO, AUTOTAP_MIN_INTERVAL);
            _autotapTimeout += _autotapInterval;
        }
    }

    /// <summary>Lets the banknote fly that the player has pressed on.</summary>
    public void AnimationSheet()
    {
        if (_currentSheet is not { } note)
            return;
        _currentSheet = null;
        var x = Chance.Shared.Next(-100, 100);
        note.Placement.MoveLocalTo(new(x, YPosition, 0), Duration).OnComplete(() => MoneyPool.Release(note));
        note.Placement.TurnTo(Chance.Shared.Next(5) * (x > 0 ? -1 : 1), 1);
    }

    /// <summary>Shows a sum at a random place, from where it sinks and disappears. Unused.</summary>
    public void CreateMultiplierText(double income)
    {
        var sum = MultiplierPool.Get();
        sum.Text = $"<sprite name=Money>{income.ToReadableString()}";
        new Sequence()
            .Append(sum.Placement.ScaleTo(1, 0.3f, Ease.InBack))
            .Join(sum.Placement.MoveLocalY(sum.Placement.LocalPosition.Y - 300, 2.5f))
            .Append(sum.Placement.ScaleTo(0, 0.3f, Ease.OutBack))
            .Call(() => MultiplierPool.Release(sum))
            .BoundTo(this);
    }

    protected override void OnWake()
    {
        base.OnWake();
        (OriginalPosition, HideOriginalPosition) = (ScaleContent.AnchoredPosition.Y, HideContent.AnchoredPosition.Y);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        PowerDt -= (float)(World.Clock.FixedDelta * World.CalmFrameRate * Time.Delta);
        _touchDelta -= (float)Time.Delta;
        if (PowerDt is <= 0 and > -1)
            ResetTapCount?.Invoke();
    }

    private void Press()
    {
        if (!CanTap)
        {
            _lowEnergyTween?.Kill();
            var bar = ProgressBar.Placement;
            _lowEnergyTween = bar.ScaleTo(1.1f, 0.15f).ThereAndBack().OnKill(() => bar.LocalScale = Vector3.One);
            return;
        }

        if (_touchDelta > 0 || _currentSheet is not null)
            return;
        _currentSheet = MoneyPool.Get();
        _scaleTween = _currentSheet.Placement.ScaleTo(0.9f, 0.1f, Ease.InBack);
        _touchDelta = MinTouchDelta;
    }

    private void Release()
    {
        if (!CanTap || _currentSheet is null)
            return;
        _scaleTween?.Kill();
        ClickHandler?.Invoke();
        AnimationSheet();
        PowerDt = PowerInterval;
    }

    private void PlaceNote(SceneObject note)
    {
        note.Placement.StopAnimations();
        (note.Placement.LocalScale, note.Placement.LocalRotation) = (Vector3.One, Vector3.Zero);
        note.Placement.Position = Money.Placement.Position;
        note.MoveFirst();
        note.SetActive(true);
    }

    private void PlaceSum(Label sum)
    {
        var half = World.CanvasSize / 2;
        sum.Placement.LocalScale = Vector3.Zero;
        sum.Placement.LocalPosition = new(Chance.Shared.Between(-half.X, half.X), Chance.Shared.Between(-400, half.Y), 0);
        sum.Object.MoveLast();
        sum.Object.SetActive(true);
    }

    public sealed class Data : ViewData;
}
