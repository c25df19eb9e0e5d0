namespace Tovlin.Features.Gyms;

/// <summary>The data of the gym.</summary>
[Pending("the gym")]
public sealed class GymContainer
{
    public sealed class Static
    {
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
