namespace Tovlin.App.Data;

/// <summary>Tells the reader that a field is kept between starts of the game. It does nothing by itself.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class PersistentAttribute : Attribute;

/// <summary>Kept for one life.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PlayerPersistent : PersistentAttribute;

/// <summary>Kept through all lives.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GlobalPersistent : PersistentAttribute;
