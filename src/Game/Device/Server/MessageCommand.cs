using System.Globalization;
using Newtonsoft.Json;
using Tovlin.Engine.Services;

namespace Tovlin.Device.Server;

/// <summary>A message that can be sent. All commands of one class are equal, whatever they hold.</summary>
public abstract class MessageCommand<T>(string path) : Message<T>(path)
    where T : class, IResponse
{
    private Action<OperationResult<T>>? _onCompleteOperation;

    [JsonIgnore] public OperationResult<T> OperationResult { get; } = new();

    [JsonIgnore] public RequestData? RequestData { get; set; }

    /// <summary>A ready-made request, which is sent as it is; null if one is to be made from the message.</summary>
    public virtual WebRequest? GetRequest() => null;

    public MessageCommand<T> Add(string name, string value)
    {
        ManualParameters[name] = value;
        return this;
    }

    public MessageCommand<T> Add(string name, int value) => Add(name, value.ToString(CultureInfo.InvariantCulture));

    public MessageCommand<T> Add(string name, bool value) => Add(name, value.ToString());

    public MessageCommand<T> AddEnum(string name, Enum value) => Add(name, value.ToString());

    /// <summary>Sends the message without waiting for the answer. The callback is called after a failure, too.</summary>
    public OperationResult<T> Push(Action<OperationResult<T>>? onComplete = null, ServerSetting? serverSetting = null)
    {
        _onCompleteOperation = onComplete;
        OperationResult.Start();
        MessageExecutorUtils.Push(this, serverSetting);
        return OperationResult;
    }

    public void OnComplete()
    {
        try
        {
            _onCompleteOperation?.Invoke(OperationResult);
        }
        finally
        {
            OperationResult.End();
        }
    }

    public override bool Equals(object? obj) => obj?.GetType() == GetType();

    public override int GetHashCode() => GetType().FullName!.GetHashCode();
}
