namespace Tovlin.Monetization.Idfa;

/// <summary>A note that comes before the system's question about tracking.</summary>
public sealed class IdfaView : IdfaScreen
{
    public Label Title = null!;
    public Label Info = null!;
    public Image InfoIcon = null!;
    public UIButton Ok = null!;
    public List<Placement> LayoutRoots = null!;
    public Sprite[] Icons = [];
}

/// <summary>What lies behind that question.</summary>
public sealed class IdfaBgView : IdfaScreen
{
    public Label TopText1 = null!;
    public Label TopText2 = null!;
    public Label BottomText = null!;
}

/// <summary>Comes before there are windows, so it shows and hides itself.</summary>
[FindsAnywhere]
public abstract class IdfaScreen : Behaviour
{
    public Group CanvasGroup = null!;

    /// <summary>Switched on while it is shown.</summary>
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
