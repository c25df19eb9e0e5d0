/*
 * Builds the rows of the achievements window and reacts to its buttons. DoFill calls ReFill, which
 * turns the active and collected achievements into Entity rows and hands them to the scroller; the
 * scroller then uses GetCellViewSize and GetCellView to size and draw them. Fill writes one row
 * into its cell and binds the button to CollectReward. That method either collects through the
 * AchievementsNew service and redraws the row, or shows a warning, opens another screen through
 * GoTo and hides the window. The rows refer to the service's own achievement objects, so a tap
 * sees the present Ready, not the one last drawn.
 */
using R3;

namespace Tovlin.Progression.Achievements;

/// <summary>
/// The window that lists all achievements of a life. Its buttons collect a reward, or lead to the screen where the player can reach the
/// achievement.
/// </summary>
public sealed class AchievementNewWindowService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<AchievementNewWindowView>(context, api, ui)
{
    /// <summary>
    /// Passed to Hide after the next screen has been asked to open.
    /// </summary>
    private const int LeaveDelayMs = 300;
    private const float CollectedAlpha = 0.5f;

    /// <summary>
    /// True while the warning of CollectReward is open. It is shared by the rows, so a tap on
    /// another row that isn't ready is ignored too. Collecting a ready reward doesn't look at it.
    /// </summary>
    private bool _isLeaving;

    /// <summary>
    /// Chooses the template of a row, and with it the height.
    /// </summary>
    private enum CellType
    {
        /// <summary>
        /// Must stay 0, the default value: ReFill makes its heading rows without setting CellType.
        /// </summary>
        Separator = 0,
        Achievement = 1,
        WinAchievement = 2,
    }

    public override ViewType ViewType => TovlinViewType.AchievementNewWindowView;

    /// <summary>Opens the window as soon as the player is on the main screen.</summary>
    public void Show() => _api.Executor.AddToQueueOnce(ShowAsyncInner);

    /// <summary>Opens the screen where the player can work on the task. Does nothing if the task has none.</summary>
    public void GoTo(IAchievementNewTask? task)
    {
        var services = _context.Services;
        switch (task)
        {
            // These four tasks share the business screen, as money, openings, managers and stars
            // are pursued there.
            case MaxMoneyAchievementTask or OpenBusinessAchievementTask or HireManagerAchievementTask or UpgradeBusinessAchievementTask:
                _ui.ShowBusiness();
                break;
            case ApplyWorkAchievementTask:
                services.WorkScreen.Show();
                break;
            case GetCarAchievementTask:
                services.GarageListScreen.Show();
                break;
            case UpgradeCarAchievementTask:
                services.GarageScreen.Show();
                break;
            case SetBankDepositAchievementTask or ClaimBankDepositAchievementTask:
                _ui.ShowBank();
                break;
            // Matches the subclasses too, so one case serves clothes, food, home and the rest;
            // PropertyType tells the screen which kind to open.
            case ApplyEnvironmentAchievementTask belonging:
                services.EnvironmentScreen.Show(belonging.PropertyType, 0);
                break;
            case SlotsSpinAchievementTask:
                // GoTo isn't asynchronous, so the task that Show returns is let go instead of
                // awaited.
                services.SlotsScreen.Show().Forget("playing the slot machine");
                break;
            case ApplyEducationAchievementTask:
                services.EducationScreen.Show("");
                break;
            case MoneyGunEarnAchievementTask:
                services.MoneyGunScreen.Show();
                break;
        }
    }

