namespace Tovlin.Relations;

/// <summary>Dot has known them all: when a life begins, she drops in and speaks of the one before.</summary>
public sealed class FriendOfAllLives
{
    /// <summary>For each sentence. The first day of the new life waits for all of them.</summary>
    private const int WordsMs = 5000;
    private const string Dot = "action_event_26";

    private readonly Context _context;
    private readonly GameApi _api;
    private readonly Legacy _legacy;
    private string _lastLife = "";

    public FriendOfAllLives(Context context, GameApi api)
    {
        _context = context;
        _api = api;
        _legacy = new(context);
        context.Events.SaveLoad.OnGameStart += SpeakOfLastLife;
    }

    /// <param name="word">What the life was like. Texts about it end in this word.</param>
    public void Remember(string word) => _lastLife = word;

    private void SpeakOfLastLife()
    {
        if (_lastLife.Length == 0)
            return;
        string[] words = [Text($"life.nod.{_lastLife}"), .. GivenName(), .. WhatIsLeft()];
        _lastLife = "";
        _api.Executor.AddToQueue(() => Visit(words));
    }

    /// <summary>She names the new one, unless the player has a name for all his lives.</summary>
    private string[] GivenName() =>
        _context.DynamicData.PlayerInfo is { NameChanged: false } person ? [Text("life.nod.name").Format(person.Name)] : [];

    /// <summary>One thing that the new one has from the last one, whose last page has told the sums.</summary>
    private IEnumerable<string> WhatIsLeft()
    {
        if (_legacy.Kinds() is { Count: > 0 } kinds)
            yield return Text($"life.nod.stays.{kinds.GetRandom()}");
    }

    private async Task Visit(string[] words)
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

        foreach (var sentence in words)
            await _api.Persona.GuestSay(sentence, Task.WhenAny(_api.Persona.WaitForListener(), Flow.Delay(WordsMs)));
        await _api.Persona.HideGuest();
    }
}
