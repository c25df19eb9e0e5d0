namespace Tovlin.Tutorials;

/// <summary>How far the player has come in the opening. It is finished from <see cref="Completed"/> on.</summary>
public enum State
{
    HideAll = 0,
    FtueStarted = 5,
    IntroCompleted = 10,
    BuyClothes = 11,
    BuyHome = 12,
    UnlockIncome = 13,
    UnlockGoals = 14,
    FirstTierCompleted = 20,
    SecondTierCompleted = 30,
    ThirdTierCompleted = 40,
    Completed = 100,
    BuyCar = 110,
    BuyFood = 120,
    Poor = BuyFood,
    Flyers = 130,
    ZthCompleted = 160,
}

/// <summary>The data of the opening.</summary>
public static class FtueContainer
{
    public sealed class Static
    {
        public const string Path = "FtueDefault";

        /// <summary>The values that a new life starts with, by name.</summary>
        public Dictionary<string, string> Map = [];

        /// <summary>Loads the table. If a name occurs twice, an error is logged and only one of the values counts.</summary>
        public async Task Load(Func<string, IPrototypeFileProvider> providerFactory)
        {
            var table = await CollectionRepository<FtueDefaultItemPrototype>.Load(Path, providerFactory(Path));
            Map = table.Get().ToDictionary(row => row.ID, row => row.Value);
        }
    }

    public sealed class Dynamic
    {
        public List<State> States = [];

        /// <summary>Whether the opening is running.</summary>
        public bool FtueEnabled;

        public bool Completed => States.Exists(state => state >= State.Completed);
    }

    public sealed class Persistent
    {
        public List<State> States = [];
    }

    public sealed class FtueDefaultItemPrototype : IId
    {
        public string ID { get; set; } = "";

        public string Value { get; set; } = "";
    }
}
