using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tovlin.Engine.Services;
using WebRequest = Tovlin.Engine.Services.WebRequest;

namespace Tovlin.Device.Server;

/// <summary>
/// Sends commands to the game server: two attempts, five seconds each, and whatever comes is an answer, never an exception.
/// </summary>
public sealed class MessageExecutorService(ServerSetting setting)
{
    private const int MaxTriesCount = 2;
    private const double RequestTimeout = 5;
    private const int PauseMs = 500;
    private const int BigMessageLength = 30000;

    public async Task Send<T>(MessageCommand<T> command)
        where T : ResponseBase, new()
    {
        T? answer = null;
        try
        {
            answer = await Exchange(command);
        }
        catch (Exception e)
        {
            command.ResponseResultType = MessageResponseResultType.ClientSideProcessingError;
            Log.Exception(e, $"asking the server for {command.Path}");
        }

        var isSuccess = command.ResponseResultType == MessageResponseResultType.Success && answer?.Result?.Code == ResultCode.Success;
        if (!isSuccess)
            Log.Error($"{command.GetType().FullName} {command.ResponseResultType}");
        command.OperationResult.End(answer, isSuccess);
    }

    private async Task<T?> Exchange<T>(MessageCommand<T> command)
        where T : ResponseBase, new()
    {
        if (setting.Url.Length == 0)
        {
            command.ResponseResultType = MessageResponseResultType.NoInternet;
            return null;
        }

        for (var attempt = 1; ; attempt++)
        {
            using var request = Build(command);
            var watch = Stopwatch.StartNew();
            await request.Send();
            command.RequestData!.Time = watch.ElapsedMilliseconds.ToString(CultureInfo.InvariantCulture);
            var type = command.ResponseResultType = Classify(request);
            command.OperationResult.PayLoad = request.Text;
            if (EndsRetrying(type))
                return IsRead(type) ? await Read(command, request) : null;
            if (attempt == MaxTriesCount)
                return null;
            if (type != MessageResponseResultType.NoInternet)
                await Flow.Delay(PauseMs);
        }
    }

    private WebRequest Build<T>(MessageCommand<T> command)
        where T : ResponseBase, new()
    {
        var fields = new Dictionary<string, string>();
        foreach (var field in command.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
            fields[field.Name] = Convert.ToString(field.GetValue(command), CultureInfo.InvariantCulture) ?? "";
        foreach (var (name, value) in command.ManualParameters)
            fields[name] = value;
        if (command.NeedsAuth)
            fields["unique_key"] = "";

        var web = World.Current.Web;
        var uri = setting.Url + command.Path;
        if (command.HttpType == MessageHttpType.Get)
            uri += "?" + string.Join("&", fields.Select(f => $"{WebUtility.UrlEncode(f.Key)}={WebUtility.UrlEncode(f.Value)}"));
        command.RequestData = new(uri, JsonConvert.SerializeObject(fields), command.HttpType == MessageHttpType.Post ? fields : null);

        var request = command.HttpType == MessageHttpType.Post ? web.PostForm(uri, fields) : web.Get(uri);
        request.TimeOut = RequestTimeout;
        if (setting.AcceptEncoding != ServerSetting.EncodingType.None)
            request.Headers["Accept-Encoding"] = setting.AcceptEncoding.ToString().ToLowerInvariant();
        request.Headers["Authorization"] = setting.Authorization;
        return request;
    }

    private static MessageResponseResultType Classify(WebRequest request) => request switch
    {
        { Result: WebResult.ConnectionError } => MessageResponseResultType.NoInternet,
        { Status: 401 } => MessageResponseResultType.AuthorizationError,
        { Status: 403 } => MessageResponseResultType.PermissionError,
        { Status: 404 } => MessageResponseResultType.NotFoundError,
        { Status: 422 } => MessageResponseResultType.ValidationError,
        { Status: 429 } => MessageResponseResultType.DuplicateMessage,
        { Status: 503 } => MessageResponseResultType.TechnicalError,
        { Status: 0 } => MessageResponseResultType.ServerNotAvailable,
        { Status: >= 400 } => MessageResponseResultType.ServerCrash,
        { IsDone: true } => MessageResponseResultType.Success,
        _ => MessageResponseResultType.RequestWasNotDone,
    };

    private static bool EndsRetrying(MessageResponseResultType type) => type is not (MessageResponseResultType.NoInternet
        or MessageResponseResultType.ServerCrash or MessageResponseResultType.ServerNotAvailable or MessageResponseResultType.UnknownError
        or MessageResponseResultType.DuplicateMessage);

    private static bool IsRead(MessageResponseResultType type) =>
        type is not (MessageResponseResultType.TechnicalError or MessageResponseResultType.AuthorizationError);

    private static async Task<T?> Read<T>(MessageCommand<T> command, WebRequest request)
        where T : ResponseBase, new()
    {
        var text = request.Text;
        var (answer, type) = text.Length > BigMessageLength ? await Flow.OnWorker(() => Parse<T>(text)) : Parse<T>(text);
        if (answer is not null)
        {
            // An error page may be JSON, too; only a good answer may leave out its result.
            answer.Result ??= new() { Code = request.Status < 400 ? ResultCode.Success : ResultCode.Fail };
        }

        command.ResponseResultType = type;
        return answer;
    }

    private static (T? Answer, MessageResponseResultType Type) Parse<T>(string text)
        where T : ResponseBase
    {
        JObject json;
        try
        {
            json = JObject.Parse(text);
        }
        catch (JsonException)
        {
            return (null, MessageResponseResultType.JsonInvalid);
        }

        if (!json.HasValues)
            return (null, MessageResponseResultType.JsonInvalid);
        try
        {
            return (json.ToObject<T>(JsonSerializer.Create(new() { NullValueHandling = NullValueHandling.Ignore })),
                MessageResponseResultType.Success);
        }
        catch (JsonException)
        {
            return (null, MessageResponseResultType.ExceptionInDataProcessing);
        }
    }
}
