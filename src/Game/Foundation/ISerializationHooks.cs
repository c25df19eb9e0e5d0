namespace Tovlin.Foundation;

/// <summary>
/// Something that changes its shape to be stored. Whoever writes and reads it calls these; JSON files do so by themselves.
/// </summary>
public interface ISerializationHooks
{
    void OnBeforeSerialize();

    void OnAfterDeserialize();
}
