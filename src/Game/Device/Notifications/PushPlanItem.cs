namespace Tovlin.Device.Notifications;

public enum PushType
{
    /// <summary>A reminder of a course or a job.</summary>
    Charged = 0,

    /// <summary>A reminder at a fixed time of day.</summary>
    Slot = 1,
}

public enum PushSlot
{
    None = 0,
    Morning = 1,
    Afternoon = 2,
    Evening = 3,
}

public enum PushKind
{
    Education = 0,
    Work = 1,
    Morning = 2,
    Afternoon = 3,
    Evening = 4,
}

/// <summary>One planned reminder, in local time. The keys of its texts begin with <c>TextRoot</c>.</summary>
public sealed record PushPlanItem(PushType Type, PushSlot Slot, PushKind Kind, DateTime FireTime, string TextRoot);
