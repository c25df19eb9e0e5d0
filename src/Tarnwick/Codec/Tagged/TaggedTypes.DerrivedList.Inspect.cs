/*
 * Draws a selector of subclasses by display name, relying on DisplayNames and Types having the
 * same order.
 */
namespace Tarnwick.Codec.Tagged;

public static partial class TaggedTypes
{
    public sealed partial class DerrivedList
    {
        public ChangesToken Inspect_Select(ref Type? type)
        {
            var index = type is null ? -1 : Types.IndexOf(type);
            var picked = tavi.Select(ref index, DisplayNames);
            if (picked)
                type = Types[index];
            return picked;
        }
    }
}
