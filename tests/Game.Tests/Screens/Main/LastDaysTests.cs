using System.Globalization;

namespace Tovlin.Game.Tests.Screens.Main;

public sealed class LastDaysTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.End();

    [Theory]
    [InlineData("2076-03-31", "2 left")]
    [InlineData("2078-03-31", "5 days left")]
    [InlineData("2078-04-04", "1 day left")]
    [InlineData("2078-04-16", "the last days")]
    public void The_plate_counts_the_years_and_at_last_the_days(string today, string expected)
    {
        var data = game.Context.DynamicData;
        data.Cycle.CurrentDate = DateTime.Parse(today, CultureInfo.InvariantCulture);
        data.PlayerInfo.AgeDeathTime = new(2078, 4, 5, 9, 0, 0);
        game.Context.Services.PlayerInfo.UpdateDay();
        Assert.Equal($"18 years\n{expected}", data.MainScreen.View!.CharacterAge.Text);
    }

    [Fact]
    public void One_more_summer_lasts_as_long_as_promised()
    {
        var (data, service) = (game.Context.DynamicData, game.Context.Services.PlayerInfo);
        (data.Cycle.CurrentDate, data.PlayerInfo.AgeDeathTime) = (new(2078, 5, 1), new(2078, 4, 5, 9, 0, 0));
        service.UpdateMonth();
        Assert.Equal((DeathType.Age, 0), (data.PlayerInfo.Dead, service.DaysLeft));

        game.Api.PlayerLife.ReviveChar(DeathType.Age);
        Assert.Equal(new DateTime(2078, 7, 5), data.Cycle.CurrentDate.AddDays(service.DaysLeft));
        Assert.EndsWith("\n65 days left", data.MainScreen.View!.CharacterAge.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void In_German_the_days_keep_their_capital()
    {
        game.Api.ChangeLocalization("de");
        game.World.Step();
        var data = game.Context.DynamicData;
        data.PlayerInfo.AgeDeathTime = data.Cycle.CurrentDate.AddDays(12);
        game.Context.Services.PlayerInfo.UpdateDay();
        Assert.EndsWith("\n12 Tage übrig", data.MainScreen.View!.CharacterAge.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void What_he_had_yet_to_say_ends_with_his_life()
    {
        game.Api.OnBirthday(70);
        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        Assert.Empty(game.Context.DynamicData.Character.NextCharacterMainMenuDialog);
    }
}
