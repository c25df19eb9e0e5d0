/*
 * Plays a returning player through the real windows and checks what a restart and a death leave of
 * a business, the album and the battle pass. The single test first claims the daily reward, raises
 * a business to three stars, takes a gift and draws cards. It then restarts two hours later,
 * starts a new life and restarts again, so that the last checks read saved data. The helpers each
 * end on the main screen, where the next step begins.
 */
using Tovlin.Engine.Headless;
using Tovlin.Game.Tests.Progression.Daily;

namespace Tovlin.Game.Tests.Features.Businesses;

/// <summary>Checks what stays of a business, the album and the battle pass after a restart and in the next life.</summary>
public sealed class WhatIsKeptTests : IDisposable
{
    private readonly Returner player = new();

    private WholeGame Game => player.Game;

    /// <summary>
    /// Fails unless exactly one business is active, so it can be used only after the opening is
    /// over and before the new life begins.
    /// </summary>
    private BusinessEntity Business => Assert.Single(player.Data.Business.ActiveBusinesses);

    private int Copies => player.Data.Collection.Cards.Values.Sum(card => card.Cards);

    private int GiftsTaken => player.Services.BattlePassScreen.CreateItems().Count(item => item.FreeCollected);

    public void Dispose() => player.Dispose();

    [Fact]
    public void Two_hours_away_pay_once_and_only_the_album_stays_after_a_death()
    {
        player.Tap("DailyRewardWindowView/ClaimButton");
        player.Tap("DailyRewardWindowView/CloseButton");
        Game.At("1_7", GameTriggers.BusinessUnlocked, GameTriggers.CardCollectionUnlocked);
        player.Services.Story.CompleteAllStories();
        RaiseBusinessToItsManager();
        TakeFirstGift();
        // The number of cards really added is kept, not the 5 asked for, and the album must show
        // that same sum after both restarts.
        var copies = Game.Api.Collections.AddCards(5).Count;

        player.Restart(hoursLater: 2);
        Game.World.WaitFor(() => Business.CollectedTimes > 0, 20, "the manager to empty the till");
        // The wait ends at the first collection. Running on for a while would reveal a second
        // payment for the same two hours, as CollectedTimes would then pass 1.
        Game.World.Run(2);
        Assert.Equal((3, true, 1), (Business.Stars, Business.HaveManager, Business.CollectedTimes));
        Assert.Equal((copies, 1), (Copies, GiftsTaken));

        Game.Press("TopBar/Settings");
        Game.TapWords("Start a new life");
        Game.TapWords("Yes");
        Game.TapWords("The next one");
        // Both conditions are needed: the death must have been counted, and the next life must
        // have reached its main screen before the restart.
        Game.World.WaitFor(() => player.Data.Death.DeathCount == 1 && Game.Api.Ui.IsMainScreen, 20, "the next life");
        Game.World.Run(5);
        player.Restart();
        Assert.Empty(player.Data.Business.ActiveBusinesses);
        Assert.Equal((copies, 0), (Copies, GiftsTaken));
    }

    private void RaiseBusinessToItsManager()
    {
        Game.Enter(PropertyType.Business);
        Game.Press("business_1/Button");
        // The press starts the opening, and the clock is moved on to complete it. Business can be
        // read only after that.
        Game.Clock.Tick(15);
        Game.World.Run(2);
        foreach (var collections in Business.Prototype.Stars.Take(3))
        {
            // Puts the business one collection short and one day before its income. For a star
            // that needs 4 collections the count becomes 3, and the press on the business makes
            // the fourth, so the star button can be used without playing all cycles.
            Business.CollectedTimes = collections - 1;
            Business.DaysLeft = 1;
            Game.Press("business_1/Button");
            Game.Press("business_1/GetStarButton");
            Game.Press("BusinessInfoDialogView/OkButton");
        }

        GoHome();
    }

    private void TakeFirstGift()
    {
        // The stars must be there before the pass is shown, as they make its first free gift ready
        // to take.
        Game.Api.AddStars(9);
        Game.Api.BattlePass.Show();
        Game.Press("pass_1/FreeSmallButton", rest: 2);
        GoHome();
    }

    private void GoHome()
    {
        Game.World.Strike(Key.Escape);
        Game.World.WaitFor(() => Game.Api.Ui.IsMainScreen);
    }
}
