/*
 * Offers deeds for the businesses, the card album and the free gifts of the battle pass. The
 * public methods are iterators: they read the game's state while the caller walks through them,
 * and the change itself comes only when the caller runs a deed's action. A deed can therefore be
 * out of date once another one has been done.
 */
namespace Tovlin.Game.Tests.Balance;

/// <content>What goes on beside the career: businesses, cards, the battle pass.</content>
internal sealed partial class Choices
{
    /// <summary>What can be done for the businesses. Stars come first, because they open the next business and bring the manager.</summary>
    public IEnumerable<Deed> Businesses()
    {
        if (!IsOn(GameTriggers.BusinessUnlocked))
            yield break;
        var (rules, state) = (game.Services.Business, game.Data.Business);
        foreach (var business in state.ActiveBusinesses.Where(rules.IsReadyToGetStar))
            yield return FirmDeed($"a star for {business.Id}", () => rules.GetStar(business, free: false));
        foreach (var info in state.LastBusinessInfos.Where(info => rules.HaveAnyToOpen(info.Category)))
            yield return FirmDeed($"business {info.Level}", () => rules.SetBusinessOpening(info.Category)) with { IsNews = true };
        // Businesses with a manager are left out; only a till that is ready and unmanaged needs
        // the player.
        foreach (var business in state.ActiveBusinesses.Where(business => business.IsReady && !rules.IsManaged(business)))
            yield return FirmDeed($"the till of {business.Id}", () => rules.CollectReward(business, BusinessService.DaysOfIncome, false));
    }

    public IEnumerable<Deed> Cards()
    {
        var album = game.Api.Collections;
        // This stands before the check of the trigger, so packs can be opened even while the
        // collection is locked.
        if (game.Data.StickerPacks.ToOpen.Count > 0)
            yield return new(PropertyType.None, "a pack of cards", 0, () => game.Api.StickerPacks.TakeNext());
        if (!IsOn(GameTriggers.CardCollectionUnlocked))
            yield break;
        foreach (var page in game.Data.Collection.Cards.Values.GroupBy(card => card.Prototype.Category))
        {
            foreach (var card in page.Where(album.EnoughToUpgrade))
                yield return new(
                    PropertyType.None, $"a star for {card.Prototype.ID}", album.UpgradeViaMoneyCost(card), () => album.NewStar(card));
            // The whole category is collected by one deed, however many cards it has.
            if (album.CanCollect(page.Key))
                yield return new(PropertyType.None, $"what {page.Key} pay", 0, () => CollectPage(page));
        }
    }

    /// <summary>The next gift of the free track. No simulated player buys the second track.</summary>
    public IEnumerable<Deed> BattlePass()
    {
        var pass = game.Services.BattlePassScreen;
        // Only the first row with a waiting gift is offered. Find gives null if there is none, and
        // then no deed follows.
        if (pass.HasAlert() && pass.CreateItems().Find(row => row.FreeWaitCollection) is { } next)
            yield return new(PropertyType.None, $"the gift of {next.Prototype.ID}", 0, () => pass.FreeCollect(next));
    }

    private static Deed FirmDeed(string name, Action act) => new(PropertyType.Business, name, 0, act);

    private void CollectPage(IGrouping<string, CollectionCardDynamic> page)
    {
        // The grouping is already fixed, but the stars are read when the deed is done. Cards
        // without stars are passed over.
        foreach (var card in page.Where(card => card.Stars > 0))
            game.Api.Collections.Collect(card.Prototype, card.Stars, default);
        // The timer belongs to the category, not to a card, so it is reset once, after the loop.
        game.Api.Collections.ResetTimer(page.Key);
    }
}
