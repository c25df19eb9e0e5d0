/*
 * Runs the relations window from its opening to the choice of a person. OnBeforeAppear takes the
 * view and builds the list, where people are grouped by the category of their main tag. A tap on a
 * line opens either the view for accepting someone new or the page about that person. Accepting
 * and declining both go through Hub, then rebuild the list from the relation data. The text and
 * trait helpers near the end also serve the page about one person.
 */
namespace Tovlin.Relations.Windows;

/// <summary>The window that lists the people of this life by what they are to the hero, and lets him meet new ones.</summary>
public sealed partial class RelationScreenService(Context context, GameApi api, UiService ui, EnvironmentScreenService2 environmentScreen)
    : BaseScreenService(context, api, ui)
{
    private readonly RelationContainer.Dynamic _relationDynamic = context.DynamicData.Relation;
    private readonly RelationConfig _config = context.StaticData.Relations.Config!;
    private readonly RelationAnimationService _animationService = context.Services.RelationAnimation;
    private readonly EnvironmentScreenService2 _environmentScreen = environmentScreen;

    /// <summary>
    /// Set in OnBeforeAppear and used without a check by the methods for the list, so they can't be
    /// called before the window has opened once.
    /// </summary>
    private RelationWindowView _view = null!;

    public override ViewType ViewType => TovlinViewType.RelationWindowView;

    private RelationHub Hub => Api.Relation!;

    /// <summary>Opens the market, where the game lists relationships. Only <c>ShowAsyncInner</c> opens this window.</summary>
    public void Show(RelationWindowView.Data? data)
    {
        _ = data;
        _environmentScreen.Show(PropertyType.Relations, 0);
    }

    /// <summary>
    /// Also the handler of the Back button. The list is the top level of the window, so it hides
    /// that button, and ShowRelationInfo shows it again.
    /// </summary>
    public void ShowRelationList()
    {
        _view.RelationInfoContent.Deactivate();
        _view.RelationListContent.Activate();
        _view.Back.Deactivate();
        UpdateRelationLevel();
        _view.Title.Text = Text("relations_stat_modifier_0");
        // Groups are made from the people themselves, so a category with nobody in it gets no
        // heading. People in the hidden category are left out altogether.
        var groups = _relationDynamic.Relations.GroupBy(CategoryOf).Where(group => group.Key != RelationTagCategory.Hidden);
        // Sorted by the enum's numeric value, so changing the values in RelationTagCategory
        // changes the order on the screen.
        _view.RelationListContent.Grid.Bind<IGrouping<RelationTagCategory, Relation>, RelationGroupView>(
            groups.OrderBy(group => group.Key), FillGroup);
    }

    public void UpdateRelationLevel() => _view.Level.Text = $"{_relationDynamic.Level}";

    public void ShowAcceptRelationView(Relation relation)
    {
        var view = _view.AcceptRelationView;
        view.Activate();
        _animationService.Init(view.Animation, relation.Key).Forget("showing a new person");
        view.Name.Text = Text(relation.Name);
        view.Energy.Text = $"{relation.Energy}";
        view.Money.Text = MoneyText(relation);
        // The traits go to the labels unchanged here, while the statistics panel of the person's
        // page cuts off their decimals.
        FillTraits(view.StatsInfo, relation, value => value);
        view.AcceptButton.ReBind(() => AcceptRelation(view, relation).Forget("accepting a new person"));
        view.DeclineButton.ReBind(() => DeclineRelation(relation));
        // Closing only hides the view. Unlike the two buttons above it tells the hub nothing, so
        // no decision is made about the person.
        view.Close.ReBind(view.Deactivate);
    }

    /// <summary>
    /// Nothing is awaited, so the work is finished by the time the completed task is returned.
    /// </summary>
    public Task AcceptRelation(RelationAcceptView view, Relation relation)
    {
        Api.Input.DisableTouch();
        try
        {
            Hub.AcceptRelation(relation);
            view.Deactivate();
            ShowRelationList();
        }
        finally
        {
            // In a finally block, because an exception from the hub or the list would otherwise
            // leave the whole game without touch input.
            Api.Input.EnableTouch();
        }

        return Task.CompletedTask;
    }

    public void DeclineRelation(Relation relation)
    {
        // The hub goes first, since the list below is rebuilt from the relation data.
        Hub.DeclineRelation(relation);
        _view.AcceptRelationView.Deactivate();
        ShowRelationList();
    }

    protected override Task OnBeforeAppear(TypedView view, ViewData viewData)
    {
        _view = (RelationWindowView)view;
        if (_relationDynamic.Relations.Count == 0)
            return Task.CompletedTask;
        _view.RelationResultView.Deactivate();
        _view.Back.ReBind(ShowRelationList);
        ShowRelationList();
        return Task.CompletedTask;
    }

    /// <summary>
    /// A negative amount marks money that isn't known and is shown as question marks. Zero is an
    /// ordinary amount.
    /// </summary>
    private static string MoneyText(Relation relation) => relation.Money < 0 ? "???" : relation.Money.ToReadableString();

    private static string WithMaximum(object value) => $"{value}/{Relation.MaxValue}";

    /// <summary>
    /// The function changes only the number in the label. The bar is set from the raw value divided
    /// by the maximum, so rounding for display doesn't move it.
    /// </summary>
    private static void FillTraits(RelationStatsInfo view, Relation relation, Func<float, float> shown)
    {
        Fill(view.Generosity, relation.Generosity);
        Fill(view.Craziness, relation.Craziness);
        Fill(view.Affinity, relation.Affinity);
        Fill(view.Look, relation.Look);

        void Fill(ProgressBarWithSliderContentView bar, float value) => bar.Set(value / Relation.MaxValue, WithMaximum(shown(value)));
    }

    /// <summary>The person's group in the list. People whose tag has no group are listed as familiar.</summary>
    private RelationTagCategory CategoryOf(Relation relation) =>
        _config.TagCategories.Find(category => category.Tags.Contains(relation.MainTag))?.Category ?? RelationTagCategory.Familiar;

    private void FillGroup(IGrouping<RelationTagCategory, Relation> group, RelationGroupView view)
    {
        // The text key comes from the enum member's name: Familiar gives "ui.relation.familiar".
        // Renaming a member therefore needs a matching text.
        view.Tag.Text = Text("ui.relation." + $"{group.Key}".ToLowerInvariant());
        view.Grid.Bind<Relation, RelationLineView>(group, FillLine);
    }

    private void FillLine(Relation relation, RelationLineView line)
    {
        // Has to come before the alert is checked below, because this is what hands the game's
        // services to the line's Alert.
        line.Construct(Api, Context);
        line.Name.Text = Text(relation.Name);
        line.Affinity.Text = relation.Affinity.ToReadableString();
        line.Joy.Text = $"{relation.Joy}";
        line.Tag.Text = Text(relation.MainTag);
        line.Alert.Check(typeof(RelationAlert), relation);
        _animationService.PlayStatic(line.Animation, relation.Key);
        // Chosen while the line is filled, so a person whose tag changes opens the other view only
        // after the list has been rebuilt.
        Action<Relation> open = relation.MainTag == Tags.Unknown.Value ? ShowAcceptRelationView : ShowRelationInfo;
        line.Pick.ReBind(() => open(relation));
    }
}
