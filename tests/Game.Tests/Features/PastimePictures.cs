/*
 * Brings a headless game into chosen states of the business, card and battle pass screens and
 * saves pictures of them, with no assertion about what they show. The tests change state through
 * services, game data or button presses and mostly save through Take, which first lets two seconds
 * of game time pass. Steps within a test build on each other, so moving one changes the pictures
 * after it.
 */
using Tovlin.Engine.Tests.Pictures;
using Tovlin.Game.Tests.Monetization;

namespace Tovlin.Game.Tests.Features;

/// <summary>Businesses, cards and the battle pass as players meet them, to be looked at.</summary>
[Trait("Category", "Pictures")]
public sealed class PastimePictures : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so a test never sees the progress
    /// of another one.
    /// </summary>
    private readonly WholeGame game = new WholeGame()
        .UntilReady()
        .At("1_7", GameTriggers.BusinessUnlocked, GameTriggers.CardCollectionUnlocked);

    public void Dispose() => game.End();

    [Fact]
    public void Businesses()
    {
        var rules = game.Context.Services.Business;
        game.Enter(PropertyType.Business);
        Take("business-first");
        var first = Open(stars: 4);
        Open(stars: 2).DaysLeft = 1;
        // Unlike Open, this starts an opening without ticking the clock afterwards, so that the
        // busy picture can show one under way.
        rules.SetBusinessOpening(1);
        game.Context.Services.BusinessInfoDialog.ForceHide();
        Take("business-busy");
        game.Context.Services.BusinessInfoDialog.Show(first, 2);
        Take("business-star");
        game.Context.Services.BusinessInfoDialog.ForceHide();
        game.Context.Services.BusinessManagerConfirm.Show(first, null);
        Take("business-managers");
        game.Context.Services.BusinessManagerConfirm.ForceHide();
        game.Context.Services.UpgradeBusiness.Show(first);
        Take("business-upgrade");

        BusinessEntity Open(int stars)
        {
            rules.SetBusinessOpening(1);
            game.Clock.Tick(100);
            game.World.Run(2);
            // Takes the last business in the list as the one just opened, so new ones must be
            // appended at the end.
            var business = game.Context.DynamicData.Business.ActiveBusinesses[^1];
            // The loop ends only if GetStar raises Stars. A business that already has enough stars
            // stays as it is.
            while (business.Stars < stars)
                rules.GetStar(business, free: true);
            game.World.Run(2);
            return business;
        }
    }

    [Fact]
    public void BusinessesOfALaterChapter()
    {
        foreach (var car in game.Context.StaticData.Garage.Repository.List.Where(car => car.WorkCategory < 5))
            game.Context.Services.Garage.Add(car);
        game.Context.DynamicData.Work.Category = WorkCategory.Auditing;
        game.Enter(PropertyType.Business);
        Take("business-later");
    }

    [Fact]
    public void Cards()
    {
        game.Api.StickerPacks.Open("Purple");
        game.Api.StickerPacks.Open("Blue");
        Take("pack-closed");
        game.Press("StickerPackWindowView/TapArea");
        // Saved directly, because the two seconds in Take would show a later moment of the turn.
        game.World.Save("pack-turning");
        for (var i = 0; i < 3; i++)
        {
            Take($"pack-{i}");
            game.Press("StickerPackWindowView/TapArea");
        }

        var cards = game.Context.DynamicData.Collection.Cards;
        (cards["card_1"].Stars, cards["card_2"].Stars, cards["card_2"].Cards, cards["card_3"].Cards) = (3, 1, 1, 1);
        game.Api.Collections.Show();
        Take("album");
        // Raises the whole group to three stars before its page is opened for the second picture.
        foreach (var card in game.Context.Services.Collection.CardsOf("Gemstones"))
            card.Stars = 3;
        game.Press("Gemstones");
        Take("album-full");
    }

    [Fact]
    public void BattlePass()
    {
        game.Api.AddStars(13);
        Take("pass-door");
        game.Press("BattlePassButton");
        game.Press("pass_1/FreeSmallButton");
        game.Press("pass_4/PremButton", rest: 3);
        Take("pass-offer");
        game.Press("BattlePassOfferWindowView/CloseButton");
        game.Press("pass_3/FreeInfoButton");
        Take("pass");
        game.Unlimited().Press("pass_4/PremButton", rest: 3);
        game.Press("BattlePassOfferWindowView/BuyButton");
        game.TapWords("Buy");
        game.TapWords(Text("ui.button.accept"));
        // With the two seconds in Take, eight seconds pass between the purchase and its picture.
        game.World.Run(6);
        Take("pass-bought");
    }

    private void Take(string name)
    {
        game.World.Run(2);
        game.World.Save(name);
    }
}
