namespace Tovlin.Device.Server;

public interface IMessageExecutorService
{
    void PushMessage<T>(MessageCommand<T> command, ServerSetting? setting)
        where T : class, IResponse;
}

/// <summary>Passes commands to the message executor of the running game.</summary>
public static class MessageExecutorUtils
{
    public static void Initialize(IMessageExecutorService executor) => World.Current.Slot<Holder>().Executor = executor;

    public static void Push<T>(MessageCommand<T>? command, ServerSetting? setting)
        where T : class, IResponse
    {
        if (command is null)
            return;
        var executor = World.Current.Slot<Holder>().Executor ?? throw new InvalidOperationException("No message executor is installed");
        executor.PushMessage(command, setting);
    }

    private sealed class Holder
    {
        public IMessageExecutorService? Executor { get; set; }
    }
}
