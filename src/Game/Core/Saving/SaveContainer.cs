namespace Tovlin.Core.Saving;

/// <summary>A save and the file in which it lies.</summary>
public sealed record SaveContainer(string Id, string FilePath);
