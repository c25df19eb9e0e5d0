namespace Tovlin.App.Data;

/// <summary>The root of everything the running game knows. One for each process, and never replaced.</summary>
public sealed class Context
{
    public StaticData StaticData = new();
    public DynamicData DynamicData = new();
    public Events Events = new();

    /// <summary>Set when the services are created.</summary>
    public Services Services = null!;

    /// <summary>Set right after the facade is created.</summary>
    public GameApi Api = null!;
}
