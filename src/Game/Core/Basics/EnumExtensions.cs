using System.Globalization;

namespace Tovlin.Core.Basics;

public static class EnumExtensions
{
    /// <summary>Whether all flags of the request are set; true when it asks for none.</summary>
    public static bool Contains<T>(this Enum value, T request)
        where T : struct, Enum => (Bits(request) & ~Bits(value)) == 0;

    /// <summary>The value that a table's word names; an unknown word is an error.</summary>
    public static T ParseEnum<T>(this string value)
        where T : struct, Enum => Enum.Parse<T>(value, ignoreCase: true);

    public static IEnumerable<T> GetAllItems<T>()
        where T : struct, Enum => Enum.GetValues<T>();

    /// <summary>All members of T, whatever the value is.</summary>
    public static IEnumerable<T> GetAllItems<T>(this Enum value)
        where T : struct, Enum => GetAllItems<T>();

    /// <summary>All members of which every flag is set, "none" included.</summary>
    public static IEnumerable<T> GetAllSelectedItems<T>(this T value)
        where T : struct, Enum => GetAllItems<T>().Where(item => value.Contains(item));

    private static int Bits(Enum value) => Convert.ToInt32(value, CultureInfo.InvariantCulture);
}

public static class RandomExtensions
{
    /// <summary>Stands apart from the chance of the game, whose sequence stays as it is.</summary>
    internal static Chance Apart => World.Current.Slot<OwnChance>().Chance;

    /// <summary>Any member of an enumeration.</summary>
    public static T GetRandom<T>()
        where T : struct, Enum
    {
        var members = Enum.GetValues<T>();
        return members[Apart.Next(members.Length)];
    }

    private sealed class OwnChance
    {
        public Chance Chance { get; } = new(~(World.Current.Options.Seed ?? Time.UtcNow.Ticks));
    }
}
