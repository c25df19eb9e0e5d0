namespace Tovlin.Core.Saving;

/// <summary>Keeps one object under a name.</summary>
public interface ISaveProvider
{
    /// <summary>What is stored there, or the type's default when nothing is.</summary>
    T? Load<T>(string path);

    void Save<T>(string path, T data);
}
