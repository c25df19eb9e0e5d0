using System.Numerics;
using R3;

namespace Tovlin.Features.Collections;

/// <summary>
/// The player's cards. They are drawn from bags without being put back, so nobody waits for ever for one; cards with stars pay a
/// share of the salary. All of it outlives a death.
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

    /// <summary>In the order of the table.</summary>
    public IEnumerable<CollectionCardDynamic> CardsOf(string category) =>
        _dynamic.Cards.Values.Where(card => card.Prototype.Category == category);

    public void AddCard(string id)
    {
        if (!_dynamic.Cards.TryGetValue(id, out var card))
            return;
        card.New |= !card.IsOwned;
        card.Cards++;
    }

    /// <summary>Returns what was drawn, which is less when a bag is empty.</summary>
    public List<string> AddCards(int count)
    {
        List<string> drawn = [.. Enumerable.Range(0, Math.Max(0, count)).Select(_ => NextCard()).OfType<string>()];
        drawn.ForEach(AddCard);
        TellOfChange();
        return drawn;
    }

    /// <summary>Takes one out of the bag; none when the next bag is empty, too.</summary>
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

    /// <summary>Goes on to the next bag of the cycle.</summary>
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
        TellOfChange();
    }

    public bool CanCollect(string category) => RestTime(category) == TimeSpan.Zero && CardsOf(category).Any(card => card.Stars > 0);

    /// <summary>The category has paid, and rests now.</summary>
    public void ResetTimer(string category)
    {
        var seconds = Settings.CollectionsRewardTimeoutSec.GetValueOrDefault(category);
        _dynamic.CategoryNextCollectTime[category] = GameClock.Now.AddSeconds(seconds == 0 ? UsualTimeoutSeconds : seconds);
        TellOfChange();
    }

    /// <summary>Pays what one card brings with so many stars.</summary>
    /// <param name="card">Which one.</param>
    /// <param name="stars">How many it has.</param>
    /// <param name="from">Where the money begins to fly.</param>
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

    /// <summary>An alert that is off is looked at every second, because timers run out and money comes without a word.</summary>
    public void SubscribeMainScreenAlert()
    {
        var quietSeconds = _context.Events.Lifecycle.OnSecondTick.Where(_ => !_alertActive).AsUnitObservable();
        _alertWatch?.Dispose();
        _alertWatch = _events.OnUpdated.Merge(quietSeconds).Subscribe(_ => UpdateAlert());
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

    /// <summary>The alert is set at once, and looked at once more with the next second.</summary>
    private void TellOfChange()
    {
        _events.OnUpdated.OnNext(default);
        _alertActive = false;
    }
}
