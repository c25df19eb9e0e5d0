namespace Tovlin.Simulation.Lives;

/// <summary>The data of health and joy.</summary>
[Pending("health and joy")]
public sealed class HealthJoyContainer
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
}
