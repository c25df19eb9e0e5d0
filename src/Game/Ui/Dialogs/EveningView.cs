namespace Tovlin.Ui.Dialogs;

/// <summary>Evening on the quay.</summary>
public sealed class EveningView : MomentView
{
    /// <summary>What helps the ill and the sad up again; nothing does at the end of the years.</summary>
    public SceneObject Soup = null!;
    public SceneObject Silliness = null!;

    /// <summary>Who helps when it isn't the first time.</summary>
    public Figure Helper = null!;

    /// <summary>He has the place beside the hero, unless she has it.</summary>
    public Placement Cat = null!;

    /// <summary>What he may have given to the town, by the name of the trigger.</summary>
    public SceneObject Gifts = null!;

    /// <summary>The bridge, as long as they work on it.</summary>
    public SceneObject Site = null!;

    public override Task Fill(GameApi api, Emotion mood)
    {
        var triggers = api.Services.Trigger;
        var isBuilding = triggers.IsActivatedRAW("story_gift_site") && !triggers.IsActivatedRAW("story_opened");
        Site.SetActive(isBuilding);
        foreach (var gift in Gifts.Children)
            gift.SetActive(!isBuilding && triggers.IsActivatedRAW(gift.Name));

        // Who has danced on the bridge can't stop, not even on a bench.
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
