namespace Tovlin.Device.Server;

public enum MessageHttpType
{
    Get = 0,
    Post = 1,
}

public enum ResultCode
{
    Fail = 0,
    Success = 200,
}

/// <summary>How an exchange with the game server ended.</summary>
public enum MessageResponseResultType
{
    None = 0,
    Success = 1,
    NoInternet = 2,
    ServerCrash = 3,
    ServerNotAvailable = 4,
    TechnicalError = 5,
    JsonInvalid = 6,
    UnknownError = 7,
    ExceptionInDataProcessing = 8,
    RequestWasNotDone = 9,
    AuthorizationError = 10,
    PermissionError = 11,
    NotFoundError = 12,
    ValidationError = 13,
    ClientSideProcessingError = 14,
    DuplicateMessage = 15,
}

public sealed class MessageResult
{
    public ResultCode Code;
    public string? message;
}

/// <summary>Base of every answer; it adds its own members.</summary>
public class ResponseBase
{
    public MessageResult? Result { get; set; }
}

/// <summary>What was sent, and how long it took.</summary>
public sealed record RequestData(string Uri, string? Json, IReadOnlyDictionary<string, string>? FormParameters)
{
    /// <summary>Milliseconds of the last attempt.</summary>
    public string Time { get; set; } = "";
}

/// <summary>Where the game server is, and how the game says who it is.</summary>
/// <param name="Url">Without one nothing is sent.</param>
/// <param name="Authorization">The whole value of the header. Credentials come from the player's own configuration.</param>
public sealed record ServerSetting(
    string Url, string Authorization, ServerSetting.EncodingType AcceptEncoding = ServerSetting.EncodingType.None)
{
    public enum EncodingType
    {
        None = 0,
        Gzip = 1,
    }

    public static ServerSetting WithCredential(string url, string credential, EncodingType encoding) =>
        new(url, "Basic " + credential, encoding);
}

/// <summary>The end of one command, to be awaited.</summary>
public sealed class OperationResult<T>
    where T : ResponseBase
{
    private readonly TaskCompletionSource _end = new();

    public T? Result { get; private set; }

    public string PayLoad { get; internal set; } = "";

    public bool IsSuccess { get; private set; }

    public bool InProcess => !_end.Task.IsCompleted;

    public Task WaitComplete() => _end.Task;

    internal void End(T? result, bool isSuccess)
    {
        (Result, IsSuccess) = (result, isSuccess);
        _end.TrySetResult();
    }
}

/// <summary>One question to the game server. Its own public fields are sent along.</summary>
public abstract class MessageCommand<T>(string path)
    where T : ResponseBase, new()
{
    public string Path { get; } = path;

    public Dictionary<string, string> ManualParameters { get; } = [];

    public virtual MessageHttpType HttpType => MessageHttpType.Get;

    public virtual bool NeedsAuth => true;

    public OperationResult<T> OperationResult { get; } = new();

    public RequestData? RequestData { get; internal set; }

    public MessageResponseResultType ResponseResultType { get; internal set; }

    public MessageCommand<T> Add(string name, string value)
    {
        ManualParameters[name] = value;
        return this;
    }

    /// <summary>Sends it beside the game. A failure is an answer, too.</summary>
    public OperationResult<T> Push(ServerSetting setting)
    {
        new MessageExecutorService(setting).Send(this).Forget($"asking the server for {Path}");
        return OperationResult;
    }
}
