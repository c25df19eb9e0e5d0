namespace Tovlin.App.Data;

/// <summary>Marks a field that is saved. It is a note for readers of the code and has no effect.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class PersistentAttribute : Attribute;

/// <summary>Marks a field that is kept for one life.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PlayerPersistent : PersistentAttribute;

/// <summary>Marks a field that is kept through all lives.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GlobalPersistent : PersistentAttribute;
