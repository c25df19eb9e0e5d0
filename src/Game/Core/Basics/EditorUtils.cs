namespace Tovlin.Core.Basics;

public static class EditorUtils
{
    /// <summary>Only an editor keeps track of changed assets; the game hands the object back.</summary>
    public static T SetToDirty<T>(T obj) => obj;
}
