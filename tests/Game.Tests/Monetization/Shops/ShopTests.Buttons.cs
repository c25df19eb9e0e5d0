/*
 * Finds, for the id of a product, the place in the game where it is sold, and taps its button
 * there. AskFor tries the shop, the route offers, the timed offers, the markets and some separate
 * windows in turn, and stops at the first that returns true. A place that doesn't sell the product
 * returns false, so that the next can be tried. The payment dialog is left for the caller to
 * answer, and Leave clears the screen.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Monetization.Shops;

/// <content>Finds the button of each product.</content>
public sealed partial class ShopTests
{
    private Services Services => game.Context.Services;

    /// <summary>Opens the place that sells a product, and taps the product's button.</summary>
    private void AskFor(string id) => Assert.True(
        AskInShop(id) || AskInRouteOffer(id) || AskInTimedOffer(id) || AskInMarket(id) || AskInOwnWindow(id), $"No button sells {id}");

    /// <summary>Taps the product's button in the shop. Returns false if the shop has no such card, or if the card is ticked off.</summary>
    private bool AskInShop(string id)
    {
        // A row can sell one product of its own or several as its elements, so both are searched.
        if (Tables.IapShop.Items.Find(item => item.IapId == id || item.Elements.Contains(id)) is not { } row)
            return false;

        var list = game.EnterShop().Scroller;
        // The list holds cells for the rows in view, so it has to jump to the row and run a step
        // before the cell can be found.
        list.JumpTo(IndexOf(row.ID));
        game.World.Step();
        var buttons = list.ActiveCells.Single(cell => cell.DataIndex == IndexOf(row.ID)).Object.GetAllInChildren<UIButton>();
        // The buttons are expected in the order of the elements. A product of the row itself isn't
        // among them, so its index of -1 becomes 0, the first button.
        var button = buttons.ElementAtOrDefault(Math.Max(0, row.Elements.IndexOf(id)));
        // The shop is already open at this point and would cover the place that is tried next.
        if (button is null)
            Leave();
        else
            game.World.Tap(button.Object);
        return button is not null;
    }

    private bool AskInRouteOffer(string id)
    {
        if (Tables.IapOffersNew.Map.Values.FirstOrDefault(offer => ButtonIn(offer) is not null) is not { } seller)
            return false;

        Services.IapOffersNewWindow.Show(seller);
        game.World.Tap("IapOffersNewWindowView/" + ButtonIn(seller));
        return true;

        // Gives the button that sells the product in this offer, or null if it doesn't sell it,
        // and so serves both the search and the tap. The order counts: after the fourth line the
        // product is surely IapId1, whose button is called Buy1 when there is a second product to
        // tell it from, and Buy otherwise.
        string? ButtonIn(IapOffersNewPrototype offer) => offer switch
        {
            _ when id == offer.IapIdAll => "BuyAll",
            _ when id == offer.IapId3 => "Buy3",
            _ when id == offer.IapId2 => "Buy2",
            _ when id != offer.IapId1 => null,
            { WindowType: WindowTypeEnum.NoAds } => "BuyButton",
            _ => offer.IapId2.IsValid() ? "Buy1" : "Buy",
        };
    }

    private bool AskInTimedOffer(string id)
    {
        if (Tables.Offers.Repository.List.Find(offer => offer.IapId == id || offer.AdditionalIapId == id) is not { } timed)
            return false;

        // Kinds without a button here have no window of their own that sells them, so their small
        // card is put up instead. Double money sells two products and needs the id to choose
        // between its buttons.
        var button = timed.Type switch
        {
            OfferType.StarterPack => "StarterPackOfferWindowView/Buy",
            OfferType.DoubleMoney => id == timed.IapId ? "BuyFirstOffer" : "BuySecondOffer",
            OfferType.Money or OfferType.NoInterstitial => "BuyOffer",
            _ => null,
        };
        if (button is null)
            PutCard(timed, id);
        else
            game.Api.Offers.HardShowOffer(timed.ID);
        game.World.Tap(button ?? "Card/Buy");
        return true;
    }

    /// <summary>Puts the small card of an offer on the screen. The offer window doesn't show offers of this kind.</summary>
    private void PutCard(OfferPrototype offer, string id)
    {
        // The offer has a second product, for players who have bought a booster before.
        Data.Offers.BoughtOffers.Remove(OfferType.Booster);
        if (id == offer.AdditionalIapId)
            Data.Offers.BoughtOffers[OfferType.Booster] = ["offer_time"];
        // The card takes its offer from this data, so it is set before the card is filled, with an
        // hour left to run.
        Data.Offers.GetByType(offer.Type)!.Current = new() { Prototype = offer, Cooldown = TimeSpan.FromHours(1) };

        var card = game.World.Views.Create($"{offer.Type}OfferMiniView", Data.UI.WindowCanvas!.Object);
        // A fixed name lets the tap and Leave find the card whatever its kind.
        card.Name = "Card";
        card.Get<MiniOfferView>()!.Fill(new(game.Context.Events, Tables, Data, game.Api, Services.Sprites));
    }

    /// <summary>Taps the product's button in a market. Offers of more income are at its top, belongings on offer at its end.</summary>
    private bool AskInMarket(string id)
    {
        if (Tables.IncomeOffers.Repository.List.Find(offer => offer.Iap == id) is { } income)
        {
            EnterMarket(income.Type, place: 0);
            // The card is recognized by its visible title. Two cards with the same title would
            // make Single throw rather than tap the wrong one.
            var card = game.World.Registry.FindAll<IncomeOfferView>().Single(other => other.Title.Text == Text(income.Title));
            game.World.Tap(card.Button.Object);
            return true;
        }

        if (Data.Environment.Map.Values.SelectMany(kind => kind.All).FirstOrDefault(item => item.Prototype.IapId == id) is not { } thing)
            return false;

        // The belonging has to be on offer before the market opens, so that its button sells it
        // for the product.
        Services.Environment.CreateEnvOfferReward(thing.ID);
        EnterMarket(thing.Type, place: 1);
        game.World.Tap($"{thing.Type}_{thing.ID}/Button");
        return true;
    }

    /// <summary>
    /// Opens the market of a kind and scrolls to a place from 0 to 1. Work has a screen of its own.
    /// The step after scrolling lets the list build the cells at the new place.
    /// </summary>
    private void EnterMarket(PropertyType type, float place)
    {
        if (type == PropertyType.Work)
            Services.WorkScreen.Show();
        else
            game.Api.ShowEnvironment(type);
        game.World.Run(1, 0.1);
        game.Seen<RecyclingList>()!.NormalizedPosition = place;
        game.World.Step();
    }

    private bool AskInOwnWindow(string id)
    {
        if (id == Tables.GeneralSettings.DigEventIapOfferId)
        {
            Services.DigEventToolsOfferWindow.Show();
            game.World.Tap("DigEventToolsOfferWindowView/BuyButton");
            return true;
        }

        // The manager may be missing, in which case the comparison is with null and the search
        // goes on.
        if (id == Services.Business.GetIapManager()?.Iap)
        {
            Services.BusinessScreen.Show();
            game.World.Tap("GlobalManagerNode/BuyButton");
            return true;
        }

        // The battle pass isn't known by its id but by its contents: exactly one reward, of that
        // type. As the last resort of the search, this expects the id to be in the product table.
        if (Tables.IAP.Repository.Data[id].Rewards is not [{ Type: nameof(BattlePassReward) }])
            return false;

        Services.BattlePassOfferScreen.Show();
        game.World.Tap("BattlePassOfferWindowView/BuyButton");
        return true;
    }

    private void Leave()
    {
        Services.NewIapShopScreen.ForceHide();
        Services.IapOffersNewWindow.ForceHide();
        Services.WorkScreen.ForceHide();
        Services.EnvironmentScreen.ForceHide();
        Services.BusinessScreen.ForceHide();
        // There is a card only after PutCard. It is destroyed at once, so that the next search for
        // Card can't find the old one.
        Data.UI.WindowCanvas!.Object.Find("Card")?.DestroyNow();
    }
}
