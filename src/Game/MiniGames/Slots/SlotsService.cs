using R3;

namespace Tovlin.MiniGames.Slots;

/// <summary>The rules of the slot machine. The outcome is drawn before the reels start to move.</summary>
public sealed class SlotsService : IService
{
    // The results of <see cref="RunTest"/>.
    public double WinMoney;
    public double LooseMoney;
    public double Difference;
    public int WinCount;
    public int JackpotCount;
    public SerializableDictionary<string, float> Results = [];

    private readonly long _maxBet = 10000;
    private readonly GameApi _api;
    private readonly SlotsContainer.Static _static;
    private readonly SlotsContainer.Dynamic _dynamic;
    private readonly SlotsContainer.Events _events;
    private readonly WorkContainer.Dynamic _work;

    public SlotsService(Context context, GameApi api)
    {
        _api = api;
        _static = context.StaticData.Slots;
        _dynamic = context.DynamicData.Slots;
        _events = context.Events.Slots;
        _work = context.DynamicData.Work;
        context.Events.SaveLoad.AfterDataLoaded += AfterLoad;
        context.Events.SaveLoad.LoadAfterDeath += ResetOnDeath;
        context.Events.SaveLoad.BeforeDataSave += BeforeSave;
        context.Events.Work.OnWorkChanged.Subscribe(_ => SetMultiplier(_dynamic.CurrentMultiplierIndex));
    }

    private SlotsConfig Config => _static.Config ??= new();

    /// <summary>What a lost spin adds to the jackpot.</summary>
    private double JackpotIncrease => Config.IncreaseJackpotMultiplier * _dynamic.CurrentBet * _dynamic.CurrentRollMultiplier;

    public void NextMultiplier() => SetMultiplier(Math.Min(_dynamic.CurrentMultiplierIndex + 1, Config.Multipliers.Length - 1));

    public void PreviousMultiplier() => SetMultiplier(Math.Max(_dynamic.CurrentMultiplierIndex - 1, 0));

    /// <summary>Sets the bet to the hero's salary, but no more than a limit, times the multiplier with this index.</summary>
    public void SetMultiplier(int index)
    {
        _dynamic.CurrentRollMultiplier = Config.Multipliers[index];
        _dynamic.CurrentMultiplierIndex = index;
        _dynamic.Bet = (long)(Math.Min(_work.Salary, _maxBet) * _dynamic.CurrentRollMultiplier);
        _events.UpdateMultiplier.OnNext(index);
    }

    /// <summary>Draws the outcome of the next spin and the symbols that the reels will show.</summary>
    public void MakePredictionRoll()
    {
        var forced = _dynamic.ForceRollID.Length > 0 ? _dynamic.RollChances.Find(roll => roll.ID == _dynamic.ForceRollID) : null;
        var outcome = forced ?? Draw(_dynamic.RollChances);
        _dynamic.ForceRollID = "";
        _dynamic.PredictedRollResult = outcome.ResultValues is { Length: > 0 } named ? NamedSymbols(named) : LosingSymbols();
        _dynamic.PredictedRoll = outcome;
    }

    /// <summary>The win that the machine shows for the drawn outcome; 0 if the spin is lost.</summary>
    public double ResultProfit() =>
        _dynamic.PredictedRoll.IsJackpot ? _dynamic.Jackpot : Math.Max(_dynamic.PredictedRoll.Multiplier, 0) * _dynamic.CurrentBet;

    /// <summary>Ends a spin: pays a win, or adds a part of the lost bet to the jackpot. Returns whether the player has won.</summary>
    /// <param name="isPredicted">Whether an outcome has been drawn for this spin. Without one nothing happens.</param>
    public bool FinishSpin(bool isPredicted)
    {
        if (!isPredicted)
            return false;
        if (_dynamic.AdSpins > 0)
            AddAdRolls(-1);
        _dynamic.TotalSpinsCount++;
        _dynamic.SpendMoney += _dynamic.CurrentBet;
        _events.OnSpin.OnNext(default);
        var roll = _dynamic.PredictedRoll;
        if (!roll.IsWin)
        {
            SetJackpot(_dynamic.Jackpot + JackpotIncrease);
            return false;
        }

        _dynamic.WinsCount++;
        if (roll.IsJackpot)
        {
            _api.Reward.ApplyMoneyReward(_dynamic.Jackpot, AccountingType.slots);
            SetJackpot(0);
        }

        _api.Reward.ApplyMoneyReward(roll.Multiplier * _dynamic.CurrentBet, AccountingType.slots);
        _events.OnWin.OnNext(default);
        return true;
    }

    /// <summary>Keeps the chosen bet for the spin that begins now.</summary>
    public void SetCurrentBet() => _dynamic.CurrentBet = _dynamic.Bet;

