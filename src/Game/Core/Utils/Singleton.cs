namespace Tovlin.Core.Utils;

/// <summary>Base of a behaviour that stands once in the scene and is looked for there.</summary>
public abstract class Singleton<T> : Behaviour
    where T : Behaviour
{
    /// <summary>The same one while it lives, then the next that is switched on. None is ever made.</summary>
    public static T? Instance
    {
        get
        {
            var found = World.Current.Slot<Found>();
            return found.Instance = found.Instance.OrNull() ?? World.Current.Registry.Find<T>();
        }
    }

    private sealed class Found
    {
        public T? Instance { get; set; }
    }
}
