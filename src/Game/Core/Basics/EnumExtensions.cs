using System.Globalization;

namespace Tovlin.Core.Basics;

public static class EnumExtensions
{
    /// <summary>Whether all requested flags are set; true if none is requested.</summary>
    public static bool Contains<T>(this Enum value, T request)
        where T : struct, Enum => (Bits(request) & ~Bits(value)) == 0;

    /// <summary>The member with this name, in capitals or small letters. Throws if there is none.</summary>
    public static T ParseEnum<T>(this string value)
        where T : struct, Enum => Enum.Parse<T>(value, ignoreCase: true);

    public static IEnumerable<T> GetAllItems<T>()
        where T : struct, Enum => Enum.GetValues<T>();

    /// <summary>All members of T. The value itself makes no difference.</summary>
    public static IEnumerable<T> GetAllItems<T>(this Enum value)
        where T : struct, Enum => GetAllItems<T>();

    /// <summary>All members whose flags are all set, "none" included.</summary>
    public static IEnumerable<T> GetAllSelectedItems<T>(this T value)
        where T : struct, Enum => GetAllItems<T>().Where(item => value.Contains(item));

    private static int Bits(Enum value) => Convert.ToInt32(value, CultureInfo.InvariantCulture);
}

public static class RandomExtensions
{
    /// <summary>Random numbers apart from those of the game, whose sequence must not change.</summary>
    internal static Chance Apart => World.Current.Slot<OwnChance>().Chance;

    /// <summary>A random member of the enumeration.</summary>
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
