using System.Numerics;

namespace Tovlin.Progression.Stories;

/// <content>The picture: the guest, and on the last page the hero and what came of his answer.</content>
public sealed partial class StoryScreenService
{
    private const float ThingDelay = 0.35f;
    private const float StepAside = 180;
    private const string Cat = "moments/cat";
    private const string LightPictures = "homes/light-";

    private static readonly Vector2 Lively = new(0.98f, 1.05f);
    private static readonly Vector2 Low = new(1.02f, 0.95f);

    /// <summary>How the room is seen: how far to the side, how far down, and how near. In none of them a guest hides the cat.</summary>
    private static readonly Vector3[] Looks =
    [
        new(0, -128, 1), new(84, -90, 1), new(150, -190, 1.28f), new(24, -250, 1.28f), new(240, -310, 1.5f),
    ];

    private string VisitLight => StoryOutcomes.Loaded.Lights.GetValueOrDefault(_story.Prototype.ID, "");

    /// <summary>The guest in the hero's home, with what he has brought.</summary>
    private void ShowVisit()
    {
        var isFigure = DressGuest(_view.Guest, StoryOutcomes.Loaded.Changes.GetValueOrDefault(_story.Prototype.ID, ""));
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
        var place = StoryOutcomes.Loaded.Places.GetValueOrDefault(StoryOutcomes.Loaded.Visits.GetValueOrDefault(_story.Prototype.ID, ""));
        _view.Place.Object.SetActive(place is not null);
        place?.Show(_view.Place);
        _view.Place.Alpha = 1;
        ShowLight(VisitLight);
        ShowRoom();
        _view.Moment.Object.SetActive(false);
        _view.Moment.Object.DestroyChildren();
        foreach (var room in _view.Object.GetAllInChildren<StoryRoom>())
            room.Begin(isCrowded: _story.Actions.Count(answer => answer.Enabled) > 2);
    }

    private bool DressGuest(Figure guest, string change) => _api.Services.RelationAnimation.DressGuest(
        guest, _story.Key, StoryOutcomes.Loaded.OnDuty.Contains(_story.Prototype.ID), change);

    private void ShowGuest(bool isSerious) => sprites.SetEventCharacterSprite(_view.CharacterIcon, _story.Key, isSerious)
        .Forget("showing the guest of a story");

    private void LetGuestWait() => _view.Guest.Play(_story.IsBadNews ? "worry" : "idle", loop: true);

    private void LetGuestTalk()
    {
        if (_view.Guest.Object.IsActive && !_story.IsBadNews)
            _view.Guest.Play("talk").Completed += LetGuestWait;
    }

    private void ShowOutcome(StoryActionPrototype answer)
    {
        foreach (var room in _view.Object.GetAllInChildren<StoryRoom>())
            room.TurnPage(SmallAnimation);
        var outcome = StoryOutcomes.Loaded.Of(answer);
        if (outcome.Scene.IsValid())
        {
            ShowMoment(outcome.Scene);
            return;
        }

        _view.Thing.Object.SetActive(false);
        ShowLight(outcome.Light.IsValid() ? outcome.Light : VisitLight);
        if (StoryOutcomes.Loaded.Places.GetValueOrDefault(outcome.Place) is { } place)
            GoTo(place);
        if (StoryOutcomes.Loaded.Changes.TryGetValue(answer.ResultId, out var change))
        {
            DressGuest(_view.Guest, change);

            // He is seen once more when he leaves.
            if (_dynamic.Persona.Targets.OrNull() is { } stage)
                DressGuest(stage.GuestFigure, change);
        }

        LetHeroReact(outcome.Hero);
        LetGuestReact(outcome.Guest, answer.IsSad);
        if (outcome.Thing.IsValid())
            ShowThing(outcome.Thing);
    }

    /// <summary>Guests stand where their words are, so the room changes behind them. A story always has the same part of it.</summary>
    private void ShowRoom()
    {
        var look = Looks[_story.Prototype.ID.Sum(letter => letter) % Looks.Length];
        _view.Home.Placement.AnchoredPosition = new(look.X, look.Y);
        _view.Home.Placement.LocalScale = new(look.Z);
    }

    private void ShowLight(string light)
    {
        _view.Light.Object.SetActive(light.IsValid());
        if (light.IsValid())
            _view.Light.Sprite = World.Current.Sprites.Find(LightPictures + light);
    }

    private void GoTo(StoryPlace place)
    {
        var picture = _view.Place;
        place.Show(picture);
        picture.Object.SetActive(true);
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
        hero.Placement.AnchoredPosition = place with { X = place.X - StepAside };
        hero.Placement.MoveX(place.X, SmallAnimation, Ease.OutBack);
    }

    private void LetGuestReact(string feeling, bool isSad)
    {
        if (_view.Guest.Object.IsActive && HeroLooks.Loaded.Hero.Emotions.GetValueOrDefault(feeling) is { } move)
            _view.Guest.Play(move, loop: true);
        if (_view.CharacterIcon.Get<ScaleYoYoAnimation>() is not { } breath)
            return;
        breath.Stop();
        breath.SetScale(new(isSad ? Low : Lively, 1));
        breath.Animate();
    }

    private void ShowThing(string address)
    {
        var thing = _view.OutcomeThing;
        thing.Sprite = World.Current.Sprites.Find(address);
        thing.Object.SetActive(true);
        thing.Placement.LocalScale = new(0);
        thing.Placement.ScaleTo(1, SmallAnimation, Ease.OutBack).After(ThingDelay);
        if (address != Cat)
            return;

        // There is only one of him, so he can't lie in the room as well.
        sprites.SetHomeBehindGuest(_view.Home, _dynamic.Environment[PropertyType.Home].Current.Key, Messenger.Cat)
            .Forget("emptying the place of the cat");
    }

    /// <summary>What is worth more than words has a scene of its own.</summary>
    private void ShowMoment(string name)
    {
        if (World.Current.Views.Find($"stories/moments/{name}") is not { } scene)
            return;
        _view.Thing.Object.SetActive(false);
        _view.CharacterIcon.Object.SetActive(false);
        _view.Guest.Object.SetActive(false);
        _view.Moment.Object.SetActive(true);
        _view.Moment.Alpha = 0;
        _view.Moment.FadeTo(1, SmallAnimation);
        scene.Create(_view.Moment.Object).Get<MomentView>()?.Fill(_api, Emotion.Happy).Forget("showing a moment of his life");
    }
}
