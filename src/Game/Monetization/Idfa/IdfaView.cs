namespace Tovlin.Monetization.Idfa;

/// <summary>An explanation that is shown before the system asks about tracking.</summary>
public sealed class IdfaView : IdfaScreen
{
    public Label Title = null!;
    public Label Info = null!;
    public Image InfoIcon = null!;
    public UIButton Ok = null!;
    public List<Placement> LayoutRoots = null!;
    public Sprite[] Icons = [];
}

/// <summary>The background while the system asks about tracking.</summary>
public sealed class IdfaBgView : IdfaScreen
{
    public Label TopText1 = null!;
    public Label TopText2 = null!;
    public Label BottomText = null!;
}

/// <summary>The base of these screens. They are shown before the window manager has started, so they show and hide themselves.</summary>
[FindsAnywhere]
public abstract class IdfaScreen : Behaviour
{
    public Group CanvasGroup = null!;

    /// <summary>Active while the screen is shown.</summary>
    public SceneObject Canvas = null!;

    public void MakeUnseen()
    {
        CanvasGroup.Alpha = 0;
        Canvas.SetActive(false);
    }

    public Task AnimateShow() => CanvasGroup.FadeTo(1, 0.3f).Ended;

    public async Task AnimateHide()
    {
        await CanvasGroup.FadeTo(0, 0.2f).Ended;
        Canvas.SetActive(false);
    }
}
