/*
 * Purchases, jokes and a salary are reported to CharacterSystem, and the dialogs it queues for the
 * main menu are read back from its state. The constructor fills the phrase table first and raises
 * load step 3 afterwards. The tests then call the system through Hero and inspect State. xUnit
 * builds a new instance for each test case, so no dialog carries over.
 */
namespace Tovlin.Game.Tests.Simulation.Character;

public sealed class PhraseTests : IDisposable
{
    private readonly FrameOfGame game = new();

    public PhraseTests()
    {
        // The "homes" row has stray blanks and empty entries, and "rides" holds nothing but
        // separators, so a transport purchase finds a row without a usable phrase. Clothes have no
        // row at all.
        game.Fill(
            game.Context.StaticData.PhrasesPrototype,
            """
            [
              {"ID": "villa", "Type": "Custom", "Phrases": "villa.1"},
              {"ID": "homes", "Type": "Home", "Phrases": " home.1 ,, home.2,"},
              {"ID": "meals", "Type": "Food", "Phrases": "food.1"},
              {"ID": "jokes", "Type": "Joke", "Phrases": "joke.1"},
              {"ID": "rides", "Type": "Transport", "Phrases": " , "}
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
    public void The_hero_says_something_about_a_purchase(PropertyType type, string key, PhraseType? phrase)
    {
        // A fresh object goes in first, so the later Assert.Same can pass only if the purchase
        // replaces it with the queued dialog.
        State.PendingFoodBoughtPhrase = new();
        Hero.OnPropertyBought(new Thing(type, key));
        // A null phrase means no dialog at all. The home "villa" expects Custom alone: the row
        // with its ID wins over the Home row.
        Assert.Equal(phrase is { } expected ? [expected] : [], State.NextCharacterMainMenuDialog.Keys);
        Assert.Equal(key, Assert.Single(State.UpdatedProperty).Key);
        if (type == PropertyType.Food)
            Assert.Same(State.NextCharacterMainMenuDialog[PhraseType.Food], State.PendingFoodBoughtPhrase);
    }

    [Fact]
    public void Only_the_latest_purchase_of_each_kind_is_kept_and_the_newest_is_last()
    {
        foreach (var (type, key) in new[] { (PropertyType.Home, "hut"), (PropertyType.Food, "soup"), (PropertyType.Home, "villa") })
            Hero.OnPropertyBought(new Thing(type, key));
        // The second home removes "hut" and goes behind "soup" instead of taking the old place.
        Assert.Equal(["soup", "villa"], State.UpdatedProperty.Select(row => row.Key));
    }

    [Fact]
    public void The_keys_of_phrases_are_separated_by_commas_and_spaces() =>
        Assert.Equal(["home.1", "home.2"], Hero.GetPhraseByType(PropertyType.Home, "")!.Values);

    [Fact]
    public void A_waiting_joke_is_not_replaced_by_another_one()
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
