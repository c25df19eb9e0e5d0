/*
 * Runs the door to the businesses and shows the months still missing for the job and the course.
 * Construct stores the context, and Fill, which can be repeated, renews the subscriptions and
 * shows both values at once. Later changes of work and education come in through events, and
 * UpdateWork and UpdateEducation read the current state each time.
 */
using R3;

namespace Tovlin.Screens.Main;

/// <summary>
/// The bottom of the main screen: the door to the businesses, and the months that the hero still needs for his job and his course.
/// </summary>
[FindsAnywhere]
public sealed class MenuNavigationView : InnerView<Context>
{
    /// <summary>
    /// The wait starts anew with each change of the duration. Changes after 0, 2 and 4 seconds give
    /// a single update, 5 seconds after the last one.
    /// </summary>
    private static readonly TimeSpan DebounceTime = TimeSpan.FromSeconds(5);

    /// <summary>A ring that shows how much of the needed experience the hero has in his job.</summary>
    public Image? WorkProgressImage;

    public Slider? WorkSlider;

    /// <summary>Visible while the hero needs more months in his job.</summary>
    public SceneObject WorkProgress = null!;
    public Label RestWorkProgress = null!;
    public SceneObject EducationProgressContainer = null!;
    public Label RestEducationProgress = null!;

    [Wired]
    private UIPropertyMonitorNode _business = null!;

    private GameApi _gameApi = null!;
    private Context _context = null!;

    public UIPropertyMonitorNode Business => _business;

    public static int TotalNumberOfDaysInMonth(int year, int month) => DateTime.DaysInMonth(year, month);

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_gameApi, _context) = (api, context);
        _business.Construct(api, context);
    }

    public override void Fill(Context data)
    {
        // Fill runs in each Setup of the main screen and again after a change of language, so old
        // subscriptions are dropped and the click is bound anew instead of added.
        Collector.Clear();
        base.Fill(data);
        _business.Fill();
        ReBindClick(_business.Button, OnBusiness);
        var events = _context.Events;
        Collector.Add(events.Education.OnEducationDurationChange.Debounce(DebounceTime).Subscribe(_ => UpdateEducation()));
        // A change of the course itself is shown at once, without the delay for its duration.
        Subscribe(events.Education.OnEducationChange, UpdateEducation);
        Subscribe(events.Work.OnWorkChanged, UpdateWork);
        Subscribe(events.Work.OnWorkExpirienseChanged, UpdateWork);
        UpdateEducation();
        UpdateWork();
    }

    private void UpdateWork()
    {
        var work = _context.DynamicData.Work;
        // Experience can exceed the need: 8 of 6 months gives 0 and not -2, which hides the
        // progress.
        var left = Math.Max(0, work.NeedExperience - work.Experience);
        WorkProgress.SetActive(left > 0);
        RestWorkProgress.Text = RequirementTexts.InMonths(left);
        // With 3 of 12 the ring is filled to 0.25, and more than the need stops at 1. A job that
        // needs nothing counts as full, which also avoids dividing by zero.
        WorkProgressImage?.FillTo(work.NeedExperience > 0 ? Math.Min(1, work.Experience / (float)work.NeedExperience) : 1, 0.3f);
    }

    private void UpdateEducation()
    {
        // A paused course keeps its months on the screen. The text is written even while the
        // container is hidden.
        EducationProgressContainer.SetActive(_context.DynamicData.Education.ActiveOrPaused);
        RestEducationProgress.Text = RequirementTexts.InMonths(_context.Services.Education.GetMonthsLeft());
    }

    private void OnBusiness()
    {
        // Asked at each tap, so the door opens as soon as the trigger is activated, without
        // binding the button again.
        if (_context.Services.Trigger.IsActivated(GameTriggers.BusinessUnlocked))
        {
            _gameApi.Ui.ShowBusiness();
            return;
        }

        _gameApi.Ui.ShowTooltip(new()
        {
            Target = _business.Placement,
            Mirrored = true,
            Text = Text("business_locked"),
            LocalPosition = new(0, 150, 0),
        });
    }
}
