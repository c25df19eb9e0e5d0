namespace Tovlin.Relations;

/// <summary>Dot has known them all: when a life begins, she drops in and speaks of the one before.</summary>
public sealed class FriendOfAllLives
{
    private const int WordsMs = 7000;
    private const string Dot = "action_event_26";

    private readonly GameApi _api;
    private string _lastLife = "";

    public FriendOfAllLives(Context context, GameApi api)
    {
        _api = api;
        context.Events.SaveLoad.OnGameStart += SpeakOfLastLife;
    }

    /// <param name="word">What the life was like. Texts about it end in this word.</param>
    public void Remember(string word) => _lastLife = word;

    private void SpeakOfLastLife()
    {
        if (_lastLife.Length == 0)
            return;
        var words = Text($"life.nod.{_lastLife}");
        _lastLife = "";
        _api.Executor.AddToQueue(() => Visit(words));
    }

    private async Task Visit(string words)
    {
        _api.Input.DisableTouch();
        try
        {
            await _api.Persona.ShowGuest(Dot);
        }
        finally
        {
            _api.Input.EnableTouch();
        }

        await _api.Persona.GuestSay(words, Task.WhenAny(_api.Persona.WaitAnyKey(), Flow.Delay(WordsMs)));
        await _api.Persona.HideGuest();
    }
}
