using System.Collections;

namespace Tarnwick.Codec.Tagged;

/// <summary>Replaces an object by one of another class. Values that both classes store under the same tags are kept.</summary>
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
