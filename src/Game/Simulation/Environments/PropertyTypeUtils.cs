namespace Tovlin.Simulation.Environments;

public static class PropertyTypeUtils
{
    /// <summary>Home, clothes, transport, food and relationships.</summary>
    public static bool IsEnvironment(this PropertyType type) => type is >= PropertyType.Home and <= PropertyType.Relations;
}
