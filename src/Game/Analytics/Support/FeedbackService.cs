/*
 * Carries the question's state between the save and the dynamic data through the load and save
 * events. When Check allows it, ShowReview waits for the window's text, starts SendFeedback
 * without waiting for it, and marks the question as asked. SendFeedback posts the letter as JSON,
 * or appends it to a local file if there is no address.
 */
using Newtonsoft.Json;

namespace Tovlin.Analytics.Support;

/// <summary>
/// Asks the player once for his opinion of the game, after he has played for some time, and sends his answer to the developer.
/// </summary>
public sealed class FeedbackService : IService
{
    public const string LocalFile = "feedback.txt";

    private readonly GameApi _api;
    private readonly FeedbackContainer.Static _static;
    private readonly FeedbackContainer.Dynamic _dynamic;
    private readonly GameVersionContainer _version;
    private readonly PlayerInfoContainer.Dynamic _playerInfo;
    private readonly LifeCycleContainer.Dynamic _time;

    public FeedbackService(GameApi api, Context context)
    {
        var data = context.DynamicData;
        (_api, _dynamic, _version, _playerInfo, _time) = (api, data.Feedback, data.Version, data.PlayerInfo, data.Lifecycle);
        // The same object is shared with the static data. Without a configuration file, the
        // defaults apply, whose empty address leads to the local file.
        _static = context.StaticData.Feedback = World.Current.Resources.Config<FeedbackContainer.Static>("Feedback") ?? new();
        // Must follow the line above, because it replaces the time from the file with the one from
        // the general settings, which have to be loaded by now.
        _static.TimeInGameCondition = context.StaticData.GeneralSettings.FeedbackTimer;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    /// <summary>Whether the player should be asked now.</summary>
    public bool Check() => !_dynamic.Sent && _time.TotalGameplayTime > _static.TimeInGameCondition;

    public async Task ShowReview()
    {
        var text = await _api.Ui.ShowFeedback();
        if (text.Length > 0)
        {
            _dynamic.Feedback = text;
            // Not awaited, so a slow server doesn't hold up the caller; the answer is already in
            // the dynamic data.
            SendFeedback(text).Forget("sending feedback");
        }

        // Set after an empty answer too, and without regard to whether sending succeeds, so Check
        // returns false from now on.
        _dynamic.Sent = true;
    }

    public void ShowReviewTest() => ShowReview().Forget("asking for feedback");

    public async Task SendFeedback(string text)
    {
        var world = World.Current;
        var letter =
            $"Platform: {CurrentPlatform.Type} Version: {CurrentBundleVersion.Version} Balance: {_version.Balance.Name} Feedback: {text}";
        if (_static.Url.Length == 0)
        {
            // Writes the old text again with the new letter behind it, so earlier answers are
            // kept.
            world.Files.WriteText(LocalFile, world.Files.ReadText(LocalFile) + letter + Environment.NewLine);
            return;
        }

        var body = new BodyData(letter, _static.AccessCode, string.IsNullOrEmpty(_playerInfo.SupportKey) ? null : _playerInfo.SupportKey);
        world.Web.IsEnabled = true;
        using var request = world.Web.PostJson(_static.Url, JsonConvert.SerializeObject(body));
        request.IsConfidential = true;
        await request.Send();
        // A failed request ends the method here with an exception, so the success message isn't
        // logged.
        request.EnsureSuccess();
        Log.Info("Feedback sent");
    }

    public void OnSave(PersistentData data) => data.Feedback = new() { Sent = _dynamic.Sent, Feedback = _dynamic.Feedback };

    public void OnLoad(PersistentData data) => (_dynamic.Sent, _dynamic.Feedback) = (data.Feedback.Sent, data.Feedback.Feedback);

    /// <summary>
    /// The property names become the JSON keys of the request, so renaming one changes what the
    /// server receives.
    /// </summary>
    private sealed record BodyData(string text, string code, string? user_code);
}
