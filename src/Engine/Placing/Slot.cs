using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>A child of a layout during its calculation. Its rectangle is relative to the padding, with y going down.</summary>
internal struct Slot
{
    public required SceneObject Child;
    public LayoutItem? Item;
    public float X;
    public float Y;
    public float Width;
    public float Height;

    /// <summary>The child's weight when free space is shared; 0 if it takes no part.</summary>
    public float Flex;

    /// <summary>The child's length along the row or column, with its limits while space is shared.</summary>
    public float Length;
    public float Least;
    public float Most;

    /// <summary>Whether the length is final. Space is shared only among the others.</summary>
    public bool IsSettled;

    /// <summary>
    /// Shares space among the flexible children by their weights. A child whose share is beyond its limits gets the limit, and the others
    /// share the rest.
    /// </summary>
    public static void Share(Span<Slot> slots, float room)
    {
        room = MathF.Max(room, 0);
        while (true)
        {
            var weights = 0f;
            foreach (ref var slot in slots)
                weights += slot.IsSettled ? 0 : slot.Flex;
            if (weights <= 0)
                return;

            var surplus = 0f;
            foreach (ref var slot in slots)
            {
                if (slot.IsSettled || slot.Flex <= 0)
                    continue;
                var share = room * slot.Flex / weights;
                slot.Length = MathF.Max(slot.Least, MathF.Min(share, slot.Most));
                surplus += slot.Length - share;
            }

            room -= Settle(slots, room / weights, surplus);
        }
    }

    /// <summary>Settles the children whose limits apply, or all if the shares add up.</summary>
    private static float Settle(Span<Slot> slots, float spacePerWeight, float surplus)
    {
        var taken = 0f;
        foreach (ref var slot in slots)
        {
            if (slot.IsSettled || slot.Flex <= 0)
                continue;
            var difference = slot.Length - spacePerWeight * slot.Flex;
            if (MathF.Abs(surplus) > 0.001f && difference * surplus <= 0)
                continue;
            slot.IsSettled = true;
            taken += slot.Length;
        }

        return taken;
    }
}
