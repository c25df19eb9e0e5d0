using System.Text.RegularExpressions;

namespace Tovlin.Game.Tests.Screens.Main;

public sealed class LastDaysTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.End();

    [Theory]
    [InlineData(800, "2 left")]
    [InlineData(1, "1 day left")]
    [InlineData(0, "the last days")]
    [InlineData(-5, "the last days")]
    public void The_plate_never_counts_down_to_nothing_while_he_lives(int days, string expected)
    {
        var data = game.Context.DynamicData;
        data.PlayerInfo.AgeDeathTime = data.Cycle.CurrentDate.AddDays(days);
        game.Context.Services.PlayerInfo.UpdateDay();
        Assert.Equal($"18 years\n{expected}", data.MainScreen.View!.CharacterAge.Text);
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
    public void The_months_that_a_life_lost_wait_until_nothing_lies_over_them()
    {
        var services = game.Context.Services;
        game.Context.DynamicData.Health.Value.Value = 10;
        services.PlayerInfo.UpdateMonth();
        game.Api.Ui.ShowConfirmRaw("A warning", "It came with the month.", "OK").Forget("warning");
        game.World.Run(4);
        services.PlayerInfo.UpdateMonth();
        Assert.Null(Told());

        services.ConfirmDialog.ForceHide();
        game.World.Run(1);
        Assert.Equal("Too little health\nLife -4 mo\nYou may reach 69 years and 8 months", Told());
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

    private string? Told() =>
        game.Context.Services.FxService.TextFx.Active.SingleOrDefault() is { } words ? Regex.Replace(words.Text, "<[^>]*>", "") : null;
}
