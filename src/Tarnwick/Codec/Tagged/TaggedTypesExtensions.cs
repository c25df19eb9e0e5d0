using System.Collections;

namespace Tarnwick.Codec.Tagged;

/// <summary>Gives an object another class; it keeps what both classes write under the same tags.</summary>
public static class TaggedTypesExtensions
{
    public static void ChangeType<T>(ref T obj, Type type) => obj = (obj as ICfg).TryDecodeInto<T>(type);

    public static void TryChangeObjectType(this IList list, int index, Type type)
    {
        var element = list[index];
        ChangeType(ref element, type);
        list[index] = element;
    }
}
