/*
 * Names the ways an exchange can end, which ServerResponseValidator.CheckResponse picks from and
 * by which MessageResultOperationFabric chooses the operation that closes the command.
 */
namespace Tovlin.Device.Server;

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
