namespace Tovlin.Device.Server;

public enum ResultCode
{
    Fail = 0,
    Success = 200,
}

/// <summary>The result that the server itself gives in its answer.</summary>
public sealed class MessageResult
{
    public ResultCode Code;
    public string? message;

    public MessageResult()
    {
    }

    public MessageResult(ResultCode code) => Code = code;
}

public interface IResponse
{
    MessageResult? Result { get; set; }
}

/// <summary>The base of all answers, which add their own members.</summary>
public class ResponseBase : IResponse
{
    public virtual MessageResult? Result { get; set; }
}

/// <summary>The answer of a time server.</summary>
public sealed class TimeResponse
{
    public int uk;
    public int di;
    public string? ts;
    public string? country_code;
}
