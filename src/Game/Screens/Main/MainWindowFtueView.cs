namespace Tovlin.Screens.Main;

/// <summary>
/// The parts of the main screen that come one by one: hidden and locked for a new player, opened as the life goes on.
/// </summary>
[FindsAnywhere]
public sealed class MainWindowFtueView : Component
{
    public SceneObject Money = null!;
    public SceneObject MoneyPlusBtn = null!;
    public SceneObject Income = null!;
    public SceneObject Health = null!;
    public SceneObject Joy = null!;
    public SceneObject Calendar = null!;
    public SceneObject Tickets = null!;
    public SceneObject Achievments = null!;
    public SceneObject MiniGoal = null!;
    public SceneObject IapShop = null!;
    public SceneObject CharacterInfoContent = null!;
    public SceneObject TopBarBg = null!;
    public SceneObject MiniGameButton = null!;
    public SceneObject Garage = null!;
    public SceneObject Bank = null!;
    public SceneObject CardCollection = null!;
    public SceneObject DailyTasks = null!;
    public SceneObject AdCascade = null!;
    public SceneObject DigEvent = null!;
    public SceneObject GymButton = null!;

    public Placement MoneyOriginalPosition = null!;
    public Placement MoneyCharacterPosition = null!;
    public Placement IncomeOriginalPosition = null!;
    public Placement JoyTarget = null!;
    public Placement HealthTarget = null!;
    public Placement CalendarTarget = null!;
    public Placement TicketsTarget = null!;
    public Label IncomeText = null!;
    public Group ArtShadow = null!;

    public SceneObject BigButtons = null!;
    public SceneObject SmallButtons = null!;

    /// <summary>The bottom panel, and the places that it moves between.</summary>
    public Group PropertiesContent = null!;
    public Placement GoalBottomPanelTarget = null!;
    public Placement SmallButtonsBottomPanelTarget = null!;
    public Placement AllBottomPanelTarget = null!;
    public Placement HideBottomPanelTarget = null!;

    public SceneObject RelationsLock = null!;
    public SceneObject FoodLock = null!;
    public SceneObject ClothesLock = null!;
    public SceneObject HomeLock = null!;
    public SceneObject EducationLock = null!;
    public SceneObject TransportLock = null!;
    public SceneObject MiniGamesLock = null!;
    public SceneObject WorkLock = null!;
    public SceneObject BusinessLock = null!;
    public SceneObject AdLock = null!;
}
