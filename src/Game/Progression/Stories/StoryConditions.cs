namespace Tovlin.Progression.Stories;

/// <summary>Nothing new has come to the player for so many days.</summary>
public sealed class QuietCondition : CountCondition
{
    public override bool CheckCondition() => Context.Services.Story.Lull.Days >= Needed;
}

/// <summary>He has been through that story in this life, whatever he answered.</summary>
public sealed class ToldCondition : GameCondition
{
    private string _story = "";

    public override bool CheckCondition() => State.StoryEvents.CompletedStories.Contains(_story);

    protected override void Read(object? value) => _story = Text(value);
}
