namespace Tovlin.Game.Tests.Assets;

/// <summary>The classes that tables may name, by the class or interface that they derive from.</summary>
internal static class Families
{
    private static readonly ILookup<string, Type> ByName =
        typeof(GameApi).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false }).ToLookup(type => type.Name);

    public static Type? Find(string family, string name) =>
        ByName[name].FirstOrDefault(type => Ancestors(type).Any(ancestor => ancestor.Name == family));

    private static IEnumerable<Type> Ancestors(Type type)
    {
        for (var ancestor = type.BaseType; ancestor is not null; ancestor = ancestor.BaseType)
            yield return ancestor;
        foreach (var face in type.GetInterfaces())
            yield return face;
    }
}
