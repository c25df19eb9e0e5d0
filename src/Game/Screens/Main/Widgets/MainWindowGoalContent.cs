using R3;

namespace Tovlin.Screens.Main.Widgets;

/// <summary>The next goal, always in sight: what to do, how far it is, and what it pays. A tap shows where, or takes the reward.</summary>
[FindsAnywhere]
public sealed class MainWindowGoalContent : GameBehaviour
{
    /// <summary>So long a reward takes until the purse has counted it.</summary>
    private const int PayingMs = 2300;

    /// <summary>Long enough to read what comes along.</summary>
    private const int NextClaimMs = 700;

    /// <summary>Long enough to read one more line.</summary>
    private const int LineMs = 700;
    private const int MostLines = 8;

    public SceneObject Content = null!;
    public AlertView Alert = null!;
    public UIButton Goal = null!;
    public UIButton Hint = null!;

    /// <summary>What the first reward looks like.</summary>
    public Image Icon = null!;
    public Panel Bg = null!;
    public PanelLook? ColorNormal;
    public PanelLook? ColorComplete;
    public Label HintText = null!;
    public ProgressBarWithSliderContentView HintProgress = null!;

    /// <summary>Takes its place while that would say nothing but "0/1", or "7m/7m" before its time.</summary>
    public ProgressBarWithSliderContentView Outlook = null!;

    /// <summary>Makes a dull goal worth its while: how many pay along with it.</summary>
    public Label Waiting = null!;
    public ScaleYoYoAnimation Animation = null!;

    /// <summary>How much it is.</summary>
    public Label Reward = null!;

    /// <summary>Under the card: what several goals were, and what each of them pays.</summary>
    public SceneObject Reached = null!;
    public Label ReachedGoals = null!;

