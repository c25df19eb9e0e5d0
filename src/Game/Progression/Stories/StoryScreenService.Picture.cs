/*
 * Draws the picture of the story window in two steps. HideGroups calls ShowVisit before the
 * question, which sets up the guest, his thing, the room and the light, and hides what belongs to
 * an outcome. After the answer, Tell calls ShowOutcome, which either replaces the people with a
 * separate scene or changes light, place, clothes and moods in the room. Both read _story and
 * _view, so the story must be set and the window filled first. What to show comes from tables in
 * StoryOutcomes.Loaded, looked up by story, answer or result id.
 */
using System.Numerics;

namespace Tovlin.Progression.Stories;

/// <content>The picture in the story window: first the guest, then the hero and the outcome of his answer.</content>
public sealed partial class StoryScreenService
{
    /// <summary>
    /// Slightly longer than SmallAnimation (0.3), so the thing starts to grow only when the hero
    /// has reached his place.
    /// </summary>
    private const float ThingDelay = 0.35f;
    private const float StepAside = 180;
    private const string CatPicture = "moments/cat";
    private const string LightPictures = "homes/light-";

    /// <summary>
    /// Narrower and taller than normal, while SadScale is wider and lower. The breathing of the
    /// guest's picture uses them as its scale.
    /// </summary>
    private static readonly Vector2 HappyScale = new(0.98f, 1.05f);
    private static readonly Vector2 SadScale = new(1.02f, 0.95f);

    /// <summary>
    /// The parts of the room that a story can show: X and Y move the room's picture, Z is its scale. The cat is visible beside the guest in
    /// all of them.
    /// </summary>
    private static readonly Vector3[] RoomParts =
    [
        new(0, -128, 1), new(84, -90, 1), new(150, -190, 1.28f), new(24, -250, 1.28f), new(240, -310, 1.5f),
    ];

    /// <summary>
    /// Also read after the answer, so that an outcome without a light of its own keeps that of the
    /// visit.
    /// </summary>
    private string VisitLight => StoryOutcomes.Loaded.Lights.GetValueOrDefault(_story.Prototype.ID, "");

    /// <summary>Shows the guest in the hero's home, with the thing that he has brought.</summary>
    private void ShowVisit()
    {
        var isFigure = DressGuest(_view.Guest, StoryOutcomes.Loaded.Changes.GetValueOrDefault(_story.Prototype.ID, ""));
        // The picture is only the fallback for a guest that DressGuest could not show as a figure.
        // A story without a guest key shows neither picture nor mood.
        _view.CharacterIcon.Object.SetActive(_story.Key.IsValid() && !isFigure);
        if (_story.Key.IsValid())
            ShowGuest(_story.IsBadNews);
        if (isFigure)
            LetGuestWait();
        var thing = StoryOutcomes.Loaded.Brings.GetValueOrDefault(_story.Prototype.ID);
        _view.Thing.Object.SetActive(thing is not null);
        if (thing is not null)
            _view.Thing.Sprite = World.Current.Sprites.Find($"moments/{thing}");

        _view.Hero.Object.SetActive(false);
        _view.OutcomeThing.Object.SetActive(false);
        // Two lookups: story id to place name, then name to place. A miss gives null, which hides
        // the place and leaves the home in view.
        var place = StoryOutcomes.Loaded.Places.GetValueOrDefault(StoryOutcomes.Loaded.Visits.GetValueOrDefault(_story.Prototype.ID, ""));
        _view.Place.Object.SetActive(place is not null);
        place?.Show(_view.Place);
        // ShowPlace starts its fade at 0, so a replayed visit needs full alpha again.
        _view.Place.Alpha = 1;
        ShowLight(VisitLight);
        ShowRoom();
        _view.Moment.Object.SetActive(false);
        // Removes the scene of an earlier outcome. Otherwise a replay would stack a second one on
        // it, and FindSpeaker could find people of the old one.
        _view.Moment.Object.DestroyChildren();
        foreach (var room in _view.Object.GetAllInChildren<StoryRoom>())
            room.Begin(isCrowded: _story.Actions.Count(answer => answer.Enabled) > 2);
    }

    private bool DressGuest(Figure guest, string change) => _api.Services.RelationAnimation.DressGuest(
        guest, _story.Key, StoryOutcomes.Loaded.OnDuty.Contains(_story.Prototype.ID), change);

    private void ShowGuest(bool isSerious) => sprites.SetEventCharacterSprite(_view.CharacterIcon, _story.Key, isSerious)
        .Forget("showing the guest of a story");

    private void LetGuestWait() => _view.Guest.Play(_story.IsBadNews ? "worry" : "idle", loop: true);

    /// <summary>
    /// Talks once, then returns to waiting. With bad news the guest keeps his worried loop.
    /// </summary>
    private void LetGuestTalk()
    {
        if (_view.Guest.Object.IsActive && !_story.IsBadNews)
            _view.Guest.Play("talk").Completed += LetGuestWait;
    }

