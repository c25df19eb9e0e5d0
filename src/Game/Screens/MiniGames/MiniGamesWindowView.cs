/*
 * Holds the controls that the mini-games page fills and binds: a button, a padlock and a mark for
 * each game. The fields start as null, so they must be set before the page is filled.
 */
namespace Tovlin.Screens.MiniGames;

/// <summary>The page with the three mini-games.</summary>
public sealed class MiniGamesWindowView : BaseScreenWindowView
{
    public UIButton Close = null!;
    public UIButton Slots = null!;
    public UIButton MoneyGun = null!;
    public UIButton DigGame = null!;
    public Placement SlotsLock = null!;
    public Placement MoneyGunLock = null!;
    public Placement DigGameLock = null!;
    public AlertView MoneyGunAlert = null!;
    public AlertView SlotsAlert = null!;
    public AlertView DigAlert = null!;
    public SceneObject DigCheck = null!;

    public override ViewType Type => TovlinViewType.MiniGamesWindowView;
}
