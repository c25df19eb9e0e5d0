namespace Tovlin.Core.Utils;

/// <summary>The base of a behaviour that exists once in the scene and is found there.</summary>
public abstract class Singleton<T> : Behaviour
    where T : Behaviour
{
    /// <summary>The behaviour in the scene. When it has ended, the next active one is found. None is ever created.</summary>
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