    /// <summary>
    /// Must run before the bubble of the result appears, because PointAtSpeaker measures the
    /// figures and the scene that are visible by then.
    /// </summary>
    private void ShowOutcome(StoryActionPrototype answer)
    {
        foreach (var room in _view.Object.GetAllInChildren<StoryRoom>())
            room.TurnPage(SmallAnimation);
        var outcome = StoryOutcomes.Loaded.Of(answer);
        if (outcome.Scene.IsValid())
        {
            // The scene replaces the room, so light, place, clothes and reactions are skipped.
            ShowMoment(outcome.Scene);
            return;
        }

        _view.Thing.Object.SetActive(false);
        ShowLight(outcome.Light.IsValid() ? outcome.Light : VisitLight);
        if (StoryOutcomes.Loaded.Places.GetValueOrDefault(outcome.Place) is { } place)
            ShowPlace(place);
        // The same table serves story ids in ShowVisit and result ids here.
        if (StoryOutcomes.Loaded.Changes.TryGetValue(answer.ResultId, out var change))
        {
            DressGuest(_view.Guest, change);

            // The figure on the main screen as well, because the player sees the guest leave there.
            if (_dynamic.Persona.Targets.OrNull() is { } stage)
                DressGuest(stage.GuestFigure, change);
        }

        LetHeroReact(outcome.Hero);
        LetGuestReact(outcome.Guest, answer.IsSad);
        if (outcome.Thing.IsValid())
            ShowThing(outcome.Thing);
    }

    /// <summary>Shows a part of the room behind the guest. It depends on the story's id, so that a story always has the same one.</summary>
    private void ShowRoom()
    {
        // Adds up the character codes: "ab" gives 97 + 98 = 195, and 195 % 5 = 0 picks the first
        // part; "ac" gives 196 and picks the second. Adding or reordering parts changes the room
        // of existing stories.
        var look = RoomParts[_story.Prototype.ID.Sum(letter => letter) % RoomParts.Length];
        _view.Home.Placement.AnchoredPosition = new(look.X, look.Y);
        _view.Home.Placement.LocalScale = new(look.Z);
    }

    private void ShowLight(string light)
    {
        _view.Light.Object.SetActive(light.IsValid());
        if (light.IsValid())
            _view.Light.Sprite = World.Current.Sprites.Find(LightPictures + light);
    }

    private void ShowPlace(StoryPlace place)
    {
        var picture = _view.Place;
        place.Show(picture);
        picture.Object.SetActive(true);
        // Transparent before the fade starts, so that the place doesn't flash up over the home.
        picture.Alpha = 0;
        picture.FadeTo(1, SmallAnimation);
    }

    private void LetHeroReact(string feeling)
    {
        var hero = _view.Hero;
        hero.Object.SetActive(true);
        _api.Services.DaskAnimationService.SetEmotion(hero, Emotion.Neutral);
        hero.Animation.AnimateEmotion(feeling);

        var place = hero.Placement.AnchoredPosition;
        // The hero starts 180 to the left and slides back to where he was placed: from -80 to 100
        // if his X is 100.
        hero.Placement.AnchoredPosition = place with { X = place.X - StepAside };
        hero.Placement.MoveX(place.X, SmallAnimation, Ease.OutBack);
    }

    private void LetGuestReact(string feeling, bool isSad)
    {
        // Guests share the hero's table from feelings to moves. A feeling without an entry leaves
        // the current move running.
        if (_view.Guest.Object.IsActive && HeroLooks.Loaded.Hero.Emotions.GetValueOrDefault(feeling) is { } move)
            _view.Guest.Play(move, loop: true);
        if (_view.CharacterIcon.Get<ScaleYoYoAnimation>() is not { } breath)
            return;
        breath.Stop();
        breath.SetScale(new(isSad ? SadScale : HappyScale, 1));
        breath.Animate();
    }

    private void ShowThing(string address)
    {
        var thing = _view.OutcomeThing;
        thing.Sprite = World.Current.Sprites.Find(address);
        thing.Object.SetActive(true);
        thing.Placement.LocalScale = new(0);
        thing.Placement.ScaleTo(1, SmallAnimation, Ease.OutBack).After(ThingDelay);
        // Other things leave the home's picture as it is.
        if (address != CatPicture)
            return;

        // The cat is the outcome, so the room is shown without him.
        sprites.SetHomeBehindGuest(_view.Home, _dynamic.Environment[PropertyType.Home].Current.Key, Messenger.Cat)
            .Forget("hiding the cat at home");
    }

    /// <summary>Shows an outcome that has a scene of its own.</summary>
    private void ShowMoment(string name)
    {
        // Checked before anything is hidden, so a missing view leaves the picture of the visit
        // standing.
        if (World.Current.Views.Find($"stories/moments/{name}") is not { } scene)
            return;
        _view.Thing.Object.SetActive(false);
        _view.CharacterIcon.Object.SetActive(false);
        _view.Guest.Object.SetActive(false);
        _view.Moment.Object.SetActive(true);
        _view.Moment.Alpha = 0;
        _view.Moment.FadeTo(1, SmallAnimation);
        scene.Create(_view.Moment.Object).Get<MomentView>()?.Fill(_api, Emotion.Happy).Forget("showing the scene of an outcome");
    }
}
