using R3;

namespace Tovlin.Core.Basics;

/// <summary>Carries messages between features that don't know each other. Each running game has one.</summary>
public sealed class MessageBus
{
    private readonly Dictionary<Type, object> _streams = [];

    private static MessageBus Current => World.Current.Slot<MessageBus>();

    /// <summary>Calls all current subscribers before it returns.</summary>
    public static void Publish<T>(T message) => Current.Stream<T>().OnNext(message);

    public static Observable<T> Receive<T>() => Current.Stream<T>();

    private Subject<T> Stream<T>()
    {
        if (_streams.GetValueOrDefault(typeof(T)) is Subject<T> known)
            return known;
        var stream = new Subject<T>();
        _streams[typeof(T)] = stream;
        return stream;
    }
}
