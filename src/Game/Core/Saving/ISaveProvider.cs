namespace Tovlin.Core.Saving;

/// <summary>Stores objects by name.</summary>
public interface ISaveProvider
{
    /// <summary>The stored object, or the type's default if there is none.</summary>
    T? Load<T>(string path);

    void Save<T>(string path, T data);
}
