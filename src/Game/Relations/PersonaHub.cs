namespace Tovlin.Relations;

[Pending("friends and strangers")]
public sealed class PersonaHub : PendingHub
{
    public Task DaskSay(CharacterPhrase phrase) => Task.CompletedTask;

    public Task ShowStoryGuest(string value, bool isRelation) => Task.CompletedTask;

    public Task GuestSay(string text, float duration) => Task.CompletedTask;

    public Task HideGuest() => Task.CompletedTask;
}
