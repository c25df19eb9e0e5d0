/*
 * Sorts a web request into a MessageResponseResultType by its connection result, status and
 * IsDone, and leaves both the type and an explaining text in the given log.
 */
using Tovlin.Engine.Services;
using static Tovlin.Device.Server.MessageResponseResultType;

namespace Tovlin.Device.Server;

/// <summary>Tells how a request has ended, before its answer is read.</summary>
public static class ServerResponseValidator
{
    public static MessageResponseResultType CheckResponse(WebRequest request, MessageLog log)
    {
        (log.ResultType, var text) = CheckResponseInternal(request);
        log.AppendResultString(text);
        return log.ResultType;
    }

    /// <summary>
    /// The first matching arm wins, so the single codes must stay above the general one: 503 gives
    /// TechnicalError, while 500 falls through to ServerCrash, whose text includes the body. A
    /// connection error is tested before any status. A finished request with a status from 1 to 399
    /// is a Success with no text.
    /// </summary>
    private static (MessageResponseResultType Type, string Text) CheckResponseInternal(WebRequest request)
    {
        var coded = $"Response Code {request.Status} {request.Error}";
        return request switch
        {
            { Result: WebResult.ConnectionError } => (NoInternet, request.Error),
            { Status: 401 } => (AuthorizationError, coded),
            { Status: 403 } => (PermissionError, coded),
            { Status: 404 } => (NotFoundError, coded),
            { Status: 422 } => (ValidationError, coded),
            { Status: 429 } => (DuplicateMessage, coded),
            { Status: 503 } => (TechnicalError, coded),
            { Status: 0 } => (ServerNotAvailable, coded),
            { Status: >= 400 } => (ServerCrash, request.Error + Environment.NewLine + request.Text),
            { IsDone: true } => (Success, ""),
            _ => (RequestWasNotDone, request.Error),
        };
    }
}
