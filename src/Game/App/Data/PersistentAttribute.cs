namespace Tovlin.App.Data;

/// <summary>Marks a field that is saved. It is a note for readers of the code and has no effect.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class PersistentAttribute : Attribute;

/// <summary>Kept for one life.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PlayerPersistent : PersistentAttribute;

/// <summary>Kept through all lives.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GlobalPersistent : PersistentAttribute;
