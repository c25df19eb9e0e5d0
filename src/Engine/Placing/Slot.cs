using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>One child of a layout while that is being worked out, and its rectangle inside the padding; y goes down.</summary>
internal struct Slot
{
    public required SceneObject Child;
    public LayoutItem? Item;
    public float X;
    public float Y;
    public float Width;
    public float Height;

    /// <summary>Its weight among those that share the free room; 0 for those that don't.</summary>
    public float Flex;

    /// <summary>Its length along the row or column, and the limits of it while room is shared.</summary>
    public float Length;
    public float Least;
    public float Most;

    /// <summary>The length is final; only the others still give or take.</summary>
    public bool IsSettled;

    /// <summary>
    /// Shares room among the flexible ones by their weights. Whoever would get too little or too much gets its limit, and
    /// the others share what then is left.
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

    /// <summary>Settles those whose limits bind, or all when the shares add up.</summary>
    private static float Settle(Span<Slot> slots, float shareOfOne, float surplus)
    {
        var taken = 0f;
        foreach (ref var slot in slots)
        {
            if (slot.IsSettled || slot.Flex <= 0)
                continue;
            var difference = slot.Length - shareOfOne * slot.Flex;
            if (MathF.Abs(surplus) > 0.001f && difference * surplus <= 0)
                continue;
            slot.IsSettled = true;
            taken += slot.Length;
        }

        return taken;
    }
}
