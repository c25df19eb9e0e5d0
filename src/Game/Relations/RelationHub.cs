using R3;

namespace Tovlin.Relations;

/// <summary>Connects the people of a life with the calendar, the main screen and the story about breaking up.</summary>
public sealed class RelationHub(RelationService service) : IHub, IService
{
    private const int _wifeLevel = 4;
    private const string BreakUpStory = "action_event_breaking_up";
    private const int JoyAfterBreakUp = 30;
    private const int WishPercent = 25;
    private const double RestSeconds = 3600;

    private readonly RelationService _service = service;

    /// <summary>The ids of the people whose story about breaking up is on the screen or waits for it.</summary>
    private readonly HashSet<string> _breakingUp = [];

    private GameApi _api = null!;
    private RelationContainer.Dynamic _relationDynamic = null!;
    private StoryDynamicContainer _storyDynamic = null!;
    private Context _context = null!;
    private List<RelationshipEnvironmentPrototype> _environmentStatic = null!;
    private RelationConfig _config = null!;
    private MainScreenService _mainScreenService = null!;
    private AnalyticService _analytic = null!;

    private List<Relation> People => _relationDynamic.Relations;

    public void Init(Context context)
    {
        _context = context;
        _api = context.Api;
        _relationDynamic = context.DynamicData.Relation;
        _storyDynamic = context.DynamicData.StoryEvents;
        _environmentStatic = context.StaticData.Environments.RelationshipPrototypes.List;
        _config = context.StaticData.Relations.Config!;
        _mainScreenService = context.Services.MainScreenService;
        _analytic = context.Services.Analytic;
        context.Events.Relation.RelationMainTagChanged.Subscribe(relation => InMainTagChanged(relation, relation.MainTag));
        context.Events.SaveLoad.OnGameStart += OnGameCycleStart;
    }

    /// <summary>
    /// Adds the person with this id and returns them. If the hero knows them already, nothing changes. Null if the table has no such
    /// person.
    /// </summary>
    public Relation? AddRelation(string id)
    {
        if (Find(id) is { } known)
            return known;
        if (_environmentStatic.Find(row => row.ID == id) is { } item)
            return _service.AddRelation(_service.PrototypeOf(item), item, null);
        Log.Error($"There is no relation {id}");
        return null;
    }

    public void AcceptRelation(Relation relation)
    {
        _service.ReplaceMainTag(relation, Tags.Friend.Value);
        _analytic.RelationAccepted(relation.Id);
    }

    public void DeclineRelation(Relation relation) => _service.ReplaceMainTag(relation, Tags.Declined.Value);

    public Task<RelationActionResult?> GetResult(Relation relation, RelationAction action) =>
        _service.GenerateResult(_context, relation, action);

    public async Task ApplyAction(Relation relation, RelationAction action, RelationActionResult result)
    {
        await _service.ApplyResult(_context, relation, action, result);
        _analytic.RelationActionChosen(relation.Id, $"{action.Type}");
    }

    /// <summary>The additional result that follows the usual result of an action; null if there is none.</summary>
    public Task<RelationActionResult?> GetPostResult(Relation relation, RelationAction action) =>
        _service.GeneratePostResult(_context, relation, action);

    public Task ApplyPostResultAction(Relation relation, RelationActionResult result) =>
        _service.ApplyPostResult(_context, relation, result);

    public void OnActionApplied(Relation relation, RelationAction action) => _service.OnActionApplied(relation, action);

    /// <summary>
    /// Fulfils a person's wish, or tells that the hero has missed it. Null if there is no wish, or not enough money for it.
    /// </summary>
    public RelationActionResult? ApplyWish(Relation relation, bool success)
    {
        if (relation.Wish is not { } wish || success && !_api.SpentMoney(wish.Prototype.Price, AccountingType.relation, notify: true))
            return null;
        var template = _config.WishesResults[success ? 0 : 1];
        var rewards = template.Rewards.ConvertAll(reward => _service.GeneratedReward(relation, reward, relation.Joy));
        wish.Result = new()
        {
            Text = string.Format(Text(template.Text), Text(wish.Prototype.Text)),
            Sprite = template.Sprite,
            Rewards = template.Rewards,
            GeneratedRewards = rewards,
        };
        rewards.ForEach(reward => _service.ApplyReward(relation, reward).Forget("giving the reward for a wish"));
        _service.ResetWish(relation);
        return wish.Result;
    }

    /// <summary>Makes the person the partner on the main screen.</summary>
    public async Task PlaceToMainScreen(Relation relation)
    {
        await MakePartner(relation.Environment);
        _relationDynamic.MainId = relation.Id;
    }

