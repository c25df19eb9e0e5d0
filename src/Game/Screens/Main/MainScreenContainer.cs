using System.Numerics;
using R3;

namespace Tovlin.Screens.Main;

/// <summary>
/// The parts of the main screen that other features use: the targets of flying rewards, buttons with marks, and the places of people.
/// </summary>
public static class MainScreenContainer
{
    /// <summary>Set each time before <see cref="Events.OnScreenReady"/> is sent.</summary>
    public sealed class Dynamic
    {
        public MainScreenView? View;
        public PersonaTargets? Persona;
        public TopBarView? TopBarView;
        public Placement? MoneyPosition;
        public Placement? TicketsPosition;
        public Placement? GooseParent;
        public SceneObject? BattlePass;
        public AlertView? BattlePassAlert;
        public AlertView? AchievementsAlert;
        public AlertView? DailyTasksAlert;
        public AlertView? CollectionsAlert;
        public AlertView? AdCascadeAlert;
        public MainWindowFtueView? FtueView;
        public UIButton? AdsOfferTemplate;

        // Worked out at each call, because the window can change its size.
        public Vector3 HealthPosition => View.OrNull()?.TopBar.Health.Icon.Placement.Position ?? default;
        public Vector3 JoyPosition => View.OrNull()?.TopBar.Joy.Icon.Placement.Position ?? default;
        public Vector3 MiniGamesPosition => View.OrNull()?.MiniGameContent.Button.Placement.Position ?? default;
        public Vector3 ActiveBoostsPosition => View.OrNull()?.TimedModifiersPanel.GridView.Placement.Position ?? default;
    }

    public sealed class Events
    {
        public Subject<Unit> OnScreenReady = new();
    }
}
