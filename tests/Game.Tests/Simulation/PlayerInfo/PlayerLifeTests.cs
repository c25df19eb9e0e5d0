/*
 * Checks the hero's life span, age, looks, mood and name through PlayerInfoService. The
 * constructor sets the ages and raises the load event, which plans the end of the life. Tests then
 * move the game's date or that end, call Update, UpdateDay or UpdateMonth by hand, and read the
 * result from the dynamic data. No frames need to run, so each test decides exactly which update
 * happens.
 */
using R3;

namespace Tovlin.Game.Tests.Simulation.PlayerInfo;

public sealed class PlayerLifeTests : IDisposable
{
    private readonly FrameOfGame game = new();

    public PlayerLifeTests()
    {
        (game.Context.StaticData.GeneralSettings.StartAge, game.Context.StaticData.GeneralSettings.MaxAge) = (18, 70);
        // The ages must be set before this event, because loading derives the end of the life from
        // them.
        game.Context.Events.SaveLoad.AfterDataLoaded!(new());
    }

    private PlayerInfoService Service => game.Context.Services.PlayerInfo;

    private PlayerInfoContainer.Dynamic Player => game.Context.DynamicData.PlayerInfo;

    private DateTime Today
    {
        get => game.Context.DynamicData.Cycle.CurrentDate;
        set => game.Context.DynamicData.Cycle.CurrentDate = value;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_first_life_ends_after_a_fixed_number_of_years()
    {
        // The life lasts 70 - 18 = 52 years, counted from the clock's present moment.
        var now = game.Clock.UtcNow;
        Assert.Equal(
            (18, now.AddYears(52), now.AddYears(52) - new DateTime(2026, 1, 20)), (Player.Age, Player.AgeDeathTime, Player.LifeTimeLeft));
    }

    /// <summary>
    /// A month is lost only if health is below 50 and more than 60 days remain. The three rows lie
    /// right at these limits, so 49 with 60 days and 50 with 61 both cost nothing.
    /// </summary>
    [Theory]
    [InlineData(49, 61, 1)]
    [InlineData(49, 60, 0)]
    [InlineData(50, 61, 0)]
    public void Low_health_shortens_the_heros_life_each_month_unless_its_end_is_near(float health, int days, int monthsLost)
    {
        game.Context.DynamicData.Health.Value.Value = health;
        var end = Player.AgeDeathTime = Today.AddDays(days);
        Service.UpdateMonth();
        Assert.Equal(end.AddMonths(-monthsLost), Player.AgeDeathTime);
        Assert.Equal(Player.AgeDeathTime - Today, Player.LifeTimeLeft);
    }

    /// <summary>
    /// The warning starts once fewer than 1095 days are left. On the last day itself the hero still
    /// lives, and death comes a day later, when the time left is held at zero instead of going
    /// negative.
    /// </summary>
    [Theory]
    [InlineData(3 * 365, false, DeathType.None)]
    [InlineData(3 * 365 - 1, true, DeathType.None)]
    [InlineData(0, true, DeathType.None)]
    [InlineData(-1, true, DeathType.Age)]
    public void The_player_is_warned_of_the_end_of_a_life_before_the_hero_dies(int daysLeft, bool isWarned, DeathType dead)
    {
        Player.AgeDeathTime = Today.AddDays(daysLeft);
        Service.UpdateMonth();
        Assert.Equal((isWarned, dead), (game.Context.DynamicData.Warnings.NeedShowAgeDeathSoon, Player.Dead));
        Assert.Equal(Math.Max(daysLeft, 0), Player.LifeTimeLeft.TotalDays);
    }

    [Fact]
    public void While_an_elixir_works_the_hero_does_not_age()
    {
        game.Context.DynamicData.Health.Value.Value = 10;
        var end = Player.AgeDeathTime;
        game.Api.Modifiers.AddModifier(ModifierType.Elixir, 1, 60, "a");
        var told = 0;
        game.Context.Events.PlayerInfo.AgeLeftChanged.Subscribe(_ => told++);
        Service.UpdateDay();
        Assert.Equal(0, told);
        Service.UpdateMonth();
        // The elixir doesn't protect the planned end: health of 10 still takes a month off it.
        // What changes is the time left, which is shown as a fixed 36000 days, and the listener is
        // told once, by the monthly update only.
        Assert.Equal((1, 36000, end.AddMonths(-1)), (told, Player.LifeTimeLeft.TotalDays, Player.AgeDeathTime));
        // The date is now past the planned end, where the monthly update would otherwise set
        // DeathType.Age.
        Today = end.AddDays(1);
        Service.UpdateMonth();
        Assert.Equal(DeathType.None, Player.Dead);
    }

    [Fact]
    public void The_heros_life_can_be_lengthened_and_shortened()
    {
        var end = Player.AgeDeathTime;
        Service.AddAdditionalLifeTime(-3);
        Assert.Equal((end.AddMonths(-3), end.AddMonths(-3) - Today), (Player.AgeDeathTime, Player.LifeTimeLeft));
    }

    /// <summary>Today is so many years after the planned end of the life. An elixir can keep the hero alive that long.</summary>
    [Theory]
    [InlineData(0, 24, 24)]
    [InlineData(30, 24, 24)]
    [InlineData(30, -6, -30 * 12 - 6)]
    [InlineData(-1, 24, 36)]
    public void Additional_months_count_from_today_if_the_end_has_long_passed(int yearsPastItsEnd, int months, int monthsLeft)
    {
        Today = Player.AgeDeathTime.AddYears(yearsPastItsEnd);
        Player.Dead = DeathType.Age;
        Service.AddAdditionalLifeTime(months);
        // The hero is marked dead beforehand, and comes back to life only if the new end lies in
        // the future.
        Assert.Equal(
            (Today.AddMonths(monthsLeft), monthsLeft > 0 ? DeathType.None : DeathType.Age), (Player.AgeDeathTime, Player.Dead));
    }

    /// <summary>
    /// Joy of 29 makes the hero sad even with good health. With full joy, health decides: 70 is
    /// happy and 69 neutral. The name is asked for at 18 but not at 17.
    /// </summary>
    [Theory]
    [InlineData(17, 80, 29, 0, Emotion.Sad, false)]
    [InlineData(18, 30, 100, 0, Emotion.Neutral, true)]
    [InlineData(30, 70, 100, 1, Emotion.Happy, true)]
    [InlineData(60, 69, 100, 4, Emotion.Neutral, true)]
    public void Looks_and_mood_depend_on_age_health_and_joy(int age, float health, float joy, int look, Emotion emotion, bool asksForName)
    {
        Player.Age = age;
        (game.Context.DynamicData.Health.Value.Value, game.Context.DynamicData.Joy.Value.Value) = (health, joy);
        Service.Update();
        Assert.Equal((look, emotion, asksForName), (Player.GrowOldState.Value, Player.CurrentEmotion.Value, Player.NeedToChange));
    }

    [Theory]
    [InlineData(true, "Ada")]
    [InlineData(false, "Felix Crumb")]
    public void A_chosen_name_and_the_number_of_deaths_are_kept_in_the_next_life(bool isChosen, string name)
    {
        if (isChosen)
            Service.ApplyName("Ada");
        // NeedToChange is worked out in Update, so it has to run before the flag is read.
        Service.Update();
        Assert.Equal(!isChosen, Player.NeedToChange);
        Player.Dead = DeathType.Manual;
        Player.Age = 40;
        game.Context.DynamicData.Death.DeathCount = 2;

        // The event carries empty data, so a chosen name and the death count can only survive from
        // the life in memory, while age and death are reset.
        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        Assert.Equal((name, DeathType.None, 18), (Player.Name, Player.Dead, Player.Age));
        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        Assert.Equal((name, isChosen, 2), (saved.PlayerInfo.Name, saved.PlayerInfo.NameChanged, saved.Death.DeathCount));
    }
}
