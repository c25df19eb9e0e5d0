/*
 * Plays offers through a whole game: how they are queued and opened, what their windows, icons and
 * cards show, and how a purchase, a new life or the end of their time removes them. Most tests
 * change the static tables or the player's data first, then ask the game's interface for an offer,
 * run frames and read the views on the screen. The game is built anew for each case, so changed
 * tables don't reach the next one. It runs as a development device, so purchases aren't held back
 * by pocket money.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Monetization.Offers;

/// <summary>Offers from their trigger to their end.</summary>
public sealed class OfferTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady().Unlimited();

    private DynamicData Data => game.Context.DynamicData;

    private IapOffersNewContainer.Static Routes => game.Context.StaticData.IapOffersNew;

    private bool IsWindowOpen => game.Context.Services.IapOffersNewWindow.IsViewActive;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("bought")]
    [InlineData("over")]
    [InlineData("dead")]
    public void An_offer_opens_after_half_a_minute_and_then_stays_as_an_icon_until_it_ends(string end)
    {
        // The countdown begins when the offer opens, not when it is granted. After 29 seconds of
        // waiting a duration of 20 would be used up, yet the icon still shows between 10 and 19
        // seconds.
        Routes.Map["offer_starter"].Duration = 20;
        game.Context.Services.Reward.Grant(nameof(IAPOffer), "iap_lvl2");
        game.World.Run(29, 0.25);
        Assert.False(IsWindowOpen);
        game.World.Tap("IapOffersNewWindowView/Close", 4);
        game.World.Run(3);
        Assert.StartsWith("00:00:1", game.Seen<IapOfferNewIconView>()!.Timer.Text);

        if (end == "bought")
        {
            game.World.Tap("OfferIconNewTemplate");
            game.World.Tap("IapOffersNewWindowView/Buy", 3);
            game.Pay();
        }
        else if (end == "dead")
        {
            game.BeginNewLife();
        }
        else
        {
            // At least 3 of the 20 seconds have passed since the window was closed, so 19 more
            // carry the countdown past its end.
            game.World.Run(19, 0.25);
        }

        // Whichever way the offer ended, both its window and its icon must be gone.
        Assert.Equal((false, null), (IsWindowOpen, game.Seen<IapOfferNewIconView>()));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_icon_of_an_offer_covers_neither_speech_bubbles_nor_boosts()
    {
        game.Api.IapOffersNew.ShowDirectOffer("offer_starter");
        game.World.WaitFor(() => IsWindowOpen, 4, "the offer");
        game.World.Tap("IapOffersNewWindowView/Close", 4);
        // Each kind of boost gets one entry that outlasts the test's few seconds, so three timed
        // icons stand beside the offer.
        foreach (var type in new[] { ModifierType.SalaryX2, ModifierType.Elixir, ModifierType.AutoTap })
            Data.Modifiers.All[type] = [new() { Id = "a", End = Time.LocalNow.AddSeconds(90), Value = 2, Type = type }];
        // The task is never completed, which keeps the speech bubble on the screen while the
        // bounds are measured.
        game.Api.Persona.DaskSay("We said yes between two stops. The whole tram rang its bell for us.", new TaskCompletionSource().Task).Forget();
        game.World.Run(3);
        var offer = game.Seen<IapOfferNewIconView>()!.Placement.CanvasBounds();
        var others = game.World.Registry.FindAll<TimedModifierIconView>().Select(boost => boost.Placement)
            .Append(game.Seen<ImageTextBubbleView>()!.Placement).ToList();
        // Three boosts and one bubble. Without this count, an icon that failed to appear would let
        // the overlap check pass unnoticed.
        Assert.Equal(4, others.Count);
        Assert.All(others, other => Assert.False(offer.Overlaps(other.CanvasBounds()), other.Object.Name));
    }

    [Fact]
    public void An_offer_that_ends_while_its_window_is_open_shows_no_time_left()
    {
        Routes.Map["offer_pair"].Duration = 5;
        game.Api.IapOffersNew.ShowDirectOffer("offer_pair");
        game.World.WaitFor(() => IsWindowOpen, 4, "the offer");
        // Nine seconds exceed the duration of five, so the time left would be negative here if it
        // weren't held at zero.
        game.World.Run(9, 0.25);
        Assert.Equal("Ends in 00:00", game.Seen<IapOfferX2>()!.EndsIn.Text);
    }

    /// <summary>
    /// An unknown name such as gone is skipped in the search, and an offer without adverts has
    /// nothing new once adverts are bought off. The fallback is the last entry as written, not the
    /// last one that is known: [offer_no_ads, gone] therefore gives null when adverts are already
    /// gone, while [offer_no_ads] alone still gives that offer.
    /// </summary>
    [Theory]
    [InlineData("[gone, offer_no_ads, x1.sp10]", false, "offer_no_ads")]
    [InlineData("[offer_no_ads, offer_pair, x1.sp10]", true, "offer_pair")]
    [InlineData("[offer_no_ads]", true, "offer_no_ads")]
    [InlineData("[offer_no_ads, gone]", true, null)]
    [InlineData("", false, null)]
    public void A_route_chooses_the_first_offer_with_something_new_or_else_the_last_offer(
        string offers, bool isWithoutAdverts, string? expected)
    {
        Data.IAP.NoInterstitialBought = isWithoutAdverts;
        Assert.Equal(expected, game.Context.Services.IapOffersNewWindow.GetOfferIdFromRoute(new() { Offers = offers }));
    }

    /// <summary>
    /// The unknown word socks isn't dropped but comes out as NoAds, so the list keeps one entry for
    /// each word.
    /// </summary>
    [Fact]
    public void The_contents_of_an_offer_are_read_in_any_case_and_an_unknown_word_counts_as_the_first_kind() => Assert.Equal(
        [IapOfferContainType.x2Salary, IapOfferContainType.NoAds],
        new IapOffersNewPrototype { Contains = "[X2SALARY, socks]" }.ContainsList);

    [Fact]
    public void An_offer_without_adverts_opens_after_the_next_advert()
    {
        game.Api.IapOffersNew.ShowOffer("route_1");
        // An ordinary offer would have opened after about half of this time, so what opens below
        // is brought by the advert and not by the delay.
        game.World.Run(62, 0.25);
        Assert.False(IsWindowOpen);
        game.Api.Ad.ShowInterstitialTest();
        game.World.Tap("PracticeAdvertView/Done", 3);
        game.World.WaitFor(() => game.Seen<IapOfferNoAds>() is not null, 4, "the offer");
    }

    [Theory]
    [InlineData(WindowTypeEnum.Unknown)]
    [InlineData(WindowTypeEnum.X1)]
    [InlineData(WindowTypeEnum.X2)]
    [InlineData(WindowTypeEnum.X3)]
    public void An_offer_that_lacks_the_rewards_of_its_layout_is_logged_and_the_next_one_opens(WindowTypeEnum layout)
    {
        Routes.Map["offer_quiet"].WindowType = layout;
        // A missing product is logged too, but it doesn't keep this window from opening. That is
        // why two errors are expected below, in the order of the queue, although one offer is left
        // out.
        Routes.Map["offer_no_ads"].IapId1 = "gone";
        game.Api.IapOffersNew.ShowDirectOffer("offer_quiet");
        game.Api.IapOffersNew.ShowDirectOffer("offer_no_ads");
        game.World.Tap("NoAdsTemplate/Close", 4);
        // The second error belongs to the second offer, so the queue has to be empty before the
        // errors are counted.
        game.World.WaitFor(() => !game.Api.Executor.Any(), 2, "the end of the queue");
        Assert.Collection(game.Errors, line => Assert.Contains("offer_quiet", line), line => Assert.Contains("gone", line));
    }

    [Fact]
    public void A_timed_offer_opens_when_its_condition_is_met_and_ends_with_its_countdown()
    {
        var service = game.Context.Services.Offers;
        var offer = new OffersDynamicInfo { Prototype = game.Context.StaticData.Offers.Repository.Data["offer_purse"] };
        Data.Offers.IapOffersInfo!.Add(offer);
        Tick();
        // The tick before this call takes nothing off the countdown, which still reads its full
        // two hours after six seconds of frames.
        service.TrySetNextOffer();
        game.World.Run(6);
        Assert.Equal(("02:00:00", null), (game.Seen<OfferIconView>()!.Cooldown.Text, game.Seen<SingleOfferWindowView>()));

        var condition = new WorkLevelCondition();
        condition.Init(game.Context, 1);
        // The condition is added after the check above, which shows that the offer had an icon but
        // no window until then.
        offer.ForceShowConditions = [condition];
        game.World.Tap("SingleOfferWindowView/CloseButton", 6);
        // Two hours are 7200 seconds. Skipping 7198 leaves 2, and the next tick leaves the 1 that
        // the icon shows. The two ticks after that use it up and remove the offer.
        game.Api.ApplyOfflineTime(7198);
        Tick();
        Assert.Equal("00:00:01", game.Seen<OfferIconView>()!.Cooldown.Text);
        Tick();
        Tick();
        Assert.Null(game.Seen<OfferIconView>());
        Assert.Equal(["offer_purse"], Data.Offers.CompletedOffers);
        Assert.Empty(game.Errors);

        // Counts one second off the offer by hand, then runs a few frames so that the icon can
        // follow. The frames themselves don't move the countdown.
        void Tick()
        {
            service.SecondTick(service.ManagerOf(OfferType.Money)!, Data.Offers.IapOffersInfo, OfferType.Money);
            game.World.Run(0.2);
        }
    }

    /// <summary>
    /// The position of a number is the kind of the offer. In 1 3 0 3 the kinds 1 and 3 lead with
    /// priority 3, kind 0 follows with 1, and kind 2 is left out. Equal priorities keep the order
    /// of the kinds, and a priority of zero or less earns no icon even when there is room, as 0 -1
    /// shows.
    /// </summary>
    [Theory]
    [InlineData("1 3 0 3", "DoubleMoney BoosterPack Money")]
    [InlineData("2 2 2 2", "Money DoubleMoney Booster")]
    [InlineData("0 -1", "")]
    public void At_most_three_offers_have_icons_and_those_with_the_highest_priority_come_first(string priorities, string expected)
    {
        foreach (var (kind, priority) in priorities.Split(' ').Select(text => text.ToInt()).Index())
            Data.Offers.All[kind].Current = new() { Prototype = new() { Type = (OfferType)kind, Priority = priority } };
        Assert.Equal(expected, string.Join(' ', Data.MainScreen.View!.GetHighPrioritiesOffers(null, 3)));
    }

    [Theory]
    [InlineData("offer_time")]
    [InlineData("")]
    public void The_window_of_an_offer_without_contents_closes_at_once(string id)
    {
        // An empty id isn't passed on but selects the booster pack, for which no offer has been
        // set. The task must complete successfully, so an exception on the way doesn't count as
        // closing.
        var showing = id.Length > 0 ? game.Api.Offers.HardShowOfferAsync(id) : game.Api.Ui.ShowBoosterPack();
        game.World.WaitFor(() => showing.IsCompletedSuccessfully && game.Seen<OfferWindow>() is null, 2, "its end");
    }

    [Fact]
    public void The_booster_pack_leaves_out_a_booster_that_the_player_has_bought()
    {
        var (context, table) = (game.Context, game.Context.StaticData.Offers.Repository.Data);
        // The same object goes into the list and into Current, so the purchase acts on one offer
        // and not on two copies.
        Data.Offers.IapOffersInfo!.Add(Data.Offers.BoosterOffer.Current = new() { Prototype = table["offer_time"] });
        Data.Offers.BoosterPackOffer.Current = new() { Prototype = table["offer_boosters"] };
        Buy<BoosterOfferMiniView>();
        Assert.Equal((null, true), (Data.Offers.BoosterOffer.Current, Data.Offers.PermanentBoughtOffers.Contains("offer_time")));

        // The first purchase decides what this card sells: the hidden booster and the product
        // boosters_rest both follow from offer_time being owned.
        var pack = Buy<BoosterPackOfferMiniView>();
        Assert.False(pack.Object.Find("offer.booster.time_management")!.ActiveSelf);
        Assert.Equal(["iap.offer.time_control", "iap.offer.boosters_rest"], Data.IAP.BoughtProducts);

        // Creates the card, fills it, buys through it and returns it for inspection. The template
        // is found by the name of the type, so renaming a view class without its template breaks
        // this.
        T Buy<T>()
            where T : MiniOfferView
        {
            var card = game.World.Views.Create(typeof(T).Name, Data.UI.WindowCanvas!.Object).Get<T>()!;
            card.Fill(new(context.Events, context.StaticData, Data, game.Api, context.Services.Sprites));
            game.World.Tap(card.Object.Find("Buy")!);
            game.Pay();
            return card;
        }
    }

    [Fact]
    public void A_card_turns_once_even_if_it_is_tapped_quickly()
    {
        var card = game.World.Views.Create("TwoSideShopItem", Data.UI.WindowCanvas!.Object).Get<FlipAnimator>()!;
        card.ResetCard();
        // No frame runs between these three calls, so the later two arrive while the first turn is
        // still under way. The angle of exactly 0 afterwards shows that the turns didn't add up.
        card.FlipToBack();
        card.FlipToFront();
        card.FlipToBack();
        game.World.Run(1);
        Assert.Equal((false, true, 0), (card.cardFront.IsActive, card.cardBack.IsActive, card.cardBack.Placement.LocalRotation.Y));
    }

    [Fact]
    public void The_notes_about_tracking_are_shown_one_after_another_and_then_removed()
    {
        var showing = new IdfaService().TestShow();
        // Each note needs its own tap on Ok before the next one appears, and the titles are
        // numbered from 1.
        for (var note = 1; note <= 3; note++)
        {
            game.World.Run(0.8);
            Assert.Equal(Text($"idfa_alert_{note}_title"), game.Seen<IdfaView>()!.Title.Text);
            game.World.Tap("IDFA/Ok");
        }

        game.World.Run(0.8);
        // This last tap aims at the default point rather than at a button, and the task is
        // expected to complete after it.
        game.World.TapAt(default);
        game.World.WaitFor(() => showing.IsCompleted, 1, "the end");
        Assert.Null(game.Seen<IdfaScreen>());
        Assert.Empty(game.Errors);
    }
}
