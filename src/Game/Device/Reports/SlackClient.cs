using System.Net.Http;
using Newtonsoft.Json;
using Tovlin.Engine.Services;

namespace Tovlin.Device.Reports;

/// <summary>Sends requests to the team's chat. It is created on the main thread; then workers may use it.</summary>
public sealed class SlackClient
{
    private readonly WebClient _web = World.Current.Web;
    private readonly string _uri;
    private readonly string _uriFileUpload;

    public SlackClient(string webhookUrl, string apiUrl)
    {
        (_uri, _uriFileUpload) = (webhookUrl, apiUrl + "/api/files.upload");
        _web.IsEnabled = true;
    }

    public void PostMessage(string text, string? username = null, string? channel = null) =>
        PostMessage(new Payload(channel, username, "Log from game. Please see!", [new(text)]));

    public void PostMessage(Payload payload) => PostForm(_uri, new() { ["payload"] = JsonConvert.SerializeObject(payload) });

    /// <summary>Sends a text as a file. The token is only in the body, because addresses end up in logs.</summary>
    public void PostFileMessage(string token, string content, string channel) =>
        PostForm(_uriFileUpload, new() { ["token"] = token, ["channels"] = channel, ["filetype"] = "text", ["content"] = content });

    public Task UploadFileAsync(string token, string filePath, string channels) => Flow.OnWorker(() =>
    {
        using var form = new MultipartFormDataContent
        {
            { new StringContent(token), "token" },
            { new StringContent(channels), "channels" },
            { new ByteArrayContent(File.ReadAllBytes(filePath)), "file", Path.GetFileName(filePath) },
        };
        var answer = JsonConvert.DeserializeObject<SlackFileResponse>(_web.PostAndWait(_uriFileUpload, form));
        Console.WriteLine(answer is { ok: true } ? "Uploaded new file with id: " + answer.file?.id : "Uploaded new file to slack: failed");
    });

    private void PostForm(string address, Dictionary<string, string> fields)
    {
        using var form = new FormUrlEncodedContent(fields);
        _web.PostAndWait(address, form);
    }

    public sealed record Payload(string? Channel, string? Username, string? Text, List<Attachment>? attachments);

    public sealed record Attachment(string text);

    public sealed record SlackFileResponse(bool ok, string? error, SlackFile? file);

    public sealed record SlackFile(string? id, string? name);
}
