using System.Diagnostics;
using System.Globalization;
using Newtonsoft.Json.Linq;
using Tovlin.Core.Utils.Internet;
using Tovlin.Engine.Services;
using static Tovlin.Device.Server.MessageResponseResultType;

namespace Tovlin.Device.Server;

/// <summary>
/// Sends commands to the game server, in up to two attempts of five seconds each. A failure becomes a result, never an exception.
/// </summary>
public sealed class MessageExecutorService : IMessageExecutorService
{
    private const int MaxTriesCount = 2;

    /// <summary>Longer answers are parsed on a worker, so that they don't hold up the frames.</summary>
    private const int BigMessageLength = 30000;

    /// <summary>Seconds that each attempt may take.</summary>
    private const int RequestTimeout = 5;
    private const int CheckIntervalMs = 100;
    private const int RetryDelayMs = 500;

    private readonly MessageResponseParser _responseParser = new();
    private readonly MessageResultOperationFabric _messageResultFabric = new();

    /// <summary>The commands that are being sent or wait for their answer.</summary>
    private readonly LinkedList<IMessage> _executingMesasges = [];
    private readonly AsyncRunner _asyncService = new();
    private ServerSetting _serverSetting = ServerSetting.Default;
    private MessageRequestFabric _messageRequest;

    public MessageExecutorService() => _messageRequest = new(_serverSetting);

    /// <summary>How long the answers have taken, by path.</summary>
    public Dictionary<string, MessageStatisticData> Statistic { get; } = [];

    /// <summary>Whether the result is final, because another attempt wouldn't change it.</summary>
    public static bool IsWebRequestComplete(MessageResponseResultType type) =>
        type is not (NoInternet or ServerCrash or ServerNotAvailable or UnknownError or DuplicateMessage);

    /// <summary>Whether the server's answer can be parsed.</summary>
    public static bool IsWebRequestCanParse(MessageResponseResultType type) =>
        IsWebRequestComplete(type) && type is not (TechnicalError or AuthorizationError);

    /// <summary>Waits until the internet can be reached, but no longer than this many seconds.</summary>
    public static async Task WaitConnection(float timeout)
    {
        if (!InternetReachabilityService.IsReachable)
            InternetReachabilityService.CheckConnection();
        while (!InternetReachabilityService.IsReachable && (timeout -= CheckIntervalMs / 1000f) >= 0)
            await Flow.Delay(CheckIntervalMs);
    }

    public void Initialize() => MessageExecutorUtils.Initialize(this);

    /// <summary>Sends a command. If a server setting is given, all later commands use it, too.</summary>
    public void PushMessage<T>(MessageCommand<T> command, ServerSetting? setting)
        where T : class, IResponse => PushMessageInner(command, setting).Forget($"asking the server for {command.Path}");

    public void AppendStatistic(string path, long milliseconds)
    {
        if (Statistic.TryGetValue(path, out var timings))
            timings.Append(milliseconds);
        else
            Statistic[path] = new(milliseconds);
    }

    /// <summary>The slowest and the average answer of each path, as text.</summary>
    public string GetServiceInfo() =>
        string.Concat(Statistic.Select(s => $"{s.Key} Max: {s.Value.Max} ms. Average: {s.Value.Average} ms.{Environment.NewLine}"));

    private async Task PushMessageInner<T>(MessageCommand<T> command, ServerSetting? setting)
        where T : class, IResponse
    {
        if (setting is not null)
            (_serverSetting, _messageRequest) = (setting, new(setting));
        _executingMesasges.AddLast(command);
        try
        {
            await SendProcess(command);
        }
        finally
        {
            _executingMesasges.Remove(command);
        }
    }

    private async Task SendProcess<T>(MessageCommand<T> command)
        where T : class, IResponse
    {
        (command.ResponseData, command.JsonResponse, command.Payload) = (null, null, "");
        try
        {
            var (type, status) = await SendWithRetry(command);
            command.ResponseResultType = IsWebRequestCanParse(type) ? await Read(command, status) : type;
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Log.Exception(e, $"asking the server for {command.Path}");
            command.ResponseResultType = ClientSideProcessingError;
        }

        command.OperationResult.PayLoad = command.Payload;
        await _messageResultFabric.ApplyResult(command);
        command.OnComplete();
    }

    private async Task<(MessageResponseResultType Type, int Status)> SendWithRetry<T>(MessageCommand<T> command)
        where T : class, IResponse
    {
        for (var attempt = 1; ; attempt++)
        {
            using var scope = StartupTrace.Scope("MessageExecutor.Request:" + command.Path);
            using var request = _messageRequest.GetWebRequest(command);
            command.MessageLog = new();

            // Without a server's address the game is played offline.
            if (!request.Address.Contains(Uri.SchemeDelimiter))
                return (NoInternet, 0);

            var type = await SendOnce(command, request);
            var isFinished = IsWebRequestComplete(type);
            if (!isFinished && type != NoInternet)
                await Flow.Delay(RetryDelayMs);
            if (isFinished || attempt == MaxTriesCount)
                return (type, request.Status);
        }
    }

    private async Task<MessageResponseResultType> SendOnce<T>(MessageCommand<T> command, WebRequest request)
        where T : class, IResponse
    {
        var watch = OnWebRequestStart(request);
        await request.SendAndPoll(CheckIntervalMs);
        var milliseconds = OnWebRequestEnd(command, watch);

        var type = ServerResponseValidator.CheckResponse(request, command.MessageLog);
        StartupTrace.Mark($"MessageExecutor.RequestResult:{command.Path}:status={type}:ms={milliseconds}");
        command.Payload = request.Text;
        return type;
    }

    private static Stopwatch OnWebRequestStart(WebRequest request)
    {
        World.Current.Web.IsEnabled = true;
        request.TimeOut = RequestTimeout;
        return Stopwatch.StartNew();
    }

    /// <summary>Notes how long the server took, and returns it in milliseconds.</summary>
    private long OnWebRequestEnd<T>(MessageCommand<T> command, Stopwatch watch)
        where T : class, IResponse
    {
        var milliseconds = watch.ElapsedMilliseconds;
        command.RequestData!.Time = milliseconds.ToString(CultureInfo.InvariantCulture);
        AppendStatistic(command.Path, milliseconds);
        return milliseconds;
    }

    private async Task<MessageResponseResultType> Read<T>(MessageCommand<T> command, int status)
        where T : class, IResponse
    {
        var (type, secretKey) = (None, _serverSetting.SecretKey);
        if (command.Payload.Length > BigMessageLength)
            await _asyncService.Run(Parse);
        else
            Parse();

        // A server can send an error as JSON, too. If that JSON names no result, the command has failed.
        var result = command.JsonResponse?.GetValue(nameof(IResponse.Result), StringComparison.OrdinalIgnoreCase);
        if (status >= 400 && result is not JObject && command.ResponseData is { } errorPage)
            errorPage.Result = new(ResultCode.Fail);
        return type;

        void Parse() => type = _responseParser.ParseResult(command.Payload, command, secretKey);
    }
}