    /// <summary>
    /// Fills the list at once, then again at a language change. A new fill is needed because ReFill
    /// stores the headings as translated texts in the rows.
    /// </summary>
    protected override Task DoFill(AchievementNewWindowView view)
    {
        ReFill();
        WhenLanguageChanges(ReFill);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Makes new rows from the present lists. Collecting a reward doesn't call this, so a collected
    /// row keeps its place until the next fill.
    /// </summary>
    private void ReFill()
    {
        var (active, collected) = (_dynamic.AchievementNew.Active, _dynamic.AchievementNew.Collected);
        // Both sections put collected achievements last, but only the play section moves ready
        // ones to the front. The sort is stable: with A, B and C active, B ready and D collected,
        // a play section shows B, A, C, D, while a win section would show A, B, C, D.
        List<Entity> rows =
        [
            new() { SeparatorTitle = Text("achievement.new.to_win.title") },
            .. Rows(active.Concat(collected), AchievementNewType.Win, CellType.WinAchievement),
            new() { SeparatorTitle = Text("achievement.new.to_play.title") },
            .. Rows(active.OrderByDescending(one => one.Ready).Concat(collected), AchievementNewType.Play, CellType.Achievement),
        ];
        new ScrollerData<Entity>(_view.Scroller, rows, GetCellView, GetCellViewSize).Load();
    }

    /// <summary>
    /// Keeps the order of its input, so the caller decides the sorting.
    /// </summary>
    private static IEnumerable<Entity> Rows(IEnumerable<AchievementNewDynamic> achievements, AchievementNewType section, CellType kind) =>
        achievements.Where(one => one.Prototype.Type == section).Select(one => new Entity { AchievementData = one, CellType = kind });

    /// <summary>
    /// Picks the picture by the class of the task. The trophy also serves a missing task and those
    /// without a line here, such as CompleteGoalAchievementTask or the belongings other than
    /// relations.
    /// </summary>
    private static string PictureOf(IAchievementNewTask? task) => task switch
    {
        ApplyWorkAchievementTask => "icons/work",
        ApplyEducationAchievementTask => "icons/education",
        OpenBusinessAchievementTask or UpgradeBusinessAchievementTask => "icons/business",
        HireManagerAchievementTask => "icons/managersvip",
        GetCarAchievementTask or UpgradeCarAchievementTask => "icons/garage",
        SetBankDepositAchievementTask or ClaimBankDepositAchievementTask => "icons/bank",
        ApplyRelationsAchievementTask => "icons/relations",
        SlotsSpinAchievementTask => "icons/slots",
        MaxMoneyAchievementTask => "icons/wallet",
        _ => "icons/trophy",
    };

    /// <summary>
    /// Reads the height from the template, so it needs no cell for the row. Separators are handled
    /// first because TemplateOf throws for them.
    /// </summary>
    private float GetCellViewSize(Entity row) =>
        row.CellType == CellType.Separator ? _view.SeparatorTemplate.Height : TemplateOf(row).Height;

    private IListCell GetCellView(Entity row)
    {
        row.Collector.Clear();
        return row.CellType == CellType.Separator ? GetSeparatorView(row) : GetAchievementView(row);
    }

    /// <summary>
    /// Accepts achievement rows only; callers must sort out separators before. A new CellType needs
    /// a line here, or its rows throw.
    /// </summary>
    private AchievementNewNodeView TemplateOf(Entity row) => row.CellType switch
    {
        CellType.Achievement => _view.NodeTemplate,
        CellType.WinAchievement => _view.WinNodeTemplate,
        _ => throw new ArgumentOutOfRangeException(nameof(row), row.CellType, "no kind of achievement"),
    };

    /// <summary>
    /// Copies a title that ReFill has already translated, so it must not go through Text again.
    /// </summary>
    private ListSeparatorView GetSeparatorView(Entity row)
    {
        row.SeparatorView = _view.Scroller.TakeCell(_view.SeparatorTemplate);
        row.SeparatorView.Text.Text = row.SeparatorTitle;
        return row.SeparatorView;
    }

    /// <summary>
    /// Takes a cell of the right template and ties it to the row. The row must know its cell before
    /// Fill runs, because Fill reads it from there.
    /// </summary>
    private AchievementNewNodeView GetAchievementView(Entity row)
    {
        var cell = row.AchievementView = _view.Scroller.TakeCell(TemplateOf(row));
        // Set anew whenever a cell is taken, so a reused cell refreshes the row that it shows now.
        cell.OnRefresh = () => Fill(row);
        Fill(row);
        return cell;
    }

    /// <summary>
    /// Writes the whole state of the row, including what must be hidden, since the cell may have
    /// shown another achievement before. It runs when the cell is taken, when it refreshes and
    /// after a collection.
    /// </summary>
    private void Fill(Entity row)
    {
        var (cell, achievement) = (row.AchievementView, row.AchievementData);
        // Without a reward, or if none can be created, info is null. The row then has no reward
        // text, shows the trophy and hides the info button.
        var info = achievement.Reward is { } reward ? _api.Reward.CreateReward(reward)?.Info : null;
        var (text, description) = info is null ? ("", "") : _api.UiTools.RewardText(info);
        cell.Description.Text = Text(achievement.Prototype.Description);
        cell.RewardText.Text = text;
        FillIcon(cell, info);
        _api.UiTools.DoSprite(cell.Picture, PictureOf(achievement.Task));
        cell.InfoButton.Object.SetActive(description.Length > 0);
        cell.InfoButton.ReBind(() => ShowInfo(description));
        cell.Check.SetActive(achievement.Collected);
        cell.CanvasGroup.Alpha = achievement.Collected ? CollectedAlpha : 1;

        // A collected achievement keeps Ready, so the button is hidden by Collected and not by
        // Ready.
        var button = cell.CollectButton;
        button.Object.SetActive(!achievement.Collected);
        button.ReBind(() => CollectReward(row).Forget("following an achievement"));
        if (achievement.Ready)
            _api.UiTools.ButtonGreen(button);
        else
            _api.UiTools.ButtonBuy(button);
        _api.UiTools.ButtonText(button, Text(achievement.Ready ? "ui.button.collect" : "ui.button.go"));
    }

    private void FillIcon(AchievementNewNodeView cell, IRewardInfo? info) => _api.UiTools.DoSprite(cell.Icon, info?.Icon ?? "icons/trophy");

    private void ShowInfo(string text) => _ui.ShowConfirmRaw(null, text, Text("ui.button.ok")).Forget("explaining a reward");

    /// <summary>
    /// Decides by Ready at the moment of the tap. If the goal was reached after the row was drawn,
    /// the button may still say "go", yet the tap collects.
    /// </summary>
    private async Task CollectReward(Entity row)
    {
        if (row.AchievementData.Ready)
        {
            // Collect sets Collected on this same object, so the Fill that follows hides the
            // button, shows the check mark and fades the cell to 0.5.
            _context.Services.AchievementsNew.Collect(row.AchievementData);
            Fill(row);
            return;
        }

        // A second tap during the warning would open a second screen.
        if (_isLeaving)
            return;
        // Set before the await, as other taps can arrive while the warning is open.
        _isLeaving = true;
        await _api.UiTools.ShowWarning(Text("achievement.new.reach_goal.title"));
        _isLeaving = false;
        GoTo(row.AchievementData.Task);
        // Runs even if GoTo opened nothing, for example when the task is null, so the window
        // closes in that case too.
        Hide(LeaveDelayMs);
    }

    /// <summary>
    /// One row of the list, either a heading or an achievement. CellType tells which fields are
    /// filled.
    /// </summary>
    private sealed class Entity : ScrollerDataEntity
    {
        public AchievementNewNodeView AchievementView = null!;
        /// <summary>
        /// Stays null in heading rows, so check CellType before reading it.
        /// </summary>
        public AchievementNewDynamic AchievementData = null!;
        public ListSeparatorView? SeparatorView;
        public string SeparatorTitle = "";
        public CellType CellType;

        /// <summary>The subscriptions of the cell while it shows this row.</summary>
        public CompositeDisposable Collector = [];
    }
}
