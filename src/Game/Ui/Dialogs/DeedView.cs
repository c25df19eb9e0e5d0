namespace Tovlin.Ui.Dialogs;

/// <summary>A line on the last page of a life: a photograph of something that the hero did, and its result in words.</summary>
public sealed class DeedView : Component
{
    public DeedPhoto Photo = null!;
    public Label Words = null!;

    public void Fill(GameApi api, Deed deed)
    {
        Photo.Show(api, deed.Answer);
        Words.Text = deed.Words;
    }
}

/// <summary>The picture that a story showed for the hero's answer, as a small photograph.</summary>
public sealed class DeedPhoto : Component
{
    public Image Place = null!;
    public Image Thing = null!;

    /// <summary>The place for the animated scene, if the answer had one.</summary>
    public SceneObject Moment = null!;

    public void Show(GameApi api, StoryActionPrototype answer)
    {
        var (outcomes, sprites) = (StoryOutcomes.Loaded, World.Current.Sprites);
        var outcome = outcomes.Of(answer);
        Thing.Object.SetActive(outcome.Thing.IsValid());
        if (outcome.Thing.IsValid())
            Thing.Sprite = sprites.Find(outcome.Thing);
        var place = outcomes.Places.GetValueOrDefault(outcome.Place);
        Place.Object.SetActive(place is not null);
        if (place is not null)
            place.Show(Place);
        if (outcome.Scene.IsValid())
            ShowMoment(api, outcome.Scene);
    }

    /// <summary>Shows the scene without its sound.</summary>
    private void ShowMoment(GameApi api, string name)
    {
        if (World.Current.Views.Find($"stories/moments/{name}")?.Create(Moment).Get<MomentView>() is not { } scene)
            return;
        scene.Sound = "";
        scene.Fill(api, Emotion.Happy).Forget("showing the scene of a deed");
    }
}
