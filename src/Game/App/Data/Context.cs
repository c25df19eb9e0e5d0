namespace Tovlin.App.Data;

/// <summary>The root of all data of one running game. It stays the same from the game's start to its end.</summary>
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
