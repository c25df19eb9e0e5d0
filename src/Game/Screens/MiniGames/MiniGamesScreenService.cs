/*
 * Opens the three games from one page and keeps the marks on that page up to date. DoFill draws
 * the marks and binds the buttons; a tap then runs the Show method of its game, which starts the
 * game and calls ReDraw. ReDraw works on the view that the base class holds, so it can run after a
 * game has ended.
 */
namespace Tovlin.Screens.MiniGames;

/// <summary>The page with the mini-games. It stays open below the game that is played.</summary>
public sealed class MiniGamesScreenService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<MiniGamesWindowView>(context, api, ui)
{
    public override ViewType ViewType => TovlinViewType.MiniGamesWindowView;

    public MiniGamesWindowView View => _view;

    public void Show() => ShowImpl();

    public void ShowSlots()
    {
        // The task is not awaited, so the redraw may run while the slot machine is still open. The
        // other two games are awaited first.
        _context.Services.SlotsScreen.Show().Forget("playing the slot machine");
        ReDraw();
    }

    public async Task ShowMoneyGun()
    {
        await _context.Services.MoneyGunScreen.ShowAsync();
        ReDraw();
    }

    public async Task ShowDigGame()
    {
        await _api.DigGame.Show();
        ReDraw();
    }

    protected override Task DoFill(MiniGamesWindowView view)
    {
        ReDraw();
        BindButtons();
        return Task.CompletedTask;
    }

    private void ReDraw()
    {
        // A game may have closed this page.
        if (!_view.Exists())
            return;
        // The padlocks are hidden on each redraw without testing a condition.
        foreach (var padlock in new[] { _view.SlotsLock, _view.MoneyGunLock, _view.DigGameLock })
            padlock.Object.SetActive(false);
        Check(_view.MoneyGunAlert, typeof(MoneyGunAlert));
        Check(_view.DigAlert, typeof(DigGameAlert));
        Check(_view.SlotsAlert, typeof(SlotsAlert));
        _view.DigCheck.SetActive(_dynamic.DigMiniGame.IsFinished);
    }

    private void Check(AlertView badge, Type alert)
    {
        badge.Construct(_api, _context);
        badge.Check(alert);
    }

    private void BindButtons()
    {
        _view.Slots.ReBind(ShowSlots);
        _view.MoneyGun.ReBind(() => ShowMoneyGun().Forget("playing with the money gun"));
        _view.DigGame.ReBind(() => ShowDigGame().Forget("digging"));
    }
}