    /// <summary>Chooses the table of outcomes. Spins that the player has got for adverts have a table of their own.</summary>
    public void UpdateChances() => _dynamic.RollChances = _dynamic.AdSpins >= 1 ? Config.AdRolls : Config.Rolls;

    public void AddAdRolls(int count)
    {
        _dynamic.AdSpins += count;
        UpdateChances();
    }

    /// <summary>For developers: simulates this many spins. It overwrites the player's bet, jackpot and spins from adverts.</summary>
    public void RunTest(int spinsCount, long bet, bool ad)
    {
        _dynamic.Bet = _dynamic.CurrentBet = bet;
        _dynamic.AdSpins = ad ? spinsCount + 100 : 0;
        _dynamic.Jackpot = Config.StartJackpot;
        UpdateChances();
        (WinMoney, LooseMoney, WinCount, JackpotCount) = (0, 0, 0, 0);
        Results.Clear();
        for (var i = 0; i < spinsCount; i++)
            SimulateSpin();
        foreach (var id in Results.Keys.ToList())
            Results[id] = MathF.Round(Results[id] / spinsCount * 100, 2);
        (WinMoney, LooseMoney) = (Math.Round(WinMoney), Math.Round(LooseMoney));
        Difference = WinMoney - LooseMoney;
    }

    private static T Draw<T>(List<T> list)
        where T : class, IWeighted, new() => ListsExtensions.SelectRandomWeighted(list)!;

    private void SimulateSpin()
    {
        MakePredictionRoll();
        var roll = _dynamic.PredictedRoll;
        LooseMoney += _dynamic.CurrentBet;
        WinMoney += ResultProfit();
        Results[roll.ID] = Results.GetValueOrDefault(roll.ID) + 1;
        if (roll.IsWin)
            WinCount++;
        else
            _dynamic.Jackpot += JackpotIncrease;
        if (!roll.IsJackpot)
            return;
        JackpotCount++;
        _dynamic.Jackpot = 0;
    }

    /// <summary>Draws symbols of which at most two are the same.</summary>
    private List<SlotData> LosingSymbols()
    {
        List<SlotData> pool = [.. Config.SlotsData], chosen = [];
        while (chosen.Count < Config.ColumnsCount)
        {
            var symbol = Draw(pool);
            if (chosen.Exists(other => other.ID == symbol.ID))
                pool.Remove(symbol);
            chosen.Add(symbol);
        }

        return chosen;
    }

    private List<SlotData> NamedSymbols(string[] names)
    {
        List<SlotData> pool = [.. Config.SlotsData], chosen = [];
        while (chosen.Count < Config.ColumnsCount)
        {
            var name = names.ElementAtOrDefault(chosen.Count);
            var symbol = Config.SlotsData.Find(named => named.ID == name) ?? Draw(pool);
            pool.Remove(symbol);
            chosen.Add(symbol);
        }

        chosen.Shuffle();
        return chosen;
    }

    private void SetJackpot(double jackpot)
    {
        _dynamic.Jackpot = jackpot;
        _events.UpdateJackpot.OnNext(jackpot);
    }

    private void BeforeSave(PersistentData data) => data.Slots = new()
    {
        LastSlotCoinTime = _dynamic.LastSlotCoinTime,
        Jackpot = _dynamic.Jackpot,
        LastSlotsVisitTime = _dynamic.LastSlotsVisitTime,
        AllSpins = _dynamic.TotalSpinsCount,
        AllWinSpins = _dynamic.WinsCount,
        SpendMoney = _dynamic.SpendMoney,
        AdSpins = _dynamic.AdSpins,
    };

    private void ResetOnDeath(PersistentData data) => Restore(new() { AdSpins = _dynamic.AdSpins });

    private void AfterLoad(PersistentData data)
    {
        Restore(data.Slots);
        SetMultiplier(0);
        ListsExtensions.PrepareMap(Config.Rolls);
        ListsExtensions.PrepareMap(Config.AdRolls);
        ListsExtensions.PrepareMap(Config.SlotsData);
        UpdateChances();
    }

    private void Restore(SlotsContainer.Persistent saved)
    {
        _dynamic.Jackpot = saved.AllSpins != 0 ? saved.Jackpot : Config.StartJackpot;
        _dynamic.LastSlotCoinTime = saved.LastSlotCoinTime;
        _dynamic.LastSlotsVisitTime = saved.LastSlotsVisitTime;
        _dynamic.TotalSpinsCount = saved.AllSpins;
        _dynamic.WinsCount = saved.AllWinSpins;
        _dynamic.SpendMoney = saved.SpendMoney;
        _dynamic.AdSpins = saved.AdSpins;
    }
}