    /// <summary>
    /// Changes what a person is to the hero. If he marries while he has a wife, the story about breaking up with her starts.
    /// </summary>
    public void ReplaceTag(Relation relation, string tag)
    {
        if (_config.TagLevels[tag] >= _wifeLevel && People.Find(other => other.MainTag == Tags.Wife.Value) is { } wife)
            PushBreakUpStory(wife.Id, wife.Key);
        _service.ReplaceMainTag(relation, tag);
    }

    public void BreakUp(string id)
    {
        if (Find(id) is not { } relation)
            return;
        _service.ReplaceMainTag(relation, Tags.Exes.Value);
        relation.Joy = JoyAfterBreakUp;
    }

    /// <summary>Adds to a person's joy, without a maximum.</summary>
    public void IncreaseJoy(string id, int value) => Find(id)?.Joy += value;

    /// <summary>Adds all people whom the hero can meet with this many stars.</summary>
    public void UpdateStarCount(double stars)
    {
        foreach (var item in _environmentStatic.Where(item => stars >= item.StarCost))
            AddRelation(item.ID);
    }

    public void UpdateMonth()
    {
        _service.MonthUpdate();
        UpdateRelationsWishes();
        if (People.Find(relation => relation.Joy < 1 && Tags.IsAffecting(relation.MainTag)) is { } unhappy)
            PushBreakUpStory(unhappy.Id, unhappy.Key);
        if (Find(_relationDynamic.MainId) is { } partner && _mainScreenService.IsShowing)
            _mainScreenService.ShowRelationEmoji((Emotion)GetRelationEmotion(partner.Joy));
    }

    public void UpdateYear() => _service.YearUpdate();

    public void ApplyOfflineInterval(double seconds)
    {
        if (seconds > RestSeconds)
            People.ForEach(_service.ResetEnergy);
    }

    public void OnGameCycleStart()
    {
        UpdateStarCount(_context.DynamicData.Currency.Stars.Value);
        ActivateBonuses();
    }

    public void ActivateBonuses() => _service.UpdateBonuses(_service.GetBonuses());

    /// <summary>0 for sad, 1 for neutral, 2 for happy.</summary>
    public int GetRelationEmotion(int joy) => joy switch
    {
        < 33 => 0,
        < 66 => 1,
        _ => 2,
    };

    private Relation? Find(string? id) => People.Find(relation => relation.Id == id);

    private void InMainTagChanged(Relation relation, string tag)
    {
        if (relation.TagLevel >= Relation.GirlfriendLevel)
            _api.Executor.AddToQueue(() => PlaceWithBonuses(relation));
        if (tag == Tags.Exes.Value)
        {
            var next = People.Find(other => other.TagLevel >= Relation.GirlfriendLevel);
            _api.Executor.AddToQueue(next is null ? RemoveFromMainScreen : () => PlaceWithBonuses(next));
        }

        _analytic.RelationTagChanged(relation.Id, tag);
    }

    private async Task PlaceWithBonuses(Relation relation)
    {
        await PlaceToMainScreen(relation);
        ActivateBonuses();
    }

    private Task RemoveFromMainScreen() => MakePartner(new());

    private async Task MakePartner(RelationshipEnvironmentPrototype item)
    {
        await _api.Ui.ReturnToMainView();
        await _api.BuyPropertyFromShop(item, TovlinViewType.None);
    }

    private void UpdateRelationsWishes()
    {
        foreach (var relation in People.Where(one => _config.TagLevels[one.MainTag] >= Relation.GirlfriendLevel && one.Wish is null))
        {
            if (Chance.Shared.Next(100) < WishPercent && TwGeneral.GetRandomByWeight(_config.Wishes, wish => wish.Weight) is { } drawn)
                _service.AddWish(relation, drawn.Id);
        }
    }

    /// <summary>
    /// Starts the story about breaking up with this person. Months pass while it waits, so a second call for the same person does nothing.
    /// </summary>
    private void PushBreakUpStory(string id, string key)
    {
        if (_storyDynamic.ManualStories.FirstOrDefault(story => story.Id == BreakUpStory) is { } story && _breakingUp.Add(id))
            ShowBreakUpStory(story, id, key).Forget("the talk about breaking up");
    }

    /// <summary>All people share one story. It is changed for this person only when no other story is on the screen.</summary>
    private async Task ShowBreakUpStory(StoryEvent story, string id, string key)
    {
        var life = _context.DynamicData.GameApi.Life;
        try
        {
            while (_api.Story.IsShowing)
                await Flow.NextFrame(life);
            story.Prototype.InteractStart = "Relations:" + key;
            foreach (var reward in story.Prototype.Actions.SelectMany(action => action.Rewards ?? []))
                reward.Value = id;
            await _api.Story.Show(story, !_storyDynamic.RemoveAds);
        }
        finally
        {
            _breakingUp.Remove(id);
        }
    }
}
