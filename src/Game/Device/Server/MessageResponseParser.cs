using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Device.Server;

/// <summary>Reads an answer into its command. It touches nothing else, so it may run on a worker.</summary>
public sealed class MessageResponseParser
{
    /// <summary>Reads an answer. The key isn't needed, because answers aren't signed.</summary>
    public MessageResponseResultType ParseResult<T>(string text, Message<T> command, string secretKey)
        where T : class, IResponse
    {
        JObject json;
        try
        {
            json = JObject.Parse(text);
        }
        catch (JsonException e)
        {
            command.MessageLog.AppendResultString(Describe(e));
            return MessageResponseResultType.JsonInvalid;
        }

        command.MessageLog.AppendResultString(text);
        return json.HasValues ? ReadRecord(json, command) : MessageResponseResultType.JsonInvalid;
    }

    private static MessageResponseResultType ReadRecord<T>(JObject json, Message<T> command)
        where T : class, IResponse
    {
        try
        {
            var answer = json.ToObject<T>(JsonSerializer.Create(new() { NullValueHandling = NullValueHandling.Ignore }))!;
            answer.Result ??= new(ResultCode.Success);
            (command.ResponseData, command.JsonResponse) = (answer, json);
            return MessageResponseResultType.Success;
        }
        catch (Exception e)
        {
            Log.Error(Describe(e));
            command.MessageLog.AppendResultString(Describe(e));
            return MessageResponseResultType.ExceptionInDataProcessing;
        }
    }

    private static string Describe(Exception e) => e.Message + Environment.NewLine + e.StackTrace;
}
