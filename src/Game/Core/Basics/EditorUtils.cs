namespace Tovlin.Core.Basics;

public static class EditorUtils
{
    /// <summary>Returns the object unchanged. Only an editor keeps track of changed assets.</summary>
    public static T SetToDirty<T>(T obj) => obj;
}
