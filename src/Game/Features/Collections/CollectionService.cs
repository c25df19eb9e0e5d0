using System.Numerics;
using R3;

namespace Tovlin.Features.Collections;

/// <summary>
/// The player's cards. Packs draw cards from a set without putting them back, so every card comes up after a limited number of draws.
/// Cards with stars pay a share of the salary. The collection survives the hero's death.
/// </summary>
public sealed class CollectionService : IService
{
    private const int UsualTimeoutSeconds = 300;

    private readonly CollectionContainer.Dynamic _dynamic;
    private readonly CollectionContainer.Events _events;
    private readonly Context _context;
    private readonly GameApi _api;
    private IDisposable? _alertWatch;
    private bool _alertActive;

    public CollectionService(Context context, GameApi api)
    {
        _dynamic = context.DynamicData.Collection;
        _events = context.Events.Collection;
        _context = context;
        _api = api;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.MainScreen.OnScreenReady.Subscribe(_ => SubscribeMainScreenAlert());
    }

    private CollectionContainer.Static Tables => _context.StaticData.Collection;

    private GeneralSettingContainer.Static Settings => _context.StaticData.GeneralSettings;

    /// <summary>The cards of a category, in the order of the table.</summary>
    public IEnumerable<CollectionCardDynamic> CardsOf(string category) =>
        _dynamic.Cards.Values.Where(card => card.Prototype.Category == category);

    public void AddCard(string id)
    {
        if (!_dynamic.Cards.TryGetValue(id, out var card))
            return;
        card.New |= !card.IsOwned;
        card.Cards++;
    }

    /// <summary>Draws cards and adds them. Returns the ids, which are fewer than asked for if a set is empty.</summary>
    public List<string> AddCards(int count)
    {
        List<string> drawn = [.. Enumerable.Range(0, Math.Max(0, count)).Select(_ => NextCard()).OfType<string>()];
        drawn.ForEach(AddCard);
        NotifyChange();
        return drawn;
    }

    /// <summary>
    /// Draws a card from the present set, or from the next one if that is used up. Returns null if the next set is empty, too.
    /// </summary>
    public string? NextCard()
    {
        if (_dynamic.CardsToDrop.Count == 0)
            NextCardDropLogic();
        var bag = _dynamic.CardsToDrop;
        if (bag.Count == 0)
            return null;
        var id = bag[Chance.Shared.Next(bag.Count)];
        bag.Remove(id);
        Log.Info("NEXT CARD: " + id);
        return id;
    }

    /// <summary>Fills the set that packs draw from with the next one in the settings' cycle.</summary>
    public void NextCardDropLogic()
    {
        var cycle = Settings.CardDropLogic;
        if (++_dynamic.CardsToDropIndex >= cycle.Count)
            _dynamic.CardsToDropIndex = 0;
        var bag = cycle.Count == 0 ? null : Tables.CardsToDrop.Find(row => row.ID == $"{cycle[_dynamic.CardsToDropIndex]}");
        _dynamic.CardsToDrop = [.. bag?.CardIds ?? []];
    }

    public void AddStar(CollectionCardDynamic card)
    {
        card.Stars++;
        NotifyChange();
    }

    public bool CanCollect(string category) => RestTime(category) == TimeSpan.Zero && CardsOf(category).Any(card => card.Stars > 0);

    /// <summary>Restarts the time that the category must wait until it can pay again.</summary>
    public void ResetTimer(string category)
    {
        var seconds = Settings.CollectionsRewardTimeoutSec.GetValueOrDefault(category);
        _dynamic.CategoryNextCollectTime[category] = GameClock.Now.AddSeconds(seconds == 0 ? UsualTimeoutSeconds : seconds);
        NotifyChange();
    }

    /// <summary>Pays what a card earns with this number of stars.</summary>
    /// <param name="card">The card.</param>
    /// <param name="stars">The number of stars.</param>
    /// <param name="from">Where the flying money starts.</param>
    public void Collect(CollectionCardPrototype card, int stars, Vector3 from)
    {
        var money = Profit(card, stars);
        _api.Reward.ApplyMoneyReward(money, MoneyOperationContext.CollectionIncome(card.Category, $"{card.Category}:{card.ID}"), from);
        _context.Services.Analytic.LogCollectionIncome(card.Category, money);
    }

    public TimeSpan RestTime(string category)
    {
        var rest = _dynamic.CategoryNextCollectTime.GetValueOrDefault(category) - GameClock.Now;
        return rest > TimeSpan.Zero ? rest : TimeSpan.Zero;
    }

    public float TotalReward(string category) => CardsOf(category).Sum(Reward);

    public float Reward(CollectionCardDynamic card) => card.Stars > 0 ? Profit(card.Prototype, card.Stars) : 0;

    /// <summary>
    /// Keeps the alert on the main screen up to date. While it is off, it is checked every second, because timers and money cause no
    /// event here.
    /// </summary>
    public void SubscribeMainScreenAlert()
    {
        var secondsWithoutAlert = _context.Events.Lifecycle.OnSecondTick.Where(_ => !_alertActive).AsUnitObservable();
        _alertWatch?.Dispose();
        _alertWatch = _events.OnUpdated.Merge(secondsWithoutAlert).Subscribe(_ => UpdateAlert());
        UpdateAlert();
    }

    public void UpdateAlert()
    {
        _alertActive = NewCardOrTimerReady();
        _context.DynamicData.MainScreen.CollectionsAlert.OrNull()?.SetState(_alertActive);
    }

    public bool NewCardOrTimerReady() => _api.Collections.HasAnyAlert();

    public void OnLoad(PersistentData data)
    {
        var saved = data.Collection;
        _dynamic.CategoryNextCollectTime = saved.CategoryNextCollectTime ?? [];
        _dynamic.CardsToDrop = saved.CardsToDrop ?? [];
        _dynamic.CardsToDropIndex = saved.CardsToDropIndex;
        _dynamic.Cards = [];
        foreach (var row in Tables.Cards)
        {
            var card = saved.Cards.Find(card => card.Id == row.ID) ?? new();
            _dynamic.Cards[row.ID] = new(row) { Stars = card.Stars, Cards = card.Cards, New = card.New };
        }
    }

    public void OnSave(PersistentData data) => data.Collection = new()
    {
        Cards =
        [
            .. from card in _dynamic.Cards.Values
               where card.IsOwned
               select new CollectionCardPersistant { Id = card.Prototype.ID, Stars = card.Stars, Cards = card.Cards, New = card.New },
        ],
        CardsToDropIndex = _dynamic.CardsToDropIndex,
        CategoryNextCollectTime = _dynamic.CategoryNextCollectTime,
        CardsToDrop = _dynamic.CardsToDrop,
    };

    // For developers.
    [DeveloperEntry]
    public void AddCard100() => AddCards(100);

    public void _AdDCard1() => AddCards(1);

    private float Profit(CollectionCardPrototype card, int stars) =>
        _api.Reward.CollectionFromSalaryReward(card.ProfitList.ByIndexOrLast(stars));

    /// <summary>Tells the listeners, which update the alert, and lets the alert be checked once more in the next second.</summary>
    private void NotifyChange()
    {
        _events.OnUpdated.OnNext(default);
        _alertActive = false;
    }
}
