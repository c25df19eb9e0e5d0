namespace Tovlin.Game.Tests.Simulation.Character;

public sealed class PhraseTests : IDisposable
{
    private readonly FrameOfGame game = new();

    public PhraseTests()
    {
        game.Fill(
            game.Context.StaticData.PhrasesPrototype,
            """
            [
              {"ID": "villa", "Type": "Custom", "Phrases": "villa.1"},
              {"ID": "homes", "Type": "Home", "Phrases": " home.1 ,, home.2,"},
              {"ID": "meals", "Type": "Food", "Phrases": "food.1"},
              {"ID": "jokes", "Type": "Joke", "Phrases": "joke.1"},
              {"ID": "rides", "Type": "Transport", "Phrases": " , "},
              {"ID": "partner_1", "Type": "BirthDay", "Phrases": "hello, first"},
              {"ID": "partner_2", "Type": "BirthDay", "Phrases": "hello, second"},
              {"ID": "danger", "Type": "LowMoney", "Phrases": "danger, risk, trouble, peril"}
            ]
            """);
        game.Context.Events.Loading.OnLoadStep.OnNext(3);
    }

    private CharacterSystem Hero => game.Context.Services.Character;

    private CharacterContainer.Dynamic State => game.Context.DynamicData.Character;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(PropertyType.Home, "villa", PhraseType.Custom)]
    [InlineData(PropertyType.Home, "hut", PhraseType.Home)]
    [InlineData(PropertyType.Food, "soup", PhraseType.Food)]
    [InlineData(PropertyType.Transport, "bike", null)]
    [InlineData(PropertyType.Clothes, "hat", null)]
    public void A_purchase_is_talked_about(PropertyType type, string key, PhraseType? phrase)
    {
        State.PendingFoodBoughtPhrase = new();
        Hero.OnPropertyBought(new Thing(type, key));
        Assert.Equal(phrase is { } expected ? [expected] : [], State.NextCharacterMainMenuDialog.Keys);
        Assert.Equal(key, Assert.Single(State.UpdatedProperty).Key);
        if (type == PropertyType.Food)
            Assert.Same(State.NextCharacterMainMenuDialog[PhraseType.Food], State.PendingFoodBoughtPhrase);
    }

    [Fact]
    public void The_latest_purchase_of_each_kind_is_remembered_last()
    {
        foreach (var (type, key) in new[] { (PropertyType.Home, "hut"), (PropertyType.Food, "soup"), (PropertyType.Home, "villa") })
            Hero.OnPropertyBought(new Thing(type, key));
        Assert.Equal(["soup", "villa"], State.UpdatedProperty.Select(row => row.Key));
    }

    [Fact]
    public void No_line_comes_again_before_the_others_had_their_turn()
    {
        var lines = new CharacterSystem.PhraseData("", PhraseType.Work, CharacterEmotionType.Pride, ["a", "b", "c"]);
        var said = Enumerable.Range(0, 60).Select(_ => lines.AnyKey()).ToList();
        Assert.All(Enumerable.Range(0, 58), i => Assert.Equal(3, said.Skip(i).Take(3).Distinct().Count()));
    }

    [Fact]
    public void A_line_that_two_rows_share_is_not_said_twice_in_a_row()
    {
        var said = Enumerable.Range(0, 40).Select(i => Hero.GetPartnersWords($"{1 + (i / 3 % 2)}")!.Phrase).ToList();
        Assert.DoesNotContain(said.Zip(said.Skip(1)), pair => pair.First == pair.Second);
    }

    [Fact]
    public void What_was_said_last_is_not_said_first_after_a_restart()
    {
        var said = Hero.GetPartnersWords("1")!.Phrase;
        PersistentData save = new();
        game.Context.Events.SaveLoad.BeforeDataSave!(save);
        for (var start = 0; start < 20; start++)
        {
            game.Context.Events.SaveLoad.AfterDataLoaded!(save);
            game.Context.Events.Loading.OnLoadStep.OnNext(3);
            Assert.NotEqual(said, Hero.GetPartnersWords("1")!.Phrase);
        }
    }

    [Fact]
    public void A_warning_has_its_own_words_first_and_then_others_each_time() =>
        Assert.Equal(["danger", "risk", "trouble", "peril", "danger"], Enumerable.Range(0, 5).Select(_ => Hero.GetLine("danger")));

    [Fact]
    public void He_speaks_of_a_purchase_before_his_birthday()
    {
        State.NextCharacterMainMenuDialog[PhraseType.BirthDay] = new() { Type = PhraseType.BirthDay };
        Hero.OnPropertyBought(new Thing(PropertyType.Home, "hut"));
        Assert.Equal([PhraseType.Home, PhraseType.BirthDay], State.NextCharacterMainMenuDialog.Keys);
    }

    [Fact]
    public void Keys_are_cut_at_commas_and_blanks() =>
        Assert.Equal(["home.1", "home.2"], Hero.GetPhraseByType(PropertyType.Home, "")!.Values);

    [Fact]
    public void A_joke_waits_until_it_was_told()
    {
        Hero.OnJoke();
        var joke = State.NextCharacterMainMenuDialog[PhraseType.Joke];
        Hero.OnJoke();
        Assert.Same(joke, State.NextCharacterMainMenuDialog[PhraseType.Joke]);
        Hero.OnSalary();
        Assert.Single(State.NextCharacterMainMenuDialog);
    }

    private sealed class Thing : BaseElementPrototype
    {
        public Thing(PropertyType type, string key) => (Type, Key) = (type, key);
    }
}
