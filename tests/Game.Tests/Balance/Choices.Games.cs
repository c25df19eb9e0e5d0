namespace Tovlin.Game.Tests.Balance;

/// <content>The games on the pier and the digging event, played by their rules but without their windows.</content>
internal sealed partial class Choices
{
    /// <summary>The column of the event's ground in which the player digs down.</summary>
    private const int Shaft = 1;

    /// <summary>Once the money gun is full, the player empties it in one go.</summary>
    public IEnumerable<Deed> MoneyGun()
    {
        var gun = game.Data.MoneyGun;
        if (IsOn(GameTriggers.MiniGamesUnlocked) && gun.Energy == gun.MaxEnergy)
            yield return FreeDeed("the money gun", Shoot);
    }

    /// <summary>A spin for each bet, the lowest first.</summary>
    public IEnumerable<Deed> Slots()
    {
        if (!IsOn(GameTriggers.MiniGamesUnlocked))
            yield break;
        foreach (var index in Enumerable.Range(0, game.Tables.Slots.Config!.Multipliers.Length))
        {
            game.Services.Slots.SetMultiplier(index);
            yield return new(PropertyType.None, "a spin", game.Data.Slots.Bet, () => Spin(index));
        }
    }

    /// <summary>Digs until the shovels are used up or the level is done.</summary>
    /// <param name="knowsTheSpots">
    /// Whether the player opens only the cells with finds. They lie in the same places each time, so he can have learned them.
    /// </param>
    public IEnumerable<Deed> Harbour(bool knowsTheSpots)
    {
        if (IsOn(GameTriggers.DigGameUnlocked) && (!game.Services.DigGame.IsActiveGame() || game.Data.DigMiniGame.IsWorthAVisit))
            yield return FreeDeed("the old harbour", () => DigInHarbour(knowsTheSpots));
    }

    public IEnumerable<Deed> DigEvent()
    {
        var (hub, state) = (game.Api.DigEvent, game.Data.DigEvent);
        if (!state.IsActive)
            yield break;
        if (state.Tasks?.FindAll(task => task.Ready) is [_, ..] done)
            yield return FreeDeed("knives for tasks", () => done.ForEach(task => hub.Collect(task, default)));
        if (hub.GetResource(DigCodes.Knife) >= 10 && state.LastRowIndex < Ground.Count)
            yield return FreeDeed("the shaft", DigShaft);
        foreach (var lot in game.Tables.DigEvent.ShopRepository.List.Where(lot => lot.Type == "Lot" && hub.CanExchange(lot, lot.Tab)))
            yield return FreeDeed(lot.ID, () => hub.TryExchange(lot, lot.Tab));
    }

    private List<List<int>> Ground => field ??= DigEventHub.Parse(game.Tables.DigEvent.DataList[0].Level);

    private void Shoot()
    {
        var gun = game.Data.MoneyGun;
        for (var shot = 1; --gun.Energy > 0; shot++)
            gun.EarnedMoney += game.Services.MoneyGunScreen.GetTapIncome(Math.Min(shot, MoneyGunScreenService.MaxTapCount));
        game.Api.Reward.ApplyMoneyGunReward();
    }

    private void Spin(int multiplier)
    {
        var slots = game.Services.Slots;
        slots.SetMultiplier(multiplier);
        slots.SetCurrentBet();
        if (!game.Api.SpentMoney(game.Data.Slots.Bet, AccountingType.slots, notify: true))
            return;
        slots.MakePredictionRoll();
        slots.FinishSpin(isPredicted: true);
    }

    private void DigInHarbour(bool knowsTheSpots)
    {
        var (rules, state) = (game.Services.DigGame, game.Data.DigMiniGame);
        if (!rules.IsActiveGame())
            rules.StartEvent(
                [.. game.Tables.DigMiniGame.Repository.List.Select(row => row.ID)], game.Tables.GeneralSettings.DigGameDuration);
        rules.PrepareLevel();
        var (board, level) = (state.CurrentEvent!.CurrentLevel, state.CurrentLevelData!);
        var cells = knowsTheSpots
            ? level.Crystals.SelectMany(find => find.Cells)
            : Enumerable.Range(0, level.Size.X * level.Size.Y).Select(place => new DigCell(place % level.Size.X, place / level.Size.X));
        foreach (var cell in cells.Where(board.IsClosed).TakeWhile(_ => !rules.IsLevelFinishedLevel() && rules.SpentEnergy(1)))
        {
            board.Open(cell);
            game.Events.DigMiniGame.OnDig.OnNext(default);
            level.Crystals.FindAll(find => !find.Cells.Exists(board.IsClosed)).ForEach(find => rules.CollectKey(find.Id));
        }

        if (!rules.IsLevelFinishedLevel())
            return;
        game.Api.DigGame.ApplyReward();
        game.Events.DigMiniGame.OnChest.OnNext(default);
    }

    /// <summary>Digs straight down in one column. Each find in a row that he passes costs one more knife.</summary>
    private void DigShaft()
    {
        var (hub, state) = (game.Api.DigEvent, game.Data.DigEvent);
        var prizes = DigEventHub.ParseDepthRewards(game.Tables.DigEvent.DataList[0].DepthRewards);
        while (state.LastRowIndex < Ground.Count && hub.GetResource(DigCodes.Knife) > Ground[0].Count)
        {
            var row = Ground[state.LastRowIndex++].ConvertAll(DigEventWindowService.ParseCode);
            var finds = row.FindAll(cell => cell.Type is >= DigCodes.FirstFind and not DigCodes.Chest);
            var rock = row[Shaft].Type switch { DigCodes.HardRock => 2, DigCodes.Ground or DigCodes.Chest => 1, _ => 0 };
            hub.AddResource(DigCodes.Knife, -rock - finds.Count);
            finds.ForEach(find => hub.AddResource(find.Type, find.Amount));
            if (prizes.Find(prize => prize.Depth == state.LastRowIndex)?.RewardPrototype is { } reward)
                game.Api.Reward.GrantScoped(reward, new(JobIncomeBucketNames.Income.DigEvent, null));
        }
    }
}
