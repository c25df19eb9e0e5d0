namespace Tovlin.Core.Saving;

/// <summary>A save and the path of its file.</summary>
public sealed record SaveContainer(string Id, string FilePath);
