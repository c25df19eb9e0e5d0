/*
 * Checks the outcomes that follow an answer against the stories, the hero's emotions, and the
 * pictures and scenes they name. The first loop goes through the results by their ids; the other
 * two go through maps from a story to a light or a thing. In a result, the thing, place, light and
 * scene may be left empty.
 */
namespace Tovlin.Game.Tests.Assets;

/// <summary>Checks what the player sees after answering a story.</summary>
public sealed partial class DataCheck
{
    private void CheckOutcomes()
    {
        // Several answers can share a result, hence a lookup. It gives an empty sequence for an
        // unknown id, so the checks after a failed Contains still work.
        var answers = _data.StoryEventPrototype.List.SelectMany(story => story.Actions).ToLookup(answer => answer.ResultId);
        var moves = HeroLooks.Loaded.Hero.Emotions;
        foreach (var (result, outcome) in StoryOutcomes.Loaded.Results)
        {
            var at = new Place(this, "StoryOutcomes", result);
            at.Expect(answers.Contains(result), "no answer has this result");

            // Answers with rewards are left out: the hero may be glad of his answer and still lose his partner by it.
            at.Expect(
                outcome.Hero != "Dejection" || !answers[result].Any(answer => answer.Happiness > 0 && answer.RewardsStr.Length == 0),
                "the hero is dejected after an answer that raises joy");
            // Reports the hero's and the guest's feelings separately, so a result can add two
            // problems here.
            foreach (var feeling in new[] { outcome.Hero, outcome.Guest }.Where(feeling => !moves.ContainsKey(feeling)))
                at.Expect(false, $"the figure has no emotion \"{feeling}\"");
            at.Expect(outcome.Thing.Length == 0 || _world.Sprites.Has(outcome.Thing), $"there is no picture \"{outcome.Thing}\"");
            // A place has to pass two steps: its name must be in Places, and the picture given
            // there must exist.
            at.Expect(
                outcome.Place.Length == 0 || StoryOutcomes.Loaded.Places.TryGetValue(outcome.Place, out var place)
                && _world.Sprites.Has(place.Picture),
                $"there is no place \"{outcome.Place}\"");
            at.Expect(
                outcome.Light.Length == 0 || _world.Sprites.Has($"homes/light-{outcome.Light}"),
                $"there is no light \"{outcome.Light}\"");
            at.Expect(
                outcome.Scene.Length == 0 || _world.Views.Find($"stories/moments/{outcome.Scene}") is not null,
                $"there is no scene \"{outcome.Scene}\"");
        }

        foreach (var (story, light) in StoryOutcomes.Loaded.Lights)
        {
            new Place(this, "StoryOutcomes", story).Expect(
                _data.StoryEventPrototype.Data.ContainsKey(story) && _world.Sprites.Has($"homes/light-{light}"),
                $"there is no such story, or no picture \"homes/light-{light}\"");
        }

        // Both maps lead from a story to a thing, so they share one check. These pictures are
        // looked up under "moments/", unlike the Thing of a result, whose name is used as it
        // stands.
        foreach (var (story, thing) in StoryOutcomes.Loaded.Brings.Concat(StoryOutcomes.Loaded.LeftBehind))
        {
            new Place(this, "StoryOutcomes", story).Expect(
                _data.StoryEventPrototype.Data.ContainsKey(story) && _world.Sprites.Has($"moments/{thing}"),
                $"there is no such story, or no picture \"moments/{thing}\"");
        }
    }
}
