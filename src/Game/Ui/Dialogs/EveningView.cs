namespace Tovlin.Ui.Dialogs;

/// <summary>The hero on a bench by the quay, in the second-chance dialog and in the farewell.</summary>
public sealed class EveningView : MomentView
{
    /// <summary>Dot with a bowl of soup, who helps a hero that fell ill.</summary>
    public SceneObject Soup = null!;

    /// <summary>What the cat does to cheer up a sad hero.</summary>
    public SceneObject Silliness = null!;

    /// <summary>Another guest who helps the hero, if it is neither Dot nor the cat.</summary>
    public Figure Helper = null!;

    /// <summary>The cat. It takes the partner's seat beside the hero if there is no partner.</summary>
    public Placement Cat = null!;

    /// <summary>Pictures of what the hero may have given to the town. Each has the name of its trigger.</summary>
    public SceneObject Gifts = null!;

    /// <summary>The building site of the bridge, shown until the bridge opens.</summary>
    public SceneObject Site = null!;

    public override Task Fill(GameApi api, Emotion mood)
    {
        var triggers = api.Services.Trigger;
        var isBuilding = triggers.IsActivatedRAW("story_gift_site") && !triggers.IsActivatedRAW("story_opened");
        Site.SetActive(isBuilding);
        foreach (var gift in Gifts.Children)
            gift.SetActive(!isBuilding && triggers.IsActivatedRAW(gift.Name));

        // A hero who has danced on the bridge taps his feet while he sits.
        (Feeling, SharedFeeling, PartnerMove) = mood == Emotion.Sad ? ("Wrapped", "", "sit-worry")
            : triggers.IsActivatedRAW("story_wish_dance") ? ("Tapping", "", "sit-tap")
            : ("Sitting", "SittingTogether", "sit-lean");
        var filled = base.Fill(api, mood);
        Cat.Object.SetActive(Silliness.ActiveSelf || !api.Services.Story.Pledges.HasMovedOut(Messenger.Cat));
        if (Partner is { Object.ActiveSelf: false } seat)
            Cat.AnchoredPosition = Cat.AnchoredPosition with { X = seat.Placement.AnchoredPosition.X };
        return filled;
    }
}
