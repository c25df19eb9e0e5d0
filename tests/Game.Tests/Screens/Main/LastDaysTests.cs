/*
 * Checks the line under the hero's age that tells how long he has left to live, and what a
 * revival, an elixir and the next life do to such data. Dates are mostly written straight into the
 * game's data, which doesn't redraw the text, so the tests then call the player service that
 * refreshes it. xUnit makes a new instance, and so a new game, for each case.
 */
using System.Globalization;

namespace Tovlin.Game.Tests.Screens.Main;

public sealed class LastDaysTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.End();

    /// <summary>
    /// Death falls on 5 April 2078 at 9:00. On 31 March 2076 two whole years remain, on 31 March
    /// 2078 five days and nine hours, shown as 5, and a date past death gives words without a
    /// number.
    /// </summary>
    [Theory]
    [InlineData("2076-03-31", "2 left")]
    [InlineData("2078-03-31", "5 days left")]
    [InlineData("2078-04-04", "1 day left")]
    [InlineData("2078-04-16", "the last days")]
    public void The_main_screen_shows_the_years_left_and_in_the_last_year_the_days(string today, string expected)
    {
        var data = game.Context.DynamicData;
        data.Cycle.CurrentDate = DateTime.Parse(today, CultureInfo.InvariantCulture);
        data.PlayerInfo.AgeDeathTime = new(2078, 4, 5, 9, 0, 0);
        game.Context.Services.PlayerInfo.UpdateDay();
        Assert.Equal($"18 years\n{expected}", data.MainScreen.View!.CharacterAge.Text);
    }

    [Fact]
    public void A_second_chance_at_the_end_gives_the_promised_time()
    {
        var (data, service) = (game.Context.DynamicData, game.Context.Services.PlayerInfo);
        (data.Cycle.CurrentDate, data.PlayerInfo.AgeDeathTime) = (new(2078, 5, 1), new(2078, 4, 5, 9, 0, 0));
        service.UpdateMonth();
        Assert.Equal((DeathType.Age, 0), (data.PlayerInfo.Dead, service.DaysLeft));

        game.Api.PlayerLife.ReviveChar(DeathType.Age);
        // 1 May plus 65 days is 5 July, three months after the old date of death.
        Assert.Equal(new DateTime(2078, 7, 5), data.Cycle.CurrentDate.AddDays(service.DaysLeft));
        Assert.EndsWith("\n65 days left", data.MainScreen.View!.CharacterAge.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void The_years_left_are_endless_while_an_elixir_works()
    {
        game.Api.Modifiers.AddModifier(ModifierType.Elixir, 1, 60, "tea");
        game.Context.Services.PlayerInfo.OnCheckInvulnerable();
        Assert.EndsWith("\n∞ left", game.Context.DynamicData.MainScreen.View!.CharacterAge.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void The_days_left_are_spelt_correctly_in_German()
    {
        game.Api.ChangeLocalization("de");
        game.World.Step();
        var data = game.Context.DynamicData;
        // Counted from the current date, so that 12 days remain wherever the calendar stands.
        data.PlayerInfo.AgeDeathTime = data.Cycle.CurrentDate.AddDays(12);
        game.Context.Services.PlayerInfo.UpdateDay();
        Assert.EndsWith("\n12 Tage übrig", data.MainScreen.View!.CharacterAge.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void Phrases_of_the_old_hero_do_not_reach_the_next_life()
    {
        game.Api.OnBirthday(70);
        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        Assert.Empty(game.Context.DynamicData.Character.NextCharacterMainMenuDialog);
    }
}
