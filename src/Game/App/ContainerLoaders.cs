using Providers = System.Func<string, Tovlin.Core.Tables.IPrototypeFileProvider>;

namespace Tovlin.App;

/// <summary>
/// Reads the tables of features that have several, or that keep them as lists or maps. <c>from</c> finds the file of a table.
/// </summary>
public static class ContainerLoaders
{
    /// <summary>Reads the food table. Each row parses its dishes when they are first used.</summary>
    public static Task LoadFood(this EnvironmentContainer.Static to, Providers from) =>
        from.Fill(to.FoodPrototypes, TovlinPrototypePaths.FoodPath);

    /// <summary>Reads the house table. Each row parses its prices when they are first used.</summary>
    public static Task LoadHouses(this EnvironmentContainer.Static to, Providers from) =>
        from.Fill(to.HousesPrototypes, TovlinPrototypePaths.HousesPath);

    public static async Task Load(this IapOffersNewContainer.Static to, Providers from)
    {
        to.Map = await from.Map<IapOffersNewPrototype>(IapOffersNewContainer.Static.Path);
        to.RouteMap = await from.Map<IapOffersRoutesPrototype>(IapOffersNewContainer.Static.RoutesPath);
    }

    public static async Task Load(this GymContainer.Static to, Providers from) =>
        to.List = await from.List<GymLevelPrototype>(GymContainer.Static.Path);

    private static Task Fill(this Providers from, IRepository repository, string name) => repository.Load(name, from(name));

    internal static async Task<List<T>> List<T>(this Providers from, string name)
        where T : class, IId =>
        await CollectionRepository<T>.LoadList(name, from(name)) ?? throw new FormatException($"{name} holds no list of records");

    private static async Task<Dictionary<string, T>> Map<T>(this Providers from, string name)
        where T : class, IId => (await from.List<T>(name)).ToDictionary(row => row.ID);
}
