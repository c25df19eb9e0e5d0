namespace Tovlin.Tutorials;

/// <summary>How far a player has come in his first minutes. From 100 on they are over.</summary>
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

/// <summary>The data of the first steps of a new player.</summary>
public static class FtueContainer
{
    public sealed class Static
    {
        public const string Path = "FtueDefault";

        /// <summary>What a new life starts with, by name.</summary>
        public Dictionary<string, string> Map = [];

        /// <summary>A name that stands twice is logged and counts once.</summary>
        public async Task Load(Func<string, IPrototypeFileProvider> providerFactory)
        {
            var table = await CollectionRepository<FtueDefaultItemPrototype>.Load(Path, providerFactory(Path));
            Map = table.Get().ToDictionary(row => row.ID, row => row.Value);
        }
    }

    public sealed class Dynamic
    {
        public List<State> States = [];

        /// <summary>The chapters of the opening are being played.</summary>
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
