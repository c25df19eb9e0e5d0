/*
 * Compares the tables of the small games with the templates and figures that draw them, by
 * creating real windows and reading what they contain. CheckDigPanels looks into the digging
 * window, CheckOpponents into the outfits of the hero figure, and CheckPlacesOfGames into the
 * scene of each game's window, through PlaceOf. Windows made here are destroyed after they have
 * been read.
 */
namespace Tovlin.Game.Tests.Assets;

/// <summary>Checks that templates and figures have what the tables of the small games need.</summary>
public sealed partial class DataCheck
{
    private void CheckDigPanels()
    {
        _world.Views.Register(typeof(GameApi).Assembly);
        var window = _world.Views.Create(nameof(DigGameWindowView)).Get<DigGameWindowView>()!;
        // Inactive children are included, so a picture that is hidden when the window is created
        // still counts as drawn.
        var drawn = window.Object.GetAllInChildren<CrystalSprite>(includeInactive: true).Select(find => find.Id).ToHashSet();
        var levels = _data.DigMiniGame.Repository.List;
        new Place(this, "DigGame", "levels").Expect(
            window.LevelItemViews.Count == levels.Count,
            "DigGameWindowView must have exactly one chest for each level");
        foreach (var (at, level) in Rows("DigGame", levels))
        {
            var shown = window.GoalPanels.Find(panel => panel.Id == level.Key)?.Keys.Select(find => (find.Id, find.Key));
            // Both sides are sorted, so the order of finds doesn't matter, but a missing, extra or
            // repeated one does. Without a panel, shown is null and the comparison with true
            // fails.
            at.Expect(
                shown?.Order().SequenceEqual(level.Keys.Select(find => (find.Id, find.Key)).Order()) == true,
                shown is null ? "the window has no panel for it" : "its panel shows other finds");
            at.Expect(level.Keys.All(find => drawn.Contains(find.Key)), "the board has no picture of one of its finds");
        }

        window.Object.Destroy();
    }

    private void CheckOpponents()
    {
        var outfits = _world.Figures.Find("hero")!.Skins;
        foreach (var (at, story) in Rows("StoryEvents", _data.StoryEventPrototype.List))
        {
            at.Expect(
                story.Actions.All(answer => answer.SubGame != "fight") || outfits.ContainsKey(story.Key),
                "the figure has no outfit for its opponent");
        }
    }

    /// <summary>
    /// Checks that each story's small game is played in a place of its own. The same game in the same place would feel like a repetition,
    /// whatever the story tells.
    /// </summary>
    private void CheckPlacesOfGames()
    {
        var stories = _data.StoryEventPrototype.List;
        // Each game's window is created once here, however many stories use the game.
        var usual = stories.SelectMany(story => story.Actions).Select(answer => answer.SubGame).Where(game => game.IsValid()).Distinct()
            .ToDictionary(game => game, PlaceOf);
        HashSet<string> places = [];
        foreach (var (at, story) in Rows("StoryEvents", stories))
        {
            if (story.Actions.Find(answer => answer.SubGame.IsValid()) is not { SubGame: var game })
                continue;
            var own = PictureKeys.AddressOf($"{story.ID}.game");
            // Add returns false for a place that is already in the set. Two stories with the same
            // game and no picture of their own therefore clash, and the second is reported. A
            // picture named after the story's ID replaces the usual place.
            at.Expect(
                places.Add(_world.Sprites.Has(own) ? own : usual[game]),
                "its game is played in the same place as that of another story");
        }
    }

    /// <summary>
    /// Builds the window's name from the game's, so "fight" becomes "SubGameFightWindowView", and
    /// returns the name of the sprite in its scene.
    /// </summary>
    private string PlaceOf(string game)
    {
        var window = _world.Views.Create($"SubGame{char.ToUpperInvariant(game[0])}{game[1..]}WindowView");
        var place = window.Get<SubGameView>()!.Scene!.Sprite!.Name;
        window.Destroy();
        return place;
    }
}
