using System.Numerics;

namespace Tovlin.Features.BattlePasses;

/// <summary>A row of the battle pass: the stars that it needs, between its free and its premium reward.</summary>
public sealed class BattlePassItemView : Component
{
    public SceneObject FreeCheck = null!;
    public SceneObject FreeLock = null!;
    public Group FreeCanvasGroup = null!;
    public Image FreeRewardIcon = null!;
    public Label FreeRewardName = null!;
    public Label FreeRewardCount = null!;
    public UIButton FreeButton = null!;
    public UIButton FreeSmallButton = null!;
    public UIButton FreeInfoButton = null!;
    public BattlePassBalloonView FreeInfoBalloon = null!;

    public Label Stars = null!;
    public SceneObject UnlockedBg = null!;
    public SceneObject Progress = null!;
    public UIButton StarsButton = null!;

    public SceneObject PremCheck = null!;
    public Image PremLock = null!;
    public SceneObject PremGreenBg = null!;
    public Group PremCanvasGroup = null!;
    public Image PremRewardIcon = null!;
    public Label PremRewardName = null!;
    public Label PremRewardCount = null!;
    public UIButton PremButton = null!;
    public UIButton PremSmallButton = null!;
    public UIButton PremInfoButton = null!;
    public BattlePassBalloonView PremInfoBalloon = null!;

    /// <summary>Shows or hides the lock of the premium reward, and undoes what <see cref="BreakPremLock"/> did to it.</summary>
    public void ShowPremLock(bool isShown)
    {
        PremLock.Object.StopAnimations();
        (PremLock.Placement.LocalScale, PremLock.Alpha) = (Vector3.One, 1);
        PremLock.Object.SetActive(isShown);
    }

    public void BreakPremLock()
    {
        PremLock.Placement.ScaleTo(2, 0.5f);
        PremLock.FadeTo(0, 0.15f).After(0.4).OnComplete(() =>
        {
            PremCanvasGroup.Alpha = 1;
            PremLock.Object.SetActive(false);
        });
    }
}

/// <summary>A speech bubble that describes a reward.</summary>
public sealed class BattlePassBalloonView : Component
{
    public Label Text = null!;

    public void Show(string text)
    {
        Text.Text = text;
        Object.SetActive(true);
    }
}
