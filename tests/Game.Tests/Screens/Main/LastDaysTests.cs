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

    [Theory]
    [InlineData(10, "Too little health\nLife -2 mo\nYou may reach 69 years and 10 months")]
    [InlineData(90, null)]
    public void Who_lives_unwell_sees_the_months_that_it_costs_him(float health, string? expected)
    {
        var services = game.Context.Services;
        game.Context.DynamicData.Health.Value.Value = health;
        services.PlayerInfo.UpdateMonth();
        game.World.Run(1);
        Assert.Equal(expected, Told());
    }

    [Fact]
    public void What_bad_health_costs_is_told_at_once_and_what_an_answer_costs_when_nothing_lies_over_it()
    {
        var services = game.Context.Services;
        game.Context.DynamicData.Health.Value.Value = 10;
        game.Api.Ui.ShowConfirmRaw("A question", "It came before the month ended.", "OK").Forget("asking");
        game.World.Run(1);
        services.PlayerInfo.AddAdditionalLifeTime(-6);
        game.World.Run(1);
        Assert.Null(Told());
        services.PlayerInfo.UpdateMonth();
        game.World.Step();
        Assert.Equal("Too little health\nLife -2 mo\nYou may reach 69 years and 4 months", Told());

        game.World.Run(5);
        Assert.Null(Told());
        services.ConfirmDialog.ForceHide();
        game.World.Run(1);
        Assert.Equal("Life -6 mo\nYou may reach 69 years and 4 months", Told());
    }

    [Fact]
    public void What_another_month_costs_is_read_as_long_though_the_last_news_is_just_going()
    {
        var services = game.Context.Services;
        game.Context.DynamicData.Health.Value.Value = 10;
        services.PlayerInfo.UpdateMonth();
        game.World.Run(3.6);
        services.PlayerInfo.UpdateMonth();
        game.World.Run(3);
        Assert.Equal("Too little health\nLife -2 mo\nYou may reach 69 years and 8 months", Told());
    }

    [Fact]
    public void Months_that_something_else_has_taken_are_not_blamed_on_his_health()
    {
        game.Context.DynamicData.Health.Value.Value = 10;
        game.Context.Services.PlayerInfo.AddAdditionalLifeTime(-6);
        game.World.Run(1);
        Assert.Equal("Life -6 mo\nYou may reach 69 years and 6 months", Told());
    }

    [Fact]
    public void What_he_had_yet_to_say_ends_with_his_life()
    {
        game.Api.OnBirthday(70);
        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        Assert.Empty(game.Context.DynamicData.Character.NextCharacterMainMenuDialog);
    }

    private string? Told() => game.World.Registry.Find<LifeNotice>() is { } notice
        ? string.Join('\n', new[] { notice.Reason, notice.Months, notice.Reach }.Where(line => line.Object.IsActive).Select(line => line.Text))
        : null;
}
