/*
 * Gives access in one place to the objects of the main screen that are hidden, locked or moved
 * while a new player learns the game. Some are fields of this component; the others are properties
 * that reach through View into the main screen and its child views. Nothing here decides when
 * something unlocks. MainScreenView reads most of the locks, and an active one keeps its door
 * closed.
 */
namespace Tovlin.Screens.Main;

/// <summary>The parts of the main screen that are hidden or locked for a new player. They become available one by one.</summary>
[FindsAnywhere]
public sealed class MainWindowFtueView : Component
{
    public SceneObject MoneyPlusBtn = null!;
    public Group TopBarBg = null!;
    public Label IncomeText = null!;
    public SceneObject CharacterInfoContent = null!;
    public Group ArtShadow = null!;

    /// <summary>The columns of buttons at both sides.</summary>
    public SceneObject[] SideDoors = null!;

    public Placement MoneyOriginalPosition = null!;
    public Placement MoneyCharacterPosition = null!;
    public Placement IncomeOriginalPosition = null!;
    public Placement JoyTarget = null!;
    public Placement HealthTarget = null!;
    public Placement CalendarTarget = null!;
    public Placement TicketsTarget = null!;

    /// <summary>
    /// The panel at the bottom, with the goal, the markets (small) and the job (big), and the positions between which it moves.
    /// </summary>
    public Group PropertiesContent = null!;
    public SceneObject BigButtons = null!;
    public SceneObject SmallButtons = null!;
    public Placement GoalBottomPanelTarget = null!;
    public Placement SmallButtonsBottomPanelTarget = null!;
    public Placement AllBottomPanelTarget = null!;
    public Placement HideBottomPanelTarget = null!;

    /// <summary>
    /// These are overlays on top of the doors: active means locked. MainScreenView points its hint
    /// at the parent of an overlay, so moving one in the hierarchy also moves the hint.
    /// </summary>
    public SceneObject RelationsLock = null!;
    public SceneObject FoodLock = null!;
    public SceneObject ClothesLock = null!;
    public SceneObject HomeLock = null!;
    public SceneObject EducationLock = null!;
    public SceneObject TransportLock = null!;
    public SceneObject MiniGamesLock = null!;
    public SceneObject WorkLock = null!;
    /// <summary>
    /// The door to the businesses doesn't ask this overlay. MenuNavigationView decides by the
    /// trigger BusinessUnlocked, so changing only the overlay doesn't open the door.
    /// </summary>
    public SceneObject BusinessLock = null!;
    public SceneObject AdLock = null!;

    /// <summary>
    /// This is the shop button in the top bar. The separate shop button of the main screen is
    /// IapShop.
    /// </summary>
    public SceneObject Money => View.TopBar.ShopButton.Object;

    public SceneObject Tickets => View.TopBar.TicketButton.Object;

    public SceneObject Income => View.TopBar.IncomeButton.Object;

    public SceneObject Health => View.TopBar.Health.Object;

    public SceneObject Joy => View.TopBar.Joy.Object;

    public SceneObject Calendar => View.TopBar.Calendar.Object;

    public SceneObject TimeControls => View.TopBar.TimeManagement.Object;

    public SceneObject MiniGoal => View.GoalContent.Object;

    public SceneObject IapShop => View.ShopButton.Object;

    /// <summary>
    /// Stands for the button AchievementNew; the button Achievement has a handler of its own and
    /// isn't reached from here.
    /// </summary>
    public SceneObject Achievments => View.AchievementNew.Object;

    public SceneObject MiniGameButton => View.MiniGameContent.Object;

    public SceneObject Garage => View.GarageButton.Object;

    public SceneObject Bank => View.BankButtonView.Object;

    public SceneObject CardCollection => View.CollectionButton.Object;

    public SceneObject DailyTasks => View.DailyTasksButton.Object;

    public SceneObject AdCascade => View.AdCascadeButton.Object;

    public SceneObject DigEvent => View.DigEventButton.Object;

    public SceneObject GymButton => View.GymButton.Object;

    /// <summary>
    /// Looked up at the first access and then kept. A lookup that finds nothing isn't kept, so the
    /// next access tries again, but the property that asked fails on the null.
    /// </summary>
    private MainScreenView View => field ??= Get<MainScreenView>()!;
}