    private GoalContainer.Dynamic _dynamic = null!;
    private GameApi _api = null!;
    private Context _context = null!;
    private bool _isPaying;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_api, _context, _dynamic) = (api, context, context.DynamicData.Goal);
        Collector.Clear();
        ReBindClick(Hint, OnHintClick);
        Subscribe(context.Events.Cycle.DayDoneObservable, ShowOutlook);
    }

    public void UpdateStatus()
    {
        Content.SetActive(true);
        if (!_isPaying)
            FillHint();
    }

    /// <summary>What a tap will bring when the goal is reached, others that were reached before it included.</summary>
    public void ShowReward()
    {
        if (!_isPaying)
            ShowReward(new GoalOutlook(_context).Waiting);
    }

    /// <summary>How near the goal is by now, and what it pays.</summary>
    public void ShowOutlook()
    {
        ShowReward();
        var outlook = _isPaying ? null : new GoalOutlook(_context).Now;
        Outlook.Object.SetActive(outlook is not null);
        HintProgress.Object.SetActive(outlook is null);
        if (outlook is var (share, words))
            Outlook.SetAnimated(share, words);
    }

    /// <summary>The first reward; a goal without any pays its prize. Many are a share of the salary, so they rise with it.</summary>
    private void ShowReward((int Goals, double Money) others)
    {
        if (_dynamic.Goal is not { Prototype: var prototype })
            return;
        var reward = prototype.Rewards.Count > 0 ? _context.Services.Reward.CreateReward(prototype.Rewards[0])?.Info : null;
        if (reward is not null)
            _context.Services.Sprites.SetSprite(Icon, reward.Icon).Forget("the picture of a goal's reward");
        var value = (reward?.Value ?? prototype.GoalPrize) + others.Money;
        Reward.Text = value > 0 ? $"+{value.ToReadableString()}" : "";
        Waiting.Object.SetActive(others.Money > 0);
        Waiting.Text = Text("goal.waiting", others.Goals);
    }

    /// <summary>Pays what is ready without a tap, because somebody is about to ask him for money.</summary>
    public void TakeAll()
    {
        if (_dynamic.Goal is { IsReadyToClaim: true })
            Pay(ClaimReached).Forget("paying what is ready");
    }

    private void FillHint()
    {
        Hint.Object.SetActive(_dynamic.Goal is not null);
        if (_dynamic.Goal is not { } goal)
            return;
        HintText.Text = Text(goal.Prototype.Title);
        var isComplete = goal.Status == GoalStatus.Completed;
        Bg.Look = isComplete ? ColorComplete : ColorNormal;
        if (isComplete)
        {
            Animation.Animate();
            HintProgress.SetAnimated(1, Text("work.completed"));
        }
        else
        {
            Animation.Stop();
            HintProgress.SetAnimated(goal.Progress.ProgressRatio, goal.Progress.ProgressString);
        }

        ShowOutlook();
    }

    private string GreenSum(double money) =>
        $"+{money.ToReadableString()}".ColoredTag(World.Views.Theme.Colors["money"].ToHex());

    private void OnHintClick()
    {
        if (_isPaying || _dynamic.Goal is not { } goal)
            return;
        if (goal.Status is GoalStatus.Locked or GoalStatus.Active || goal.Prototype.Category == CategoryType.Main)
            _api.GoToGoalTarget(goal);
        else if (goal.IsReadyToClaim)
            ClaimFrom(goal).Forget("claiming goals");
    }

    /// <summary>What was reached before its turn needs no tap of its own. In the first minutes each goal is a step of the story.</summary>
    private async Task ClaimFrom(GoalEntity goal)
    {
        await Pay(() =>
        {
            // The card has promised one sum for all of them, and so it comes as one.
            if (new GoalOutlook(_context).Waiting.Goals > 0)
                ClaimReached();
            else
                _api.ClaimQuest(goal);
            TellOfLegacy();
        });

        // What has just been paid may reach the next one.
        while (_context.DynamicData.Ftue.Completed && _dynamic.Goal is { IsReadyToClaim: true } next)
        {
            // Behind a page nobody would see what has paid him.
            await Flow.Delay(NextClaimMs, _context.DynamicData.GameApi.Life);
            await Flow.Until(() => _api.Ui.IsMainScreen, _context.DynamicData.GameApi.Life);

            // A tap was quicker, and goes on from there.
            if (_isPaying || _dynamic.Goal != next)
                return;
            await Pay(ClaimReached);
        }
    }

    /// <summary>
    /// Goals are worth more than their money, and the player should know: now and then if he has had a life, and all when they are near.
    /// </summary>
    private void TellOfLegacy()
    {
        if (!_context.DynamicData.Ftue.Completed || new Legacy(_context).Next() is not var (goals, gift)
            || (goals > Legacy.NearGoals && (goals % Legacy.NearGoals > 0 || _context.DynamicData.Death.DeathCount == 0)))
            return;
        HintText.Text = Text("goal.legacy", goals);

        // The sum is on its way to the purse. Beside these words it would look like a part of the promise.
        Reward.Text = "";
        Icon.Sprite = World.Sprites.Find("icons/gift");
        HintProgress.SetAnimated(1, gift);
    }

    private void ClaimReached()
    {
        var reached = _api.ClaimReachedQuests();
        Reward.Text = $"+{reached.Sum(goal => goal.Money).ToReadableString()}";
        Waiting.Object.SetActive(false);
        if (reached.Count < 2)
            return;
        HintText.Text = Text("goal.reached", reached.Count);
        ShowReached(reached).Forget("telling what each goal has paid");
    }

    /// <summary>So much money at once would seem to come from nowhere.</summary>
    private async Task ShowReached(IReadOnlyList<(GoalPrototype Goal, double Money)> goals)
    {
        var lines = goals.TakeLast(MostLines).Select(goal => $"{Text(goal.Goal.Title)}  {GreenSum(goal.Money)}");
        ReachedGoals.Text = string.Join("\n", lines);
        Reached.SetActive(true);
        await Flow.Delay(PayingMs + LineMs * Math.Min(goals.Count, MostLines), _context.DynamicData.GameApi.Life);
        if (!IsDestroyed)
            Reached.SetActive(false);
    }

    /// <summary>The goal stays in sight while its money flies: the next one promises another sum.</summary>
    private async Task Pay(Action claim)
    {
        _isPaying = _context.DynamicData.Ftue.Completed;
        try
        {
            claim();
            if (_isPaying)
                await Flow.Delay(PayingMs, _context.DynamicData.GameApi.Life);
        }
        finally
        {
            _isPaying = false;
        }

        if (!IsDestroyed)
            FillHint();
    }
}
