using System.Numerics;

namespace Tovlin.Tutorials.Windows;

/// <summary>The effects of the first scenes. All methods except <see cref="Show"/> require the window to be open.</summary>
public sealed class FtueWindowService : BaseScreenService2<FtueWindowView>
{
    private const float SlideWay = 400;

    private Tween? _tween;

    /// <summary>The last amount that was set. The shown number may still be counting towards it.</summary>
    private double _money;

    public FtueWindowService(Context context, GameApi api, UiService ui)
        : base(context, api, ui) => BgFadeInTime = 0;

    public override ViewType ViewType => TovlinViewType.FtueWindowView;

    /// <summary>Ends when the window is open.</summary>
    /// <param name="money">Not used: the money stays hidden until <see cref="ShowMoney"/>, which sets the amount.</param>
    public Task Show(double money)
    {
        _ = money;
        return ShowAsyncInner();
    }

    public Task ShowMoney(float money)
    {
        SetMoney(money);
        var bar = _view.MoneyBar;
        var home = bar.AnchoredPosition;
        bar.AnchoredPosition = home - new Vector2(SlideWay, 0);
        bar.Object.SetActive(true);
        return bar.MoveTo(home, 0.3f, Ease.OutBack).Ended;
    }

    public void SetMoney(double money)
    {
        WriteMoney(_money = money);
        SetMoneyColor(isGreen: money >= 0);
    }

    public void SetMoneyGreen() => (_view.MoneyBarBg.Look, _view.MoneyText.Color) = (_view.BgGreen, _view.Green);

    public void SetMoneyRed() => (_view.MoneyBarBg.Look, _view.MoneyText.Color) = (_view.BgRed, _view.Red);

    public Task HighlightMoney()
    {
        _view.MoneyBar.LocalScale = Vector3.One;
        return _view.MoneyBar.ScaleTo(1.4f, 0.25f).ThereAndBack(6).Ended;
    }

    /// <summary>Counts to a new amount. Ends when it is reached, or when another count starts.</summary>
    public Task DoMoney(double money, bool withScale)
    {
        var from = _money;
        _money = money;
        if (withScale)
            new Sequence().Append(_view.MoneyBar.ScaleTo(1.25f, 0.3f)).Wait(0.6).Append(_view.MoneyBar.ScaleTo(1, 0.2f));
        _tween?.Kill();
        _tween = Tween.Value(from, money, 0.6f, WriteMoney).After(0.3).BoundTo(_view).OnComplete(() => SetMoneyColor(isGreen: money > 0));
        return _tween.Ended;
    }

    public Task MoveMoneyTo(Placement target) => _view.MoneyBar.MoveWorldTo(target.Position, 0.4f, Ease.InOutFlash).Ended;

    /// <summary>Hides the money at once, because the real counter is visible at the same place by then.</summary>
    public Task DoMoneyFadeOut()
    {
        _view.MoneyBar.Object.SetActive(false);
        return Task.CompletedTask;
    }

    /// <summary>Shows the text that the hero has lost his car.</summary>
    public Task ShowRepossessed() => ShowBanner(_view.RepossedText);

    /// <summary>Shows the text that the hero has lost his home.</summary>
    public Task ShowRepossessed2() => ShowBanner(_view.RepossedText2);

    /// <summary>Fades out the text of <see cref="ShowRepossessed"/>.</summary>
    /// <param name="delay">Milliseconds until the text fades out.</param>
    public void HideRepossessed(int delay) => FadeBanner(_view.RepossedText, delay);

    /// <summary>Fades out the text of <see cref="ShowRepossessed2"/>.</summary>
    /// <param name="delay">Milliseconds until the text fades out.</param>
    public void HideRepossessed2(int delay) => FadeBanner(_view.RepossedText2, delay);

    public Task ShowFail()
    {
        _view.RedFrame.FadeTo(1, 0.3f);
        _view.FailText.ScaleTo(1, 0.6f, Ease.OutBack);
        return Flow.Delay(600);
    }

    public Task HideFail()
    {
        _view.RedFrame.FadeTo(0, 0.3f);
        _view.FailText.ScaleTo(0, 0.3f);
        return Flow.Delay(300);
    }

    /// <summary>Shows the title card. Ends before its animation does.</summary>
    public async Task ShowZeroToHero()
    {
        var (shade, card) = (_view.ZeroShadow, _view.ZeroToHero);
        shade.Alpha = card.Alpha = 0;
        shade.Activate();
        card.Activate();
        await shade.FadeTo(1, 0.4f).Ended;
        await Flow.Delay(400);
        _api.Audio.PlayLevelUp();
        card.Placement.LocalScale = Vector3.Zero;
        card.FadeTo(1, 0.3f);
        card.Placement.ScaleTo(1, 1.4f);
        await Flow.Delay(1000);
    }

    public Task HideZeroToHero()
    {
        _view.ZeroShadow.StopAnimations();
        _view.ZeroToHero.StopAnimations();
        _view.ZeroToHero.FadeTo(0, 0.3f);
        _view.ZeroShadow.FadeTo(0, 0.3f).After(0.2);
        return Flow.Delay(600);
    }

    public Task WaitForTap() => _view.WaitForTap(_view.TapArea);

    protected override Task DoFill(FtueWindowView view)
    {
        view.MoneyBar.Object.SetActive(false);
        view.RedFrame.Alpha = 0;
        view.FailText.LocalScale = Vector3.Zero;
        view.RepossedText.Deactivate();
        view.RepossedText2.Deactivate();
        return Task.CompletedTask;
    }

    protected override void DoRelease() => _view.Collector.Clear();

    private static void FadeBanner(Group banner, int delay)
    {
        banner.StopAnimations();
        banner.FadeTo(0, 0.15f).After(delay / 1000.0);
    }

    private Task ShowBanner(Group banner)
    {
        _api.Audio.PlayFightPunch();
        banner.Activate();
        (banner.Alpha, banner.Placement.LocalScale) = (0, new(1.4f));
        banner.FadeTo(1, 0.15f);
        banner.Placement.ScaleTo(1, 0.2f, Ease.OutQuad);
        return Flow.Delay(400);
    }

    private void WriteMoney(double money) => _view.MoneyText.Text = money.ToReadableString();

    private void SetMoneyColor(bool isGreen)
    {
        if (isGreen)
            SetMoneyGreen();
        else
            SetMoneyRed();
    }
}
