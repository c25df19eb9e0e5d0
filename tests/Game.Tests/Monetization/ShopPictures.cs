/*
 * Takes pictures of the shop, its windows and its cards in a running game. Nothing is asserted
 * about how they look; a test fails when a view can't be created, found or filled. Each test is
 * one continuous session in which later pictures depend on what earlier steps opened, bought or
 * closed, so the steps can't be reordered freely. The calendar is stopped, so no window opens by
 * itself in front of a picture.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Monetization;

/// <summary>The shop, every offer and every card, filled by the game, to be looked at.</summary>
[Trait("Category", "Pictures")]
public sealed class ShopPictures : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady().Quiet();

    private Context Context => game.Context;

    public void Dispose() => game.End();

    [Fact]
    public void Shop()
    {
        game.EnterShop();
        Save("shop-1");
        game.EnterShop(IapShopLotType.Money);
        Save("shop-2");
        game.EnterShop(IapShopLotType.NoAds);
        Save("shop-3");
        // This opens the payment dialog, which is pictured before it is answered. It must be
        // answered before the shop is hidden, because Pay waits for that dialog.
        game.World.Tap("OfferTemplate/Button");
        Save("shop-4");
        game.Pay();
        Context.Services.NewIapShopScreen.ForceHide();
        // The trigger comes before the shop is entered again, so that the part for cross promotion
        // is unlocked when the shop is asked to show it.
        Context.Services.Trigger.Invoke(GameTriggers.CrossPromoUnlocked, false);
        game.EnterShop(IapShopLotType.CrossPromo);
        Save("shop-5");
    }

    [Fact]
    public void Adverts()
    {
        Context.DynamicData.AdCascade.CurrentAdIndex = 1;
        Context.Services.AdCascadeWindow.ShowImpl();
        Save("shop-cascade");
        // With no tickets left, the apply button leads to the tickets dialog that is pictured
        // next.
        Context.DynamicData.Currency.Tickets.Set(0);
        game.World.Tap("Items/ApplyButton");
        Save("shop-tickets");
        // The dialogs are closed from the top down, the tickets before the cascade that lies
        // beneath them.
        game.World.Tap("AdTicketsDialogView/CloseButton");
        game.World.Tap("AdCascadeWindowView/CloseButton");
        Context.Services.AdsOfferDialog.Show(14000, null, null);
        Save("shop-ad-offer");
    }

    [Fact]
    public void Windows()
    {
        // One offer stands for each layout, the first that the table holds, so a new layout gets
        // its picture without a change here.
        foreach (var offer in Context.StaticData.IapOffersNew.Map.Values.DistinctBy(offer => offer.WindowType))
        {
            Context.Services.IapOffersNewWindow.Show(offer);
            Save($"shop-route-{offer.WindowType}");
            game.World.Tap("IapOffersNewWindowView/Close");
            game.World.Run(0.5);
            // Closing a window leaves an icon behind. The icon of the X1 offer is kept for the
            // picture of the icons below, and the others are removed.
            if (offer.WindowType != WindowTypeEnum.X1)
                game.Api.IapOffersNew.RemoveIcon(offer);
        }

        foreach (var id in new[] { "offer_purse", "offer_heaps", "offer_calm", "offer_head_start" })
        {
            game.Api.Offers.HardShowOffer(id);
            Save($"shop-timed-{id}");
            game.World.Tap("Dialogs/CloseButton");
        }

        Context.Services.AdsOffer._ShowIcon();
        Save("shop-icons");
        Context.Services.WorkScreen.Show();
        Save("shop-income-opened");
        // The picture before this shows the list where the screen itself placed it on opening;
        // this one shows it at position 0.
        game.Seen<WorkScreenWindowView>()!.Scroller.NormalizedPosition = 0;
        Save("shop-income");
        Context.Services.WorkScreen.ForceHide();
        game.Api.ShowEnvironment(PropertyType.Home);
        Save("shop-income-home");
    }

    [Fact]
    public void Cards()
    {
        // The cards read the current offer of their kind, so these are set before any card is
        // filled. If several offers share a kind, the last one in the table stays. The 95 minutes
        // give the countdowns more than an hour to show.
        foreach (var offer in Context.StaticData.Offers.Repository.List)
            Context.DynamicData.Offers.GetByType(offer.Type)!.Current = new() { Prototype = offer, Cooldown = TimeSpan.FromMinutes(95) };
        var data = new MiniOffersData(Context.Events, Context.StaticData, Context.DynamicData, game.Api, Context.Services.Sprites);
        // The first number is the height. The cards are stacked by hand from the top down, so a
        // taller or additional card means moving its neighbours.
        Put<BoosterOfferMiniView>(800).Fill(data);
        Put<NoAdInStoryOfferMiniView>(485).Fill(data);
        Put<NoInterstitialMiniView>(170).Fill(data);
        Put<BoosterPackOfferMiniView>(-145).Fill(data);
        Put<SingleOfferMiniView>(-460).Fill(data);
        var pair = Put<DoubleOfferMiniView>(-790);
        pair.Fill(data);
        pair.Init();
        SaveAndClear("shop-cards-1");

        var starter = Put<StarterPackOfferMiniView>(800);
        starter.Fill(new("offer_head_start"));
        starter.Init();
        Put<EndlessShopItem>(490).Fill(new("offer_time"));
        Put<ShopIapLifetimeView>(180).Fill();
        Put<DialyRewardShopView>(-130);
        Put<OneSideShopItem>(-560, -300).Fill(new("", "iap.money.2", "shop_money_2"));
        Put<TwoSideShopItem>(-570, 200).Fill(new("shop.x2.salary.title", "Every month counts twice.", "iap.x2_salary", "X2Salary"));
        Put<BoosterPropertyNode>(-905).Setup(new() { Id = "3_2", PropertyType = PropertyType.Work });
        SaveAndClear("shop-cards-2");

        // This view and the next take their offers from the loop at the top, and need the table to
        // hold an offer of each of the two kinds.
        Put<BoosterSingleOfferView>(0).Fill(new(Context.DynamicData.Offers.BoosterOffer.Current!));
        SaveAndClear("shop-booster");
        Put<BoosterPackOfferView>(0).Fill(new(Context.DynamicData.Offers.BoosterPackOffer.Current!));
        SaveAndClear("shop-booster-pack");
        var friend = Put<CrossPromoView>(0);
        friend.Fill(new() { Prototype = new() { GameName = "Pellow" } });
        friend.Init();
        SaveAndClear("shop-friend");
        // The task isn't awaited, as it would wait for taps that never come. The first note stays
        // up for the picture.
        new IdfaService().TestShow();
        Save("shop-tracking");
    }

    /// <summary>
    /// Creates the view whose template bears the name of the type, places it and constructs it.
    /// Construct comes before the caller's Fill and Init, so those can rely on the game's interface
    /// and context.
    /// </summary>
    private T Put<T>(float y, float x = 0)
        where T : GameBehaviour
    {
        var card = game.World.Views.Create(typeof(T).Name, Context.DynamicData.UI.TutorialCanvas!.Object).Get<T>()!;
        card.Placement.LocalPosition = new(x, y, 0);
        card.Construct(game.Api, Context);
        return card;
    }

    private void Save(string name)
    {
        // Gives opening movements and late layout a second and a half to settle, so that the
        // picture doesn't catch them half way.
        game.World.Run(1.5);
        game.World.Save(name);
    }

    private void SaveAndClear(string name)
    {
        Save(name);
        // Put adds to this same canvas, so cards left here would show through in the next picture.
        Context.DynamicData.UI.TutorialCanvas!.Object.DestroyChildren();
    }
}
