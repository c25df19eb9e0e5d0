/*
 * Closes a command's OperationResult according to its ResponseResultType. ApplyResult picks an
 * operation for the type, and that operation calls Success or Fail with the command's
 * ResponseData. Only the type Success can lead to a successful end, and even then the code inside
 * the answer decides; the other types fail and are logged. No operation here calls End, so the
 * completion cell is left as it was.
 */
namespace Tovlin.Device.Server;

/// <summary>Ends a command's operation in the way that fits its result.</summary>
public interface MessageResultOperation
{
    Task Apply<T>(MessageCommand<T> command)
        where T : class, IResponse;
}

public sealed class MessageResultOperationFabric
{
    public Task ApplyResult<T>(MessageCommand<T> command)
        where T : class, IResponse => OperationFor(command.ResponseResultType).Apply(command);

    /// <summary>
    /// The guarded arm takes the defined types that have no arm of their own, so it must stay below
    /// them. NotFoundError (12), for instance, gets ErrorMessageResultOperation, while an undefined
    /// value such as 99 throws.
    /// </summary>
    private static MessageResultOperation OperationFor(MessageResponseResultType type) => type switch
    {
        MessageResponseResultType.None => new NoneMessageResultOperation(),
        MessageResponseResultType.Success => new SuccessMessageResultOperation(),
        MessageResponseResultType.NoInternet => new NoConnectionMessageResultOperation(),
        MessageResponseResultType.TechnicalError => new TechnicalResultOperation(),
        MessageResponseResultType.JsonInvalid => new JsonInvalidMessageResultOperation(),
        MessageResponseResultType.AuthorizationError => new AuthFailMessageResultOperation(),
        _ when Enum.IsDefined(type) => new ErrorMessageResultOperation(),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };
}

/// <summary>For an answer that could be read: its own code tells whether the command has succeeded.</summary>
public sealed class SuccessMessageResultOperation : MessageResultOperation
{
    public Task Apply<T>(MessageCommand<T> command)
        where T : class, IResponse
    {
        // A missing answer or a missing Result gives null here, which is not equal to Success, so
        // the command fails. AllGameCodeSuccess skips that check, and Success may then receive a
        // null answer.
        if (command.AllGameCodeSuccess || command.ResponseData?.Result?.Code == ResultCode.Success)
            command.OperationResult.Success(command.ResponseData);
        else
            command.OperationResult.Fail(command.ResponseData);
        return Task.CompletedTask;
    }
}

/// <summary>Fails the command, and logs the kind of failure.</summary>
public abstract class FailingMessageResultOperation : MessageResultOperation
{
    public Task Apply<T>(MessageCommand<T> command)
        where T : class, IResponse
    {
        // The command is failed before the text is built, so subscribers of the fail stream run
        // before the log entry appears.
        command.OperationResult.Fail(command.ResponseData);
        Log.Error(Describe(command));
        return Task.CompletedTask;
    }

    /// <summary>
    /// GetType gives the runtime class, so the subclasses without a body still log their own names.
    /// </summary>
    protected virtual string Describe<T>(MessageCommand<T> command)
        where T : class, IResponse => $"{command.GetType().FullName} {GetType().Name}";
}

public sealed class NoneMessageResultOperation : FailingMessageResultOperation;

public sealed class NoConnectionMessageResultOperation : FailingMessageResultOperation;

public sealed class TechnicalResultOperation : FailingMessageResultOperation;

public sealed class JsonInvalidMessageResultOperation : FailingMessageResultOperation;

public sealed class AuthFailMessageResultOperation : FailingMessageResultOperation;

public sealed class ErrorMessageResultOperation : FailingMessageResultOperation
{
    protected override string Describe<T>(MessageCommand<T> command) =>
        $"ErrorMessageResultOperation:  {command.GetType()} Json: {command.JsonResponse}";
}
